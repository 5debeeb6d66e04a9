#pragma once

#include <functional>
#include <string>

namespace game {

// Leads straight into a level, whatever the player has reached. The board is there at once.
void EnterLevel(int level, std::function<void()> ready, std::function<void(const std::string& reason)> failed);

} // namespace game
