#pragma once

#include "engine/Platform.h"
#include "playerdata/BoosterStock.h"
#include "playerdata/GameCounters.h"
#include "playerdata/UserDataUpdateListener.h"

namespace game {

struct UserFriendData {
    std::string id;
    std::string name;
    std::string photo;

    std::string ToString() const { return "Id: " + id + ", name: " + name + ", photo: " + photo; }
};

// The one current player record of the running game. The login installs it; whoever gets a reply puts the received
// parts into it and calls SendDataUpdatedEvent, and everything that shows the player redraws. Until the login it is a
// brand-new player.
//
// It lives as long as the world, through every change of scene.
class UserDataManager : public engine::Service {
public:
    explicit UserDataManager(engine::World& world);
    static UserDataManager& Instance() { return engine::World::Current().Get<UserDataManager>(); }

    game::UserData userData;
    BoosterStock boosters;
    GameCounters gameCounters; // of the level being played
    std::vector<UserFriendData> friends;
    int maxMetaLevel = 0; // the last location of the map that the server offers

    // --- the record
    static game::UserData& UserData() { return Instance().userData; }
    bool HasUserData() const { return installed; }
    void SetUserData(game::UserData newUserData);
    UserSettings& Settings() { return *userData.settings; }
    std::string UserHash() const { return userData.userHash; }
    std::string UserId() const { return std::to_string(userData.id); }
    // As servers and analytics call it.
    static std::string Platform();

    // --- those who show it
    void AddListener(UserDataUpdateListener& listener) { listeners.emplace_back(listener); }
    void RemoveListener(UserDataUpdateListener& listener);
    void SendDataUpdatedEvent();

    // --- timed events, kept ready by their ids
    void SetUserEvents(const std::optional<UserEvents>& events, bool resetEventsCache);
    void UserEventResetCache() { SetUserEvents(userData.userEvents, true); }
    const std::vector<UserEventData>& Events() const { return userEvents; }
    const UserEventData* GetUserEvent(std::string_view eventId) const;
    std::vector<std::string> GetActiveEvents() const;
    std::vector<std::string> GetActiveAndNotEndEvents() const;

    // --- what the player may do now
    bool DailyBonusAvailableForTake() const;
    bool InterstitialAdAvailable() const;
    static bool LevelCanBeRun(const game::UserData& player);
    bool NextMetaLevelAvailable() const { return MetaLevelAvailable(userData.metaLevel + 1); }
    bool MetaLevelAvailable(int metaLevel) const { return maxMetaLevel >= metaLevel; }
    bool SeasonPassAutoTakeRewardsAvailable() const;

    // Takes one from the stock and tells everybody.
    void UseBooster(BoosterType type);

    // --- small reports to the server; nobody waits for the answer
    void SendUserSettings();
    void UpdateLastShowedSeasonPass();
    // Makes the player's language the game's.
    void UpdateUserSettings();

    // --- remembered on this device
    bool ShowEventPopupNeed() const;
    void SetShowEventPopupNeed(bool need);
    std::vector<int> GetAttackUsedPool() const;

private:
    engine::Platform& platform;
    bool installed = false;
    std::vector<engine::Ref<UserDataUpdateListener>> listeners;
    std::vector<UserEventData> userEvents;
};

} // namespace game
