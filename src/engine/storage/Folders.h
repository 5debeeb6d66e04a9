#pragma once

#include "engine/platform/Arguments.h"
#include "engine/storage/Files.h"

namespace engine {

// Where the program's files live. Tests set the members; players and developers use the options
// -contentFolder, -dataFolder and -persistentFolder.
struct Folders {
    Path shipped;    // content that came with the game, beside the program
    Path persistent; // what the game keeps for this player
    Path data;       // the game's own data on a desktop: rule files and text tables that developers edit

    static Folders Find(const Arguments& arguments);
};

} // namespace engine
