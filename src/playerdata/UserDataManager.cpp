/*
 * Keeps the current player record, answers questions about it and tells listeners when it changes.
 * SetUserData installs a record and rebuilds userEvents, a list of timed events without duplicate
 * ids that the event queries read instead of the record. Code that changes the record afterwards
 * has to call SendDataUpdatedEvent itself, and timed events have to go through SetUserEvents, or
 * the list falls behind. Small reports go to the server with their failures ignored, and a few
 * flags live in the device's preferences.
 */
#include "playerdata/UserDataManager.h"

#include "engine/fields/JsonFields.h"
#include "engine/platform/Log.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/events/EventBus.h"
#include "foundation/events/Events.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/PlayerInShell.h"
#include "playerdata/apicore/FindRecord.h"
#include "playerdata/apicore/LevelsUtils.h"
#include "playerdata/apicore/SeasonPassUtil.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/GameConstants.h"
#include "playerdata/requests/Ask.h"

namespace game {

static constexpr const char* EventPopupKey = "need_event_popup_show";
static constexpr const char* AttackPoolsKey = "ATTACK_USED_POOLS";

UserDataManager::UserDataManager(engine::World& world)
    : boosters(userData, world.Get<engine::Platform>()), platform(world.Get<engine::Platform>()) {
    ShowPlayerToShell(*this);
}

void UserDataManager::SetUserData(game::UserData newUserData) {
    userData = std::move(newUserData);
    // Has to come before anyone reads the record, since Settings() and other code here follow its
    // parts without a check.
    userData.FillAbsent();
    // Set before the event goes out, so that its receivers find HasUserData true and the timed
    // events already listed.
    installed = true;
    UserEventResetCache();
    UniversalEventBus::EventBus().Post(UserDataReadyEvent());
}

std::string UserDataManager::Platform() {
    PlatformMode mode = BuildConfiguration::Instance().platformMode;
    return mode == PlatformMode::MOBILE ? "ANDROID" : std::string(engine::EnumName(mode));
}

void UserDataManager::RemoveListener(UserDataUpdateListener& listener) {
    // Compares addresses and removes one entry at most. A listener that was added twice has to be
    // removed twice; an unknown one is ignored.
    auto found = std::ranges::find(listeners, &listener, &engine::Ref<UserDataUpdateListener>::Get);
    if (found != listeners.end()) listeners.erase(found);
}

void UserDataManager::SendDataUpdatedEvent() {
    if (!installed) return;
    // One added during the round waits for the next. One removed during it is still called, unless
    // its Ref has become empty.
    auto called = listeners; // they come and go while they are called
    for (auto& listener : called)
        if (listener) listener->UserDataUpdated(userData);
}

void UserDataManager::SetUserEvents(const std::optional<UserEvents>& events, bool resetEventsCache) {
    if (resetEventsCache) PlayerDataPorts::Instance().resetEventsCache();
    userData.userEvents = events;
    // Runs before the list is rebuilt, so dropped entries do not reach userEvents.
    if (userData.DropUnreadable()) engine::LogError("The server sent a player with unreadable lists");
    // Pointers from GetUserEvent and references from Events() into the old entries are no longer
    // good after this.
    userEvents.clear();
    for (UserEventData& event : userData.GetUserEvents()) {
        // Of two with one id the later counts.
        auto known = std::ranges::find(userEvents, event.id, &UserEventData::id);
        // The later event takes the place of the earlier: ids a, b, a give two entries, the third
        // event first and then b.
        if (known == userEvents.end())
            userEvents.push_back(std::move(event));
        else
            *known = std::move(event);
    }
}

const UserEventData* UserDataManager::GetUserEvent(std::string_view eventId) const {
    return FindRecord(userEvents, eventId, &UserEventData::id);
}

std::vector<std::string> UserDataManager::GetActiveEvents() const {
    std::vector<std::string> active;
    for (const UserEventData& event : userEvents)
        if (event.state == EventState::Active) active.push_back(event.id);
    return active;
}

std::vector<std::string> UserDataManager::GetActiveAndNotEndEvents() const {
    std::vector<std::string> active = GetActiveEvents();
    int64_t now = TimeUtil::TimeNow(userData);
    // The ids were just taken from userEvents, so GetUserEvent finds each of them. An event ends
    // at its endTime: with now at 1000, one ending at 1000 is dropped and one ending at 1001
    // stays.
    std::erase_if(active, [&](const std::string& id) { return GetUserEvent(id)->endTime <= now; });
    return active;
}

bool UserDataManager::DailyBonusAvailableForTake() const {
    // The unlock level itself is not enough; the player must be past it. A single '1' anywhere in
    // the text will do, so "001" counts and "000" does not.
    return userData.gameLevel > GameConstants::dailyBonusUnlockLevel &&
           userData.dailyBonus->dailyBonusReadyRewards.find('1') != std::string::npos;
}

bool UserDataManager::InterstitialAdAvailable() const {
    return userData.userStat->payAmount <= 0 && userData.gameLevel > 1;
}

bool UserDataManager::LevelCanBeRun(const game::UserData& player) {
    // The moves table has one entry a level, counted from 1: with 300 entries level 300 can be run
    // and 301 can't. The cast keeps the comparison signed.
    return static_cast<int>(LevelsUtils::MovesData().moves.size()) >= player.gameLevel;
}

bool UserDataManager::SeasonPassAutoTakeRewardsAvailable() const {
    const auto& pass = userData.userSeasonPass;
    if (!pass) return false;
    return (pass->purchased && pass->coins > 0) ||
           SeasonPassUtil::TakeRewardAvailable(SeasonPassUtil::SeasonPassData(), *pass);
}

void UserDataManager::UseBooster(BoosterType type) {
    // None takes nothing from the stock, but the listeners are still told.
    if (type != BoosterType::None) boosters.GiveBooster(type, -1);
    SendDataUpdatedEvent();
}

void UserDataManager::SendUserSettings() {
    // Overwrites the record's language with the one in use. A language that came with the record
    // must be applied by UpdateUserSettings first, or it is lost here.
    Settings().lang = PlayerDataPorts::Instance().currentLanguage();
    Ask<APIReply>({APIPaths::UPDATE_USER_SETTINGS, {{"settings", engine::WriteJson(Settings())}}}, {}, IgnoreFailure);
}

void UserDataManager::UpdateLastShowedSeasonPass() {
    auto& pass = userData.userSeasonPass;
    if (!pass || pass->magicSticks == pass->lastShowedMagicSticks) return;
    // Noted before the request, so a second call with the same count sends nothing. With 12 sticks
    // and 9 last shown, one request goes out and both are 12; a failed one is not repeated until
    // the count changes.
    pass->lastShowedMagicSticks = pass->magicSticks;
    Ask<APIReply>({APIPaths::UPDATE_LAST_SHOWED_SEASON_PASS}, {}, IgnoreFailure);
}

void UserDataManager::UpdateUserSettings() {
    // An empty language leaves the game's current one as it is.
    if (!Settings().lang.empty()) PlayerDataPorts::Instance().setLanguage(Settings().lang);
}

bool UserDataManager::ShowEventPopupNeed() const { return platform.preferences->GetInt(EventPopupKey) == 1; }

void UserDataManager::SetShowEventPopupNeed(bool need) {
    platform.preferences->SetInt(EventPopupKey, need ? 1 : 0);
    platform.preferences->Save();
}

std::vector<int> UserDataManager::GetAttackUsedPool() const {
    std::string pools = platform.preferences->GetText(AttackPoolsKey);
    // Empty text is not valid JSON, so it is answered with an empty list before any parsing.
    // Otherwise a JSON array of whole numbers is expected, such as [3,7].
    return pools.empty() ? std::vector<int>() : engine::ReadJson<std::vector<int>>(pools, AttackPoolsKey);
}

} // namespace game
