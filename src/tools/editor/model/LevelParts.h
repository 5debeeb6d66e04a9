#pragma once

#include "tools/editor/model/EditorLevel.h"

// The board parts of a level, which are played one after the other from the top. All that belongs to a part moves
// along.
namespace game {

// A part of the usual size, with chips of any colour and generators along its top. Nothing where the grid has no room
// for one more.
void AddPart(EditorLevel& level, bool above);
// A part takes the place of the one after it, the last one that of the one before it.
void SwapPart(EditorLevel& level, int part);
// What a designer begins with: one such part and all colours.
EditorLevel NewLevel();

} // namespace game
