#pragma once

namespace game {

class UserDataManager;

// Lets the shell's switches, sliders and labels work on the player's record.
void ShowPlayerToShell(UserDataManager& manager);

} // namespace game
