#pragma once

#include <functional>
#include <optional>

#include "playerdata/apicore/player/UserData.h"
#include "playerdata/requests/Request.h"
#include "server/local/RequestFlags.h"

// What the game's own server does for each request: functions over the player's record. They take the time from
// `TimeUtil`, chance from `RandomExtension` and the rule files from `XMLUtil`, so a test needs nothing else.
namespace game {

// One request on its way through the server.
struct RequestCall {
    const Request& request;
    UserData& player; // as it is stored; a change counts once it is saved
    // Phones share the work with the far server: what needs a network starts there.
    bool onPhone = false;
    // Whether what only developers may ask for counts.
    bool forDevelopers = false;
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

const std::vector<RequestMethod>& RequestMethods();
// Null for an unknown name.
const RequestMethod* FindRequestMethod(std::string_view name);

// The reply as JSON text. BAD_REQUEST for a name without a method, and for a request that a method can't understand.
std::string Execute(RequestCall& call);

} // namespace game
