/*
 * Drops toys one by one from above the view into a box of walls that is rebuilt whenever the view
 * changes size. Each frame the pointer may take hold of a toy's body, which is then steered by its
 * velocity, so that physics still moves it. Start finds the camera first, since pouring, walls and
 * pointer all depend on it.
 */
#include "server/startup/ToyBox.h"

#include "engine/graphics/SpriteRenderer.h"
#include "engine/input/Input.h"
#include "engine/physics/Collider.h"

namespace game {

using namespace engine;

static const Register<ToyBox> known;

void ToyBox::Start() {
    camera = GetWorld().Find<Camera>();
    Run(Pour());
}

Routine ToyBox::Pour() {
    auto& random = GetWorld().random;
    for (int i = 0; i < count; ++i) {
        Object* made = toy.Make(GetWorld(), &Owner());
        if (!made) co_return;
        // Read anew for each toy, as the view can change meanwhile: 100 toys take about 3 seconds.
        // They start 1 above the top and at least 1 from the sides.
        Rect view = camera->ViewBounds();
        made->SetPosition({random.Range(view.min.x + 1, view.max.x - 1), view.max.y + 1});
        made->SetRotation(random.Range(0.f, 360.f));
        if (!sprites.empty()) made->Get<SpriteRenderer>()->sprite = random.Pick(sprites);
        co_await Seconds(0.03f);
    }
}

// The floor and the sides of the view; the top stays open.
void ToyBox::BuildWalls() {
    Rect view = camera->ViewBounds();
    if (walls) walls->Destroy();
    walls = Owner().AddChild("Walls");
    wallsFor = view.Size();
    auto& edge = walls->Add<Collider>();
    edge.shape = ColliderShape::Chain;
    float floor = view.min.y + 0.5f;
    // The sides reach 100 above the view, so toys that start above its top still fall between
    // them.
    edge.points = {
        {view.max.x, view.max.y + 100}, {view.max.x, floor}, {view.min.x, floor}, {view.min.x, view.max.y + 100}};
    edge.Rebuild();
}

Body* ToyBox::ToyAt(Vec2 place) const {
    // Colliders whose owner has no Body are passed over.
    for (Collider* collider : GetWorld().Get<PhysicsWorld>().FindAt(place))
        if (Body* body = collider->Owner().Get<Body>()) return body;
    return nullptr;
}

void ToyBox::Update() {
    if (camera->ViewBounds().Size() != wallsFor) BuildWalls();
    const Pointer& pointer = GetWorld().Get<Input>().Primary();
    Vec2 place = camera->ScreenToWorld(pointer.position);
    if (pointer.Button().pressed) held = ToyAt(place);
    if (pointer.Button().released) held = nullptr;
    constexpr float pull = 15; // how eagerly it follows the finger
    // Speed grows with distance: a toy 2 units away moves at 30 per second. After release the last
    // velocity stays with it, which is what throws it.
    if (held) held->SetVelocity((place - held->Owner().Position()) * pull);
}

} // namespace game
