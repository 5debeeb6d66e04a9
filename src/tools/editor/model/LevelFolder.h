#pragma once

#include "engine/storage/Files.h"

// How the editor finds its way among level files by their names.
namespace game {

// "Lvl_0012" of any path to "Lvl_0012.xml", whichever way its slashes lean.
std::string LevelIdOf(const engine::Path& path);
// The digits at the end of the name; 0 for a name without.
int LevelNumberOf(const engine::Path& path);
// The file in the same folder whose number is higher or lower by `step`, or the next one by name where the name has no
// number. The path itself where there is none.
engine::Path NeighbourLevel(const engine::Path& path, int step);

} // namespace game
