#pragma once

#include "engine/World.h"
#include "foundation/localization/LocalizationService.h"
#include "playerdata/apicore/files/OffersData.h"
#include "playerdata/apicore/player/UserData.h"
#include "playerdata/requests/Request.h"

namespace game {

// What the player's data asks of the folders above: the server, the map with its rewards, analytics, the shop. Each of
// them puts its own functions here when it starts; without them nothing happens, and no server answers.
struct PlayerDataPorts : engine::Service {
    using Answer = std::function<void(const std::string& json)>;

    static PlayerDataPorts& Instance() { return engine::World::Current().Get<PlayerDataPorts>(); }

    // --- server
    // Everybody else uses `Ask`.
    std::function<void(const Request& request, Answer answer)> post = [](const Request&, const Answer& answer) {
        answer(R"({"Code":515})");
    };
    std::function<void()> showNoInternetConnection = [] {};
    // Where the device plays by itself, what the far server says about the player has to be stored here too. Called
    // while its answer is dealt with; `put` changes the stored player.
    std::function<void(const std::function<void(UserData& stored)>& put)> keepOnDevice = [](const auto&) {};
    // The next look at a leaderboard asks the server.
    std::function<void()> resetEventsCache = [] {};

    // --- shell
    std::function<std::string()> currentLanguage = [] { return LocalizationService::Instance().CurrentLanguage(); };
    std::function<void(const std::string& language)> setLanguage = [](const std::string& language) {
        LocalizationService::Instance().SetCurrentLanguage(language);
    };

    // --- map
    // Closes everything above the map's main screen and lets the waiting rewards fly.
    std::function<void()> showRewardsOnMap = [] {};

    // --- shop
    std::function<void(int count, int total, std::string_view from)> reportGold = [](int, int, std::string_view) {};
    std::function<void()> connectStore = [] {};
    // Offers that the rules found for the player; one list may be missing.
    using Offers = std::optional<std::vector<Offer>>;
    std::function<void(const Offers& readyToStart, const Offers& pending)> offersReceived = [](const Offers&,
                                                                                               const Offers&) {};
};

} // namespace game
