#pragma once

#include "tools/editor/model/EditorLevel.h"

namespace game {

// The level as its file has it. Each part becomes the smallest rectangle around its cells, and the parts count from 0.
GameFieldSaveData ToSaveData(const EditorLevel& level);

// Throws engine::DataError for a level that has no room on the grid; `name` is for its text.
EditorLevel FromSaveData(const GameFieldSaveData& saved, const std::string& name);

} // namespace game
