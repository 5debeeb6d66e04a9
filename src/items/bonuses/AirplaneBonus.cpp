/*
 * Moves the airplane's item through the air and dresses its figure for it. TakeOff comes first and
 * stores the start and direction; then each call of Fly writes the item's position and height and
 * returns true on arrival. Without a load it lifts off and then follows a path that is adjusted to
 * the target, with one it runs along curves from start to target while AirplaneLoad circles the
 * two pictures. After either step Lean turns the figure by the distance just moved.
 */
#include "items/bonuses/AirplaneBonus.h"

#include "items/bonuses/AirplaneLoad.h"
#include "items/bonuses/AirplaneLoopSoundController.h"
#include "items/config/GameConfiguration.h"
#include "items/deformations/ViewDeformationController.h"

namespace game {

using engine::Vec2;

static const engine::Register<AirplaneBonus> known;

// --- going up

void AirplaneBonus::TakeOff(const ItemData& plane, AirplaneMode mode, Vec2 direction) {
    StopForming();
    inAir = true;
    start = plane.position;
    takeoffDirection = direction;
    // The path finder gets its curves here, before Fly asks it for the first path.
    pathFinder.offsetCurveX = wobbleCurveX;
    pathFinder.offsetCurveY = wobbleCurveY;
    Deformation()->RemoveAllExplosionDeformations();
    SetSpritesLayer({engine::SortingLayer::Effects, 15});
    Figure().Set("Active");
    Figure().Add("Fly", engine::SkeletonAnimation::Loop);
    if (trail) trail->SetActive(true);
    if (auto* loop = Get<AirplaneLoopSoundController>()) loop->Play();
    if (mode == AirplaneMode::WithHorizontalLine) TakeLoad(GameItem::LineHorizontal);
    if (mode == AirplaneMode::WithVerticalLine) TakeLoad(GameItem::LineVertical);
    if (mode == AirplaneMode::WithBomb) TakeLoad(GameItem::Bomb);
}

// Makes a whole picture of the bonus but keeps only the object with its ShadowView, which moves
// under the airplane. That must happen before the rest is destroyed, or the view would go with it.
// Without a picture there is no load, and the airplane flies the same way alone.
void AirplaneBonus::TakeLoad(GameItem kind) {
    engine::Object* made = Views().MakePicture(kind);
    auto* picture = made ? made->GetBelow<ShadowView>() : nullptr;
    if (!picture) return;
    constexpr float Smaller = 0.85f;
    engine::Object& view = picture->Owner();
    view.SetLocalScale(Smaller);
    view.SetParent(&Owner(), engine::KeepPlace::Local);
    made->Destroy();
    load = Owner().Add<AirplaneLoad>();
    load->Init(Picture()->Owner(), view);
    Look().horizontalSwipeEffectLoop.Make(GetWorld(), &Owner());
}

void AirplaneBonus::ExplosionWave(float force, float rotateAngle, Vec2 direction, float delay) {
    if (!inAir) BonusPicture::ExplosionWave(force, rotateAngle, direction, delay);
}

void AirplaneBonus::SetHeight(ItemData& plane, float height, float size) {
    constexpr float Nearer = 0.2f; // larger when it is high
    // Kept in the item too, as FollowPath eases on from this value. At height 1 the picture is 1.2
    // times its size.
    plane.height = height;
    SetSize(size * (1 + Nearer * height));
}

// --- the flight

bool AirplaneBonus::Fly(ItemData& plane, Vec2 target, AirplaneMode mode, float timeInAir, float deltaTime) {
    constexpr float LookAround = 0.12f; // until it knew where to go
    const GameParameters& tuning = Tuning();
    Vec2 before = plane.position;
    // Negative during the first 0.12 seconds, so the curves are asked for a time before their
    // start; Lift and FlyLoaded clamp what moves the plane.
    float time = timeInAir - LookAround;
    bool there;
    // Relies on the order of the enum: the modes from WithBomb on fly the loaded way, which has no
    // separate lift.
    if (mode >= AirplaneMode::WithBomb) {
        there = FlyLoaded(plane, target, time / tuning.flyDurationOfFlyingBonus);
    } else if (time < tuning.airplaneTakeOffTime) {
        Lift(plane, time / tuning.airplaneTakeOffTime);
        there = false;
    } else {
        there = FollowPath(plane, target, deltaTime);
    }
    Vec2 moved = plane.position - before;
    // A step too short to have a direction keeps the last one, which ChoosePath needs when the
    // target changes.
    if (moved.Length() > 1e-4f) moveDirection = moved.Normalized();
    Lean(moved, deltaTime);
    return there;
}

void AirplaneBonus::Lift(ItemData& plane, float t) {
    float height = startZCurve.At(t);
    SetHeight(plane, height);
    // Height drives the way as well: at 0.5 the plane is half the take-off radius from its start.
    // The clamp keeps a curve that swings beyond 1 from carrying it further out.
    plane.position = start + takeoffDirection * (Tuning().airplaneTakeOffRadius * engine::Clamp01(height));
}

// Decides each frame whether to begin a new path or adjust the present one. A target that shifts
// by 0.3 since the last call is followed on the same path; one that jumps by 3 starts a new path
// from the plane's present place and heading. A path with rotation is taken after such a jump or
// when the first target is nearer than 2, otherwise the simple one.
void AirplaneBonus::ChoosePath(const ItemData& plane, Vec2 target) {
    constexpr float Near = 2;
    constexpr float NewTarget = 1; // nothing that falls is that fast
    bool first = !pathMover.IsMoving();
    bool changed = !first && Distance(target, lastTarget) > NewTarget;
    lastTarget = target;
    if (first || changed) {
        pathWithRotation = changed || Distance(plane.position, target) < Near;
        turnStart = plane.position;
        turnDirection = first ? takeoffDirection.Normalized() : moveDirection;
        pathMover.StartMove(pathWithRotation ? pathFinder.GetPathWithRotation(turnStart, turnDirection, target, true)
                                             : pathFinder.GetSimplePath(turnStart, target));
    } else {
        // Computed from the stored start and direction, not from where the plane is now, so that
        // only the target's end of the path shifts.
        pathMover.UpdatePoints(pathWithRotation
                                   ? pathFinder.GetPathWithRotation(turnStart, turnDirection, target, false)
                                   : pathFinder.GetSimplePath(turnStart, target));
    }
}

bool AirplaneBonus::FollowPath(ItemData& plane, Vec2 target, float deltaTime) {
    constexpr float Catching = 10;
    ChoosePath(plane, target);
    bool there = pathMover.Move(plane.position, deltaTime);
    float height = zCurve.At(pathMover.PathProgress());
    // A new path begins with the curve's first height, so one with rotation closes the gap bit by
    // bit: a fifth of it in a frame of 0.02 seconds. The limit of 1 stops a long frame from
    // overshooting.
    float part = pathWithRotation ? std::min(Catching * deltaTime, 1.f) : 1;
    SetHeight(plane, engine::Lerp(plane.height, height, part));
    return there;
}

bool AirplaneBonus::FlyLoaded(ItemData& plane, Vec2 target, float t) {
    float progress = flyCurve.At(t);
    // Either the curve or the time ends the flight. The plane then keeps the position of the frame
    // before.
    if (progress >= 1 || t >= 1) return true;
    progress = std::max(progress, 0.f);
    // Blends from the fixed start to the target as it is now, so a moving target bends the whole
    // way. The curves add the bow on top, with x mirrored.
    plane.position = Lerp(start, target, progress) + Vec2{-offsetCurveX.At(progress), offsetCurveY.At(progress)};
    SetHeight(plane, zWithBonusCurve.At(progress), Look().airplaneBonusScaleCurve.At(progress));
    if (load) load->Step(plane.height, GetWorld().clock.delta);
    return false;
}

// Nose down and into the direction it flies to, fully from the middle of its path on.
void AirplaneBonus::Lean(Vec2 moved, float deltaTime) {
    constexpr float MaxRotation = 20;
    constexpr float Catching = 5;
    engine::Object& body = Figure().Owner();
    // Turns the heading into an even scale from -1 to 1: an x of 0.5 is 30 degrees off the
    // vertical and gives 1/3. Below 0.15 the figure keeps its facing, so that it doesn't flip to
    // and fro on a nearly vertical way.
    float sideways = 2 / engine::Pi * std::asin(std::clamp(moved.Normalized().x, -1.f, 1.f));
    // At a quarter of the path, 1/3 gives 2 * 0.25 / 3 = 1/6, and a target rotation of -20 / 6,
    // about -3.3 degrees.
    float lean = std::clamp(2 * pathMover.PathProgress() * sideways, -1.f, 1.f);
    body.SetLocalRotation(engine::Lerp(body.LocalRotation(), -MaxRotation * lean, std::min(Catching * deltaTime, 1.f)));
    // The figure looks to the left.
    if (std::abs(sideways) > 0.15f) Figure().flipX = sideways > 0;
}

// The sound stops in both cases. In the air the death of a resting bonus isn't played, and the
// result is 0.
float AirplaneBonus::PlayDeath() {
    if (auto* loop = Get<AirplaneLoopSoundController>()) loop->Stop();
    if (!inAir) return BonusPicture::PlayDeath();
    return 0;
}

} // namespace game
