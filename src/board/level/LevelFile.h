#pragma once

#include <filesystem>
#include <string>
#include <string_view>

#include "board/level/GameFieldSaveData.h"

namespace game {

// The level as the text of its file. Reading it back gives an equal level.
std::string LevelToXml(const GameFieldSaveData& level);

// Reads a level from the bytes of a file, whatever their encoding, and checks it. `name` is for the error text.
// Throws engine::DataError.
GameFieldSaveData ReadLevel(std::string_view bytes, const std::string& name);

// Levels come from outside the program, so what the board relies on is looked at before it plays one: rows of equal
// length, colours to drop, and nothing that sticks out of its part. Throws engine::DataError naming the place.
void CheckLevel(const GameFieldSaveData& level, const std::string& name);

// Writes the level's file. False where that fails; then the old file is still whole.
bool SaveLevel(const GameFieldSaveData& level, const std::filesystem::path& path);

} // namespace game
