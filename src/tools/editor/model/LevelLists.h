#pragma once

#include "tools/editor/model/EditorLevel.h"

// The lists beside the board: the colours of the level, and the numbered entries that pieces on the board follow. Where
// an entry changes its number or goes, so do the pieces.
namespace game {

// --- colours
// A colour without weight leaves the level with all its chips, and everything that asked for it.
void SetColorWeight(EditorLevel& level, ItemColor color, int weight);

// --- entries: `kind` is the piece that follows them
constexpr size_t MaxPatterns = 4; // more can only come from a file

// With all that a new entry has. Nothing where the list is full.
void AddEntry(EditorLevel& level, GameItem kind);
void RemoveEntry(EditorLevel& level, GameItem kind, size_t place);
// How many the list has; plaids too.
size_t EntryCount(const LevelSheet& level, GameItem kind);

// In the pattern or out of it; only colours of the level.
void TogglePatternColor(EditorLevel& level, size_t pattern, ItemColor color);

} // namespace game
