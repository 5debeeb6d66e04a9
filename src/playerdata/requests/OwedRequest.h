#pragma once

#include <optional>

#include "playerdata/requests/Request.h"

// A request that is sent only after a celebration, though the player has earned by now what it brings. Until a server
// has dealt with it, it waits on the disk: if the game is ended meanwhile, the next start sends it.
namespace game::OwedRequest {

// Takes the place of the one before. Its key tells it from all others.
void Keep(const Request& request);
std::optional<Request> Find();
// Changes only memory, so that the debt leaves the disk with the same writing that brings the player what was owed.
void Settle(const std::string& key);

} // namespace game::OwedRequest
