#pragma once

#include <functional>
#include <optional>

#include "playerdata/apicore/api/APIMessage.h"
#include "playerdata/apicore/player/UserData.h"
#include "playerdata/requests/Request.h"
#include "server/local/RequestFlags.h"

// What the game's own server does for each request: functions over the player's record. They take the time from
// `TimeUtil`, chance from `RandomExtension` and the rule files from `XMLUtil`, so a test needs nothing else.
namespace game {

// One request on its way through the server.
struct RequestCall {
    const Request& request;
    UserData& player;      // as it is stored; counts once it is saved
    UserData& shownPlayer; // the record that the game shows
    // Phones learn about most events from the far server; here only those start that need no network.
    bool startsAllEvents = true;
    std::function<void(const UserData& player)> save = [](const UserData&) {};
    // A rule or level file by its key; nothing when there is none.
    std::function<std::optional<std::string>(const std::string& file)> readFile = [](const auto&) {
        return std::nullopt;
    };

    void Save() const { save(player); }
};

struct RequestMethod {
    std::string_view name;
    std::string (*execute)(RequestCall& call); // null: only the far server can
    RequestFlags flags;                        // as phones use them
};

// Null for an unknown name.
const RequestMethod* FindRequestMethod(std::string_view name);
const std::vector<RequestMethod>& RequestMethods();

// Runs the method; BAD_REQUEST without one.
std::string Execute(RequestCall& call);

} // namespace game
