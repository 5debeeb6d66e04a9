#pragma once

#include "playerdata/apicore/files/ChestsData.h"

namespace game {

class ChestUtils {
public:
    // Null for a chest that the file doesn't know.
    static const ChestData* GetChest(std::string_view id);
};

} // namespace game
