#pragma once

#include "engine/World.h"
#include "foundation/localization/LocalizationService.h"
#include "playerdata/apicore/RewardData.h"

namespace game {

// What the player's data asks of the folders above: the server, the map with its rewards, analytics, the shop. Each of
// them puts its own functions here when it starts; without them nothing happens, and no server answers.
struct PlayerDataPorts : engine::Service {
    using RequestFields = std::vector<std::pair<std::string, std::string>>;
    using Reply = std::function<void(const std::string& json)>;

    static PlayerDataPorts& Instance() { return engine::World::Current().Get<PlayerDataPorts>(); }

    // --- server
    std::function<void(std::string_view request, const RequestFields& fields, Reply reply)> post =
        [](std::string_view, const RequestFields&, const Reply& reply) { reply(R"({"Code":515})"); };
    std::function<void()> showNoInternetConnection = [] {};
    // The next look at a leaderboard asks the server.
    std::function<void()> resetEventsCache = [] {};

    // --- shell
    std::function<std::string()> currentLanguage = [] {
        auto* languages = LocalizationService::Instance();
        return languages ? languages->CurrentLanguage() : std::string();
    };
    std::function<void(const std::string& language)> setLanguage = [](const std::string& language) {
        if (auto* languages = LocalizationService::Instance()) languages->SetCurrentLanguage(language);
    };

    // --- map: rewards that fly into the counters
    std::function<void(const RewardData& reward)> addReward = [](const RewardData&) {};
    std::function<bool()> mapExists = [] { return false; };
    // Closes everything above the map's main screen and lets the rewards fly.
    std::function<void()> showRewardsOnMap = [] {};
    // Inside a level: counts the rewards without a flight and closes the screen.
    std::function<void()> countRewardsInLevel = [] {};

    // --- shop
    std::function<void(int count, int total, std::string_view from)> reportGold = [](int, int, std::string_view) {};
    std::function<void()> connectStore = [] {};
};

} // namespace game
