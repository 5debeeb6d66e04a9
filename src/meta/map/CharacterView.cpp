/*
 * Moves the hero from the point seen last to the present one. SetModel must come first: it works
 * out the positions, puts the hero at the old one and picks the animation for its lives. Play then
 * chooses between falling, flying up and staying. In each case CharacterAnimationCompleteInvoke
 * follows, which posts the event and lets later gains of lives be shown.
 */
#include "meta/map/CharacterView.h"

#include "foundation/events/Events.h"
#include "foundation/sound/SoundSheduler.h"
#include "meta/map/MapTimes.h"
#include "playerdata/UserDataManager.h"

namespace game {

static const engine::Register<CharacterView> known;

static constexpr const char* Standing = "1__stand_Goose";
// By the number of lives.
static constexpr const char* livesState[] = {"5__fly 1_balloons_Goose", "5__fly 1_balloons_Goose",
                                             "3__fly 2_balloons_Goose", "2__fly 3_balloons_Goose"};

void CharacterView::SetModel(const MetaGameModel& newModel, const TreeView& tree) {
    model = newModel;
    // Level 1 has no point on the tree here; the hero stands on the ground.
    auto pointOf = [&](int level) { return level == 1 ? groundPoint : tree.GetPointPosition(level); };
    currentPosition = pointOf(model.lastSeenPoint);
    targetPosition = pointOf(model.currentLevel);
    landingPoint = model.currentLevel == 1 ? groundPoint : tree.GetLandingPoint();
    Owner().SetAnchoredPosition(currentPosition);
    ShowLives();
}

void CharacterView::UserDataUpdated(const UserData& userData) {
    // Only a gain is shown, and not before the animation is complete, so that an update can't
    // replace the one being played.
    if (!animationComplete || userData.userMetaGameData->lives <= shownLives) return;
    ShowLives();
    SoundSheduler::Play("r_map_goose_balloon_inflate_snd");
}

void CharacterView::ShowLives() {
    shownLives = UserDataManager::UserData().userMetaGameData->lives;
    // After a downgrade to level 1 both flags are set. The hero still has to fall then, so it must
    // not stand yet.
    if (model.onGround && !model.allLivesLost) {
        skeletonAnimation->Set(Standing, engine::SkeletonAnimation::Loop);
        return;
    }
    skeletonAnimation->Set(livesState[std::clamp(shownLives, 0, 3)], engine::SkeletonAnimation::Loop);
}

void CharacterView::Play() {
    // The fall is checked first because onGround can be true as well.
    if (model.allLivesLost)
        Fall();
    else if (!model.onGround && currentPosition != targetPosition)
        FlyUp();
    else
        return CharacterAnimationCompleteInvoke();
    // At 1.5 seconds the fall is still under way, and the flight up, which waits 2 seconds, has
    // yet to start.
    Invoke<&CharacterView::CharacterAnimationCompleteInvoke>(MapTimes::heroIsDone);
}

void CharacterView::FlyUp() {
    Move(targetPosition, MapTimes::scroll, MapTimes::beforeScroll);
    if (model.onLevelUp) SoundSheduler::Play("r_map_goose_balloon_fly_up_snd", MapTimes::beforeScroll);
}

void CharacterView::Fall() {
    constexpr float Falling = 2, NewBalloons = 1.5f, ReadyToFly = 2.7f, TakingOff = 1;
    // Set ahead of the animation, so that an update with three lives or fewer does not call
    // ShowLives and break the queue below.
    shownLives = 3;
    auto& goose = *skeletonAnimation;
    goose.Set("7__down_idle_Goose");
    goose.Add("8__down_stand_Goose");
    goose.Add("9__start_balloons_Goose");
    goose.Add(livesState[3], goose.Loop, NewBalloons);
    Move(landingPoint, Falling, 0).Then([this] {
        SoundSheduler::Play("r_map_goose_balloon_inflate_snd", NewBalloons);
        Move(targetPosition, TakingOff, ReadyToFly);
    });
}

engine::Tween& CharacterView::Move(engine::Vec2 to, float duration, float delay) {
    // The start is read when Move is called, not when the delay ends. This is why Fall makes its
    // second move only after the landing.
    engine::Vec2 from = Owner().AnchoredPosition();
    return Animate(duration, [this, from, to](float t) { Owner().SetAnchoredPosition(engine::Lerp(from, to, t)); })
        .Delay(delay)
        .By(engine::Ease::QuadInOut);
}

void CharacterView::CharacterAnimationCompleteInvoke() {
    animationComplete = true;
    UniversalEventBus::EventBus().Post(MetaCharacterAnimationCompleteEvent());
}

} // namespace game
