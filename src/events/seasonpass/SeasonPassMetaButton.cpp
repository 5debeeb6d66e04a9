/*
 * Puts the season pass button on the map and keeps its timer, badge and ring in line with the
 * player's record. The container makes the button at the first update that finds a season running,
 * then loads the season's scene and tells the tutorial when each is ready. The button works out
 * its ring anew on updates and landings, and animationInProcess keeps these from disturbing a ring
 * that is still turning.
 */
#include "events/seasonpass/SeasonPassMetaButton.h"

#include "engine/platform/Log.h"
#include "events/seasonpass/SeasonPassTrack.h"
#include "foundation/events/Events.h"
#include "foundation/ports/ContentPort.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/UIUtils.h"
#include "meta/flow/MetaController.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/SeasonPassUtil.h"
#include "playerdata/apicore/api/GameConstants.h"
#include "playerdata/rewards/FlightTarget.h"
#include "playerdata/rewards/PendingRewards.h"

namespace game {

static const engine::Register<SeasonPassMetaButton, SeasonPassMetaButtonContainer> known;

// --- the button

void SeasonPassMetaButton::Start() {
    if (auto* target = Owner().GetBelow<FlightTarget>())
        target->landed.Connect(*this, [this](int, int) { AnimateNewProgress(); });
}

void SeasonPassMetaButton::ButtonClick() {
    // Once the season is over the button leads to the ending screen, but only while rewards are
    // left to hand out; otherwise a tap does nothing.
    if (IsSeasonPassRunning(UserDataManager::UserData()))
        SeasonPassUIUtil::ShowSeasonPassPopup();
    else if (UserDataManager::Instance().SeasonPassAutoTakeRewardsAvailable())
        SeasonPassUIUtil::ShowSeasonPassEndingScreen();
}

void SeasonPassMetaButton::UserDataUpdated(const UserData& userData) {
    const UserSeasonPass& pass = SeasonPassOf(userData);
    notification->SetActive(IsSeasonPassRunning(userData) &&
                            SeasonPassUtil::TakeRewardAvailable(SeasonPassDataLoader::SeasonPassData(), pass));
    timer->SetEndTime(pass.endTime);
    // Setting the ring now would cut into a running turn, whose next frame would overwrite it
    // anyway.
    if (!animationInProcess) UpdateProgress(false);
}

// --- the ring

void SeasonPassMetaButton::AnimateNewProgress() {
    if (!animationInProcess) UpdateProgress(true);
}

void SeasonPassMetaButton::UpdateProgress(bool animated) {
    const int flying = PendingRewards::Instance().GetEventEntityAmount(GameConstants::seasonPassEventId);
    // The record already includes what is still flying: 50 in the record with 8 on the way shows
    // as 42.
    const int landed = SeasonPassOf(UserDataManager::UserData()).magicSticks - flying;
    const SeasonPassStretch stretch = StretchAt(SeasonPassDataLoader::SeasonPassData(), landed);
    const float progress = engine::Clamp01(stretch.Progress());
    // The target is compared too, because different steps can have the same share: 2 of 10 and 4
    // of 20 are both 0.2.
    const bool changed = stretch.target != lastTarget || progress != animatedValue;
    lastTarget = stretch.target;
    // While the safe is being filled, a landing turns the ring even if its value stays the same;
    // it then goes to full and back.
    if (!animated || (!changed && !stretch.fillsSafe)) {
        animatedValue = progress;
        return progressBar->SetProgress(progress);
    }
    animationInProcess = true;
    auto rest = [this] { animationInProcess = false; };
    // From 0.3 to 0.7 is a single turn. From 0.8 to 0.1 the ring first fills to 1, then sinks to
    // 0.1.
    if (progress > animatedValue) return Turn(progress, rest);
    // A step was completed: full, and back to where the next one stands.
    Turn(1, [this, progress, rest] { Turn(progress, rest); });
}

// The start is read when the turn begins, so the second of two turns must be started from the
// callback of the first to begin at 1.
void SeasonPassMetaButton::Turn(float to, std::function<void()> then) {
    constexpr float Time = 0.5f;
    auto turn = [this, from = animatedValue, to](float t) {
        animatedValue = engine::Lerp(from, to, t);
        progressBar->SetProgress(animatedValue);
    };
    Animate(Time, turn).By(engine::Ease::QuadInOut).Then(std::move(then));
}

// --- its place

void SeasonPassMetaButtonContainer::Awake() {
    StaticEventBus::Instance().Subscribe<StateUpdatedEvent>(*this, [this](const auto&) { CleanButtonsContainer(); });
}

// Another player has signed in; the next change of the record brings a new button.
void SeasonPassMetaButtonContainer::CleanButtonsContainer() {
    if (seasonPassButton) seasonPassButton->DestroyNow();
    seasonPassButtonCreated = false;
}

void SeasonPassMetaButtonContainer::UserDataUpdated(const UserData& userData) {
    // The flag is only touched while a season runs, because the first condition ends the check
    // otherwise. It is set before the button is made, so later updates don't make a second one.
    if (!IsSeasonPassRunning(userData) || std::exchange(seasonPassButtonCreated, true)) return;
    CreateButton();
}

static void TellTutorial(TutorialSeasonPassEventType ready) {
    UniversalEventBus::EventBus().Post(TutorialSeasonPassEvent{.eventType = ready});
}

void SeasonPassMetaButtonContainer::CreateButton() {
    seasonPassButton = button.Make(GetWorld(), Owner().Parent());
    if (seasonPassButton)
        TellTutorial(TutorialSeasonPassEventType::ButtonReady);
    else
        engine::LogError("DefaultSeasonPassMetaButton is null");
    // Loading may end after the container is gone; the reference is then empty and nothing is
    // announced.
    auto announce = [self = engine::Ref(*this)](bool loaded) {
        if (self && loaded) self->Run(self->AnnouncePopup());
    };
    ContentPort::Instance().loadScene("Scenes/SeasonPass", SeasonPassUIUtil::seasonPassScene, announce);
}

// The tutorial that follows darkens the map, where the player has just come to another land.
engine::Routine SeasonPassMetaButtonContainer::AnnouncePopup() {
    const auto* map = MetaController::Instance();
    // Without a map controller there is nothing to wait for, and the tutorial is told at once.
    if (map) co_await engine::Until([map] { return !map->IsPresenting(); });
    TellTutorial(TutorialSeasonPassEventType::PopupReady);
}

} // namespace game
