#pragma once

#include <cstdlib>
#include <unistd.h>

#include "engine/storage/Files.h"

namespace drive {

// The game remembers things for its player. This is a new one, who leaves nothing behind.
struct NewPlayer {
    engine::Path folder = std::filesystem::temp_directory_path() / ("mirefold-player-" + std::to_string(getpid()));
    NewPlayer() { setenv("XDG_DATA_HOME", folder.c_str(), 1); }
    ~NewPlayer() { engine::Remove(folder); }
};

} // namespace drive
