#pragma once

#include "engine/Platform.h"
#include "foundation/BuildConfiguration.h"
#include "playerdata/requests/Request.h"
#include "server/client/AccountPort.h"

// How a request looks when it leaves the device.
namespace game {

// The door of the server that the player comes in by: the first part of every address.
std::string GetApiPath(PlatformMode platform, const PlayerAccount& account);

// Says who is asking, with the request's own fields.
void FillPostData(Request& request, const PlayerAccount& account, const BuildConfiguration& build,
                  const engine::Device& device);

// What is empty stays at home.
std::vector<engine::HttpPart> FillRequestData(const Request& request);

} // namespace game
