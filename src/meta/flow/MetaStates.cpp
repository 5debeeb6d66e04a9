/*
 * Each step does its work in Enter and hands control back through stateComplete. Most report
 * before Enter returns, while the flight of rewards and the change of land may wait for events on
 * the bus. The steps for events and offers give up the whole chain through completeChain when a
 * tutorial is active.
 */
#include "meta/flow/MetaStates.h"

#include "engine/Platform.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/events/Events.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/Screens.h"
#include "foundation/screens/UIUtils.h"
#include "meta/flow/MapGuests.h"
#include "meta/map/CharacterView.h"
#include "meta/map/MetaBackgroundContainerView.h"
#include "meta/rewards/RewardItemsAnimationController.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/EventsUtil.h"
#include "playerdata/apicore/MoneyEventsUtil.h"
#include "playerdata/apicore/TimeUtil.h"

namespace game {

void MetaShowDailyBonusState::Enter() {
    if (UserDataManager::Instance().DailyBonusAvailableForTake())
        Screens::Instance().ShowPopup(ScreenType::DailyBonusPopup);
    // The step doesn't wait for the popup to close. The machine's time limit stands still while a
    // popup is open.
    stateComplete();
}

// --- rewards and the hero

void MetaAnimationAndRewardsFlyState::Enter() {
    auto& bus = UniversalEventBus::EventBus();
    // Both subscriptions come before MetaRewardShow, so that an end reported during that call
    // isn't missed.
    bus.Subscribe<RewardsAnimationCompletedEvent>(*this, [this](const auto&) {
        rewardsAnimationComplete = true;
        CheckState();
    });
    bus.Subscribe<MetaCharacterAnimationCompleteEvent>(*this, [this](const auto&) {
        metaAnimationComplete = true;
        CheckState();
    });
    auto* hero = engine::World::Current().Find<CharacterView>();
    // The hero may have landed before this step began to listen, so its present state is asked as
    // well.
    metaAnimationComplete = hero && hero->AnimationComplete();
    RewardItemsAnimationController::Instance().MetaRewardShow();
}

void MetaAnimationAndRewardsFlyState::CheckState() {
    // Either end may come first; the one that comes second completes the step.
    if (rewardsAnimationComplete && metaAnimationComplete) stateComplete();
}

// --- another land

void MetaChangeLocationState::Enter() {
    auto* land = engine::World::Current().Find<MetaBackgroundContainerView>();
    // The rewards may have taken longer than the journey.
    if (!land || land->ChangeDone()) return stateComplete();
    UniversalEventBus::EventBus().Subscribe<MetaBackgroundChanged>(*this, [this](const auto&) { stateComplete(); });
}

// --- events

void MetaShowEventsState::Enter() {
    auto& tutorials = TutorialPort::Instance();
    tutorials.showTutorial(TutorialType::Meta);
    // Asked only after showTutorial, which may just have started one. The steps still waiting are
    // then dropped, not postponed.
    if (tutorials.isActive()) return completeChain();
    ShowSeasonPass();
    ShowEvents();
    ShowMoneyEvents();
    OfferToSignIn();
    UniversalEventBus::EventBus().Post(TutorialEvent());
    stateComplete();
}

// Opens the screen in two cases: a pass is available and has an end time, or an active one is past
// its end. With endTime 1000, an active pass counts as ended from 1001 on, not at 1000 itself.
void MetaShowEventsState::ShowSeasonPass() {
    const UserData& player = UserDataManager::UserData();
    if (!player.userSeasonPass) return;
    const UserSeasonPass& pass = *player.userSeasonPass;
    bool begins = pass.state == SeasonPassState::Available && pass.endTime > 0;
    bool ended = pass.state == SeasonPassState::Active && TimeUtil::TimeNow(player) > pass.endTime;
    if (begins || ended) SeasonPassUIUtil::ShowSeasonPassStartEndScreen();
}

// Without a connection, an id that isn't found among the events counts as one that needs the
// server.
bool MetaShowEventsState::CanBeShown(const EventsData& events, const std::string& id) {
    const EventData* event = EventsUtil::GetEvent(events, id);
    auto& http = *engine::World::Current().Get<engine::Platform>().http;
    return http.GetReachability() != engine::Reachability::None || (event && event->canWorkWithoutInternet);
}

void MetaShowEventsState::ShowEvents() {
    const EventsData& events = EventsDataLoader::EventsData();
    auto& cache = Cache::Instance().userEventsInteractionNeeded;
    // The loop runs over a copy, so a change to the player's events while a window opens can't
    // disturb it.
    for (const UserEventData& event : std::vector(UserDataManager::Instance().Events())) {
        bool needed = event.state == EventState::Available ||
                      EventsUtil::UserInteractionNeeded(events, event, UserDataManager::UserData());
        bool neededBefore = cache.contains(event.id) && cache[event.id];
        // Only the change from not needed to needed opens a window. If four chains in a row find
        // yes, yes, no, yes, it opens in the first and the fourth, provided that the event can be
        // shown.
        if (needed && !neededBefore && CanBeShown(events, event.id)) UIUtils::ShowEventPopup(event.id);
        cache[event.id] = needed;
    }
}

void MetaShowEventsState::ShowMoneyEvents() {
    const UserData& player = UserDataManager::UserData();
    for (const UserMoneyEventData& event : player.GetUserMoneyEvents())
        if (event.screenShowed == 0 && !MoneyEventsUtil::IsOver(event, player))
            Screens::Instance().ShowPopup(UIUtils::GetMoneyEventScreenType(event.id));
}

void MetaShowEventsState::OfferToSignIn() {
    constexpr int Levels = 10;
    // True at levels 0, 10, 20 and so on; level 21 has to wait until 30.
    bool isTime = UserDataManager::UserData().gameLevel % Levels == 0;
    if (isTime && BuildConfiguration::Instance().platformMode == PlatformMode::YA &&
        MapGuests::Instance().isLitePlayer())
        Screens::Instance().ShowPopup(ScreenType::YandexLoginPopup);
}

// --- offers

void MetaShowOffersState::Enter() {
    // Asked here too, since this step doesn't depend on the events step having run before it.
    if (TutorialPort::Instance().isActive()) return completeChain();
    MapGuests::Instance().showOffers();
    stateComplete();
}

} // namespace game
