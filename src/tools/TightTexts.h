#pragma once

#include <set>
#include <string>

#include "engine/World.h"

namespace game {

// Which of the texts that are seen now find no room in their places, in whatever language: "PlayLabel in DE: Spielen".
// Their letters may shrink a little for it. Numbers count as one digit longer than they are.
std::set<std::string> FindTightTexts(engine::World& world);

} // namespace game
