#pragma once

#include <string>

#include "playerdata/requests/Request.h"

namespace game {

// Tells the server which slot of which offer a product was bought from. Only the logged in player's offers say it.
void NameOfferSlot(Request& buyOfferSlot, const std::string& productId);

} // namespace game
