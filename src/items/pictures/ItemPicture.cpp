/*
 * Keeps the picture of one board item in step with its record. Fixed steps remember the last two
 * positions, and each frame places, scales and tints the drawables from them. Init has to come
 * first, as it finds the record and the components; until then both frame methods return at once.
 * Calls for single moments mostly pass on to the deformation, the lives or an effect. During a
 * reshuffle an animation owns the position instead of the record.
 */
#include "items/pictures/ItemPicture.h"

#include "foundation/sound/AnySound.h"
#include "foundation/tweens/TweenUtil.h"
#include "items/deformations/ViewDeformationController.h"
#include "items/effects/ItemBrokenEffect.h"
#include "items/flights/GoalFlights.h"

namespace game {

using engine::Drawable;
using engine::Sorting;
using engine::SortingLayer;
using engine::Vec2;

static const engine::Register<ItemPicture> known;

void ItemPicture::Init(ItemData& item) {
    data = &item;
    views = Owner().GetInParents<ItemViews>();
    field = &views->Field();
    lives = Get<LivesComponent>();
    deformation = Get<ViewDeformationController>();
    shadowView = Owner().GetBelow<ShadowView>(true);
    // Both steps start at the item's place, so Place has no distance to cross before the first
    // fixed step.
    stepBefore = stepAfter = item.position;
    GatherDrawables();
    SetAlpha(0); // until its first frame: the rules may still move it
    if (lives) lives->SetLives(item.shownLives);
}

void ItemPicture::GatherDrawables() {
    // Lifted drawables go home first, or their lifted sorting would be stored below as their home.
    ResetSpritesLayer();
    parts.clear();
    for (Drawable* drawable : Owner().GetAllBelow<Drawable>(true))
        parts.push_back({drawable, drawable->color, drawable->GetSorting(), drawable->Owner().tag == "Shadow"});
    // -1 lies outside the opacities from 0 to 1, so the next SetAlpha can't return early and
    // reaches the new drawables too.
    alpha = -1;
}

bool ItemPicture::IsAtEase() const {
    const CellData& cell = *data->cellData;
    return data->LongIdle() && !cell.Blocked();
}

// --- every frame

void ItemPicture::FixedUpdate() {
    if (!data) return;
    const GravityComponent& gravity = data->gravity;
    bool falls = gravity.enabled && (gravity.IsFall() || gravity.currentItemState == ItemState::Calm);
    constexpr float Jump = 0.9f; // through a portal, or to its place above the board
    // A step from y 3.0 to 2.8 is blended. One from 3.0 to 8.0 is a jump: both ends become 8.0,
    // and the item isn't drawn sweeping across the board.
    stepBefore = falls && Distance(stepAfter, data->position) < Jump ? stepAfter : data->position;
    stepAfter = data->position;
}

// The rules move what falls in fixed steps; between two of them it is drawn on its way.
Vec2 ItemPicture::Place() const {
    // The record has moved since the last fixed step, so the remembered pair is stale and the
    // record counts.
    if (data->position != stepAfter) return data->position;
    // Halfway between two fixed steps, 3.0 and 2.8 give 2.9; the picture runs up to one step
    // behind the record.
    return Lerp(stepBefore, stepAfter, GetWorld().clock.sinceFixedStep / engine::Clock::FixedStep);
}

float ItemPicture::Entry(float y) const {
    constexpr float Height = 0.9f;
    const CellData* entrance = data->generatorCell;
    // With the entrance at y 5, an item at 5.9 gives 0, at 5.45 it gives 0.5, and from 5 downwards
    // 1. Without an entrance it is fully in.
    return entrance ? engine::Clamp01((entrance->position.y + Height - y) / Height) : 1;
}

void ItemPicture::Update() {
    if (!data) return;
    // Following the record during a reshuffle would snap the item to its new cell and undo the
    // slide of MoveToCell.
    if (!reshuffles) FollowRecord();
    if (deformation) deformation->Step(*this, GetWorld().clock.delta);
    // A dying item ignores the entrance, so one destroyed on its way in still shows its death.
    float entry = dying ? 1 : Entry(Owner().LocalPosition().y);
    // The factors multiply, so a single 0 hides the item: a fade of 0.5 and an entry of 0.5 leave
    // 0.25 if the others are 1.
    SetAlpha(data->alpha * fade * entry * Appearance());
}

void ItemPicture::FollowRecord() {
    constexpr float Smallest = 0.3f;
    Vec2 place = Place();
    // It grows while it enters: an entry of 0.5 gives 0.3 + 0.7 * 0.5 = 0.65 of its size.
    Vec2 scale = data->scale * (size * engine::Lerp(Smallest, 1, Entry(place.y)));
    if (Owner().LocalPosition() != place) Owner().SetLocalPosition(place);
    if (Owner().LocalScale() != scale) Owner().SetLocalScale(scale);
    if (shadowView && shadowView->Z() != data->height) shadowView->SetZ(data->height);
}

void ItemPicture::SetAlpha(float value) {
    if (value == alpha) return;
    alpha = value;
    for (const Part& part : parts) {
        if (!part.drawable) continue;
        // A shadow is black whatever its template colour. Other parts keep their gathered alpha as
        // a factor: 0.5 at value 0.5 shows as 0.25.
        part.drawable->color = part.isShadow ? engine::Color{0, 0, 0, value * Tuning().shadowAlpha}
                                             : part.color.WithAlpha(part.color.a * value);
    }
}

// --- sorting

void ItemPicture::SetSpritesLayer(Sorting to) {
    if (parts.empty()) return;
    // The first drawable is the zero point: homes 9, 10 and 12 lifted to order 20 become 20, 21
    // and 22. Counting from the stored homes keeps repeated lifts from adding up.
    int base = parts.front().home.order;
    for (const Part& part : parts)
        if (part.drawable) part.drawable->SetSorting({to.layer, to.order + part.home.order - base});
}

void ItemPicture::ResetSpritesLayer() {
    for (const Part& part : parts)
        if (part.drawable) part.drawable->SetSorting(part.home);
}

void ItemPicture::StartSwipe(bool topChip) { SetSpritesLayer({SortingLayer::Swipe, topChip ? 23 : 1}); }

void ItemPicture::StartDiagonalFall() { SetSpritesLayer({SortingLayer::Chips, 20}); }

// --- moments

void ItemPicture::Select() {
    if (deformation) deformation->Select();
    if (!selectSound.empty()) PlayAnySound(selectSound, 3);
    views->CreateEffect(selectEffect, Owner().Position(), 3);
}

void ItemPicture::Shine() { views->CreateEffect(shineEffect, Owner().Position(), 2); }

void ItemPicture::Unselect() {
    if (deformation) deformation->Unselect();
}

void ItemPicture::Fall(float speedFactor) {
    if (deformation) deformation->Fall(speedFactor);
}

void ItemPicture::StopFalling(float speedFactor) {
    // The direction of a diagonal fall is read from the record, so it must still be set there at
    // this call.
    if (deformation) deformation->StopFalling(speedFactor, data->gravity.diagonalFall, data->gravity.diagonalFallRight);
}

// A copy goes on sinking at the entrance while the item already comes out of the exit.
void ItemPicture::Teleport(const CellData& entrance) {
    constexpr float Time = 0.12f, Depth = 0.5f, Smallest = 0.3f;
    // With both steps at the exit, Place doesn't blend across the board from the entrance.
    stepBefore = stepAfter = data->position;
    if (!shadowView) return;
    engine::Object& copy = shadowView->Copy(Owner().Parent());
    auto drawables = copy.GetAllBelow<Drawable>();
    TweenUtil::CreateTween(copy, Time, [&copy, drawables, start = entrance.position](float t) {
        copy.SetLocalPosition(start - Vec2{0, Depth * t});
        copy.SetLocalScale(engine::Lerp(1, Smallest, t));
        // The smaller value wins, so a part that began at 0.4 isn't brightened; it stays there
        // until t passes 0.6.
        for (Drawable* drawable : drawables) drawable->color.a = std::min(drawable->color.a, 1 - t);
    }).Then([&copy] { copy.Destroy(); });
}

void ItemPicture::CreateBrokenEffect(float delay) {
    if (lives) lives->CreateBrokenEffect(delay);
}

void ItemPicture::Hit() {
    // CreateBrokenEffect picks its pieces by the count before the hit, so it has to be called
    // ahead of this.
    if (lives) lives->SetLives(data->shownLives);
    if (deformation) deformation->Hit();
}

void ItemPicture::ExplosionWave(float force, float rotateAngle, Vec2 direction, float delay) {
    if (deformation) deformation->ExplosionWave(force, rotateAngle, direction, delay);
}

void ItemPicture::Appear() {
    if (deformation) deformation->Appear();
}

void ItemPicture::ShowHelpAnimation() { ShowHelpSwipeAnimation({}); }

void ItemPicture::ShowHelpSwipeAnimation(Vec2 towards) {
    if (deformation) deformation->ShowHelp(towards, 0);
}

void ItemPicture::ShowHelpRotationAnimation() {
    constexpr float Degrees = 5;
    if (deformation) deformation->ShowHelp({}, Degrees);
}

void ItemPicture::StopHelpAnimation() {
    if (deformation) deformation->StopHelp();
}

// It slides out of sight towards its new cell and comes in there from the other side.
void ItemPicture::MoveToCell() {
    constexpr float Out = 0.3f, In = 0.5f, LongestWait = 0.2f;
    Vec2 start = Owner().LocalPosition(), end = data->position;
    // An item that keeps its cell has no way to go, so it slides towards the origin of its parent.
    Vec2 way = (end == start ? -start : end - start).Normalized();
    reshuffles = true;
    Animate(Out,
            [this, start, way](float t) {
                // The way has length 1, so it slides one unit out, however far the new cell is.
                Owner().SetLocalPosition(start + way * t);
                SetFade(std::max(1 - 1.2f * t, 0.f)); // gone before it is there
            })
        .Delay(GetWorld().random.Range(0.f, LongestWait))
        .By(engine::Ease::CubicIn)
        .Then([this, end, way] {
            // The fade is 0 between the two halves, so the change of colour can't be seen.
            Recolor();
            Animate(In,
                    [this, end, way](float t) {
                        // It starts one unit short and ends on the cell, where FollowRecord takes
                        // over without a jump if the record hasn't moved meanwhile.
                        Owner().SetLocalPosition(end - way * (1 - t));
                        SetFade(t);
                    })
                .By(engine::Ease::CubicOut)
                .Then([this] { reshuffles = false; });
        });
}

// --- the end

void ItemPicture::CreateFlyToGoalEffect(Vec2 start, float delay) {
    GoalFlights(*this).Fly(field->ToWorld(start), delay);
}

void ItemPicture::Break() { ItemBrokenEffect::Create(dieEffect, shadowView ? shadowView->Owner() : Owner(), 0); }

// The result is the delay before Die destroys the object: 0 for a flight to a goal or without a
// deformation, otherwise the length of the dying animation.
float ItemPicture::PlayDeath() {
    if (!dieSound.empty()) PlayAnySound(dieSound, 3);
    if (data->flyToGoal && GoalFlights::Flies(data->gameItem)) {
        CreateFlyToGoalEffect(data->position, 0);
        return 0;
    }
    Break();
    if (!deformation) return 0;
    deformation->Die();
    return deformation->DieTime();
}

void ItemPicture::Die() {
    // The flag is set and its old value tested in one go, so a second call can't repeat the sound,
    // the pieces or the flight.
    if (std::exchange(dying, true)) return;
    Owner().Destroy(PlayDeath());
}

} // namespace game
