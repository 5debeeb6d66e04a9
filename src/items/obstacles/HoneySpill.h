#pragma once

#include <string>

#include "board/model/CellData.h"

namespace game {

class ItemViews;

// A barrel bursts in its cell and throws honey over the neighbours with a 1 in `code`: up, right, down, left. Returns
// the seconds until the honey lies there.
float ShowHoneySpill(ItemViews& views, const CellData& cell, const std::string& code);

} // namespace game
