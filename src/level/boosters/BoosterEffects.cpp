/*
 * Plays the booster effects as chains of timed steps: a tween or delayed call starts the next one
 * when it ends, and the last destroys the owning object. The hammer and the hand call back into
 * the game at their moment of impact. The target of a row holds on to its arrow and sends it away
 * when it leaves itself, while the column's effect drives the camera along with its own movement.
 */
#include "level/boosters/BoosterEffects.h"

#include "board/Tuning.h"
#include "items/board/GameCameraController.h"

namespace game {

using engine::Ease;
using engine::Vec2;

static const engine::Register<GameBoosterHammer, GameBoosterHand, GameBoosterLine, GameBoosterHorizontalPart,
                              GameBoosterVerticalPart>
    known;

// Where things leave the screen.
static constexpr float BelowBoard = -7;

// From (2, 3) the object rises to (2, 4) in 0.2 seconds, then falls to (2, -7) in 0.4 and is
// destroyed.
static void LiftAndDrop(engine::Component& thing) {
    constexpr float LiftTime = 0.2f, DropTime = 0.4f;
    engine::Object& object = thing.Owner();
    Vec2 start = object.Position(), top = start + Vec2{0, 1}, end{start.x, BelowBoard};
    thing.Animate(LiftTime, [&object, start, top](float t) { object.SetPosition(Lerp(start, top, t)); })
        .Then([&thing, &object, top, end] {
            thing.Animate(DropTime, [&object, top, end](float t) { object.SetPosition(Lerp(top, end, t)); })
                .Then([&object] { object.Destroy(); });
        });
}

// --- hammer

void GameBoosterHammer::Init(std::function<void()> onHitAction) {
    constexpr float SwingTime = 1;
    onHit = std::move(onHitAction);
    Invoke<&GameBoosterHammer::Hit>(SwingTime);
}

void GameBoosterHammer::Hit() {
    // The callback is stored in this component, so it runs before the owner is destroyed.
    if (onHit) onHit();
    Owner().Destroy();
}

// --- hand

engine::Tween& GameBoosterHand::Fly(bool in) {
    constexpr float Duration = 0.3f, Tilt = -45, Small = 0.4f;
    constexpr Vec2 Corner{-7, -7};
    auto move = [this, in](float t) {
        // Runs from 0 in the corner to 1 in the middle, so one formula serves both directions.
        // Halfway, at 0.5, the hand is at (-3.5, -3.5), tilted by -22.5 and scaled to 0.7.
        float there = in ? t : 1 - t;
        Owner().SetPosition(Lerp(Corner, Vec2{}, there));
        Owner().SetLocalRotation(Tilt * (1 - there));
        Owner().SetLocalScale(engine::Lerp(Small, 1, there));
    };
    // Takes the starting pose at once instead of waiting for the tween's first step.
    move(0);
    return Animate(Duration, move).By(Ease::SineIn);
}

void GameBoosterHand::MixBoard(std::function<void()> mix) {
    constexpr float WorkTime = 1.8f;
    // Frozen while it flies in; the wand animation starts only on arrival, together with the
    // particles and the mixing.
    skeletonAnimation->timeScale = 0;
    Fly(true).Then([this, mix = std::move(mix)] {
        startParticles->SetActive(true);
        skeletonAnimation->timeScale = 1;
        skeletonAnimation->Set("Mgic_wand_start");
        mix();
        Invoke<&GameBoosterHand::GoDownAndDestroy>(WorkTime);
    });
}

void GameBoosterHand::GoDownAndDestroy() {
    startParticles->SetActive(false);
    Fly(false).Then([this] { Owner().Destroy(1); });
}

void GameBoosterHand::HoldFor(float seconds) {
    constexpr float FadeTime = 0.25f;
    After(seconds, [this] {
        // Let go of the parent first, so that the fade no longer hangs on what it was attached to.
        Owner().SetParent(nullptr);
        Animate(FadeTime, [this](float t) { skeletonAnimation->SetAlpha(1 - t); }).Then([this] { Owner().Destroy(); });
    });
}

// --- arrow and saw

void GameBoosterLine::Init(const LineFlight& newFlight) {
    flight = newFlight;
    Owner().SetPosition(flight.start);
    if (skeletonAnimation) skeletonAnimation->timeScale = 0;
    // Stays hidden at its start until the delay has passed and StartMove shows it.
    Owner().SetActive(false);
    Invoke<&GameBoosterLine::StartMove>(flight.delay);
}

void GameBoosterLine::StartMove() {
    constexpr float SeenToArrive = 2.5f; // this part of the flight is so fast that it looks like the end
    Owner().SetActive(true);
    Animate(flight.moveTime, [this](float t) { Owner().SetPosition(flight.At(t)); }).Then([this] {
        // One that stays in its target is left standing here and goes only through
        // GoDownAndDestroy.
        if (!staysInTarget) Owner().Destroy();
    });
    if (staysInTarget) Invoke<&GameBoosterLine::Arrived>(flight.moveTime / SeenToArrive + flight.delay);
}

void GameBoosterLine::Arrived() {
    if (!skeletonAnimation) return;
    // Ends the standstill set in Init and plays at triple speed.
    skeletonAnimation->timeScale = 3;
    skeletonAnimation->Set("1_Only_arrow_stand");
}

void GameBoosterLine::GoDownAndDestroy() {
    if (particles) particles->SetActive(false);
    if (skeletonAnimation) {
        skeletonAnimation->timeScale = 1;
        skeletonAnimation->Set("6_arrow_only_down");
    }
    LiftAndDrop(*this);
}

// --- target

void GameBoosterHorizontalPart::Init(GameBoosterLine& newArrow, float strikeTime) {
    arrow = newArrow;
    skeletonAnimation->Set("5_Target_only_start");
    Invoke<&GameBoosterHorizontalPart::TargetDamage>(strikeTime);
    // Both times count from now, so the target leaves the tuned stop time after the strike: a
    // strike at 1 second and a stop of 0.5 make it leave at 1.5.
    Invoke<&GameBoosterHorizontalPart::Leave>(strikeTime + Tuning().lineHorizontalBoosterTargetStopTime);
}

void GameBoosterHorizontalPart::TargetDamage() {
    skeletonAnimation->Set("3_1_Target_only_damage");
    // Connected only now, so that the end of the opening animation can't reveal the struck part
    // early.
    skeletonAnimation->completed.Connect(*this, [this](const auto&) {
        if (targetPart) targetPart->SetActive(true);
    });
}

void GameBoosterHorizontalPart::Leave() {
    LiftAndDrop(*this);
    if (arrow) arrow->GoDownAndDestroy();
}

// --- below the column

void GameBoosterVerticalPart::Init() {
    constexpr float Hidden = 3, Risen = 0.5f;
    Vec2 ball = Owner().Position();
    // Made at height 0, it starts at -3 and rises to -0.5, staying half a unit below the place
    // where it was made.
    Vec2 from = ball - Vec2{0, Hidden}, to = ball - Vec2{0, Risen};
    Owner().SetPosition(from);
    if (auto* camera = GetWorld().Find<GameCameraController>()) camera->PlayVerticalBoosterEffect(false);
    Animate(Tuning().lineVerticalBoosterFieldScaleTime,
            [this, from, to](float t) { Owner().SetPosition(Lerp(from, to, t)); })
        .By(Ease::CubicInOut)
        .Then([this, from, to] { Sink(to, from); });
}

void GameBoosterVerticalPart::Sink(Vec2 from, Vec2 to) {
    if (particles) particles->SetActive(true);
    // The camera's counterpart to the call in Init, made as the sinking begins so that both run
    // side by side.
    if (auto* camera = GetWorld().Find<GameCameraController>()) camera->PlayVerticalBoosterEffect(true);
    Animate(Tuning().lineVerticalBoosterFieldScaleTime,
            [this, from, to](float t) { Owner().SetPosition(Lerp(from, to, t)); })
        .By(Ease::CubicInOut)
        .Then([this] { Owner().Destroy(); });
}

} // namespace game
