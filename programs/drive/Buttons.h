#pragma once

#include "Driver.h"
#include "engine/ui/widgets/Button.h"

namespace drive {

// Those that can be used, but for the one to the level editor, which would write levels anywhere. Some may lie under
// something else.
std::vector<engine::Button*> ButtonsInSight(Driver& driver);
// Presses it in the middle. It doesn't answer while something lies above it.
bool Answers(Driver& driver, engine::Button& button);

} // namespace drive
