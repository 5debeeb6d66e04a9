#pragma once

#include <string>

namespace game {

// One of the sounds "..._01_snd" to "..._0n_snd": `name` has a {0} for the digit. A name without one is played as it
// is.
void PlayAnySound(std::string name, int count, float delay = 0);

} // namespace game
