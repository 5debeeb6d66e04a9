/*
 * Scales sprites against the size of the main camera's view, worked out anew in each update so
 * that a changed window is followed.
 */
#include "foundation/widgets/CameraSprites.h"

namespace game {

static const engine::Register<FitSpriteForCamera, ResizeSpriteForCamera, BackgroundParallaxController> known;

engine::Camera* MainCamera(engine::World& world) {
    engine::Object* tagged = world.FindByTag("MainCamera");
    return tagged ? tagged->Get<engine::Camera>() : world.Find<engine::Camera>();
}

static engine::Vec2 ViewSize(engine::World& world) {
    auto* camera = MainCamera(world);
    // `size` is half the height: 5 with an aspect of 1.6 gives a view of 16 by 10. Without a
    // camera the result is zero, and callers then don't stretch.
    return camera ? engine::Vec2{camera->Aspect(), 1} * (camera->size * 2) : engine::Vec2{};
}

void FitSpriteForCamera::Update() {
    auto* renderer = Get<engine::SpriteRenderer>();
    engine::Vec2 view = ViewSize(GetWorld());
    if (renderer && renderer->sprite && view.x > 0) Owner().SetLocalScale(view / renderer->sprite->Size());
}

void ResizeSpriteForCamera::Awake() {
    // Replaces the offset that the scene set.
    if (Owner().GetInParents<BackgroundParallaxController>()) widthOffset = 2;
    ForceUpdateSprite();
}

void ResizeSpriteForCamera::ForceUpdateSprite() {
    auto* renderer = Get<engine::SpriteRenderer>();
    sprite = renderer ? renderer->sprite : engine::Sprite();
}

void ResizeSpriteForCamera::Update() {
    if (!sprite) return;
    float width = sprite->Size().x - widthOffset;
    float view = ViewSize(GetWorld()).x;
    // A sprite 12 wide with an offset of 2 counts as 10, so a view of 16 scales it by 1.6.
    Owner().SetLocalScale(width > 0 && width < view ? view / width : 1);
}

} // namespace game
