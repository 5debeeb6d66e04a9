#pragma once

#include <string>
#include <utility>
#include <vector>

namespace game {

// What the map will show at once, each with the group or folder that it lies in. There is one of each group: of several
// events or offers the one that the player sees first.
struct RequiredAssetsData {
    using Assets = std::vector<std::pair<std::string, std::string>>;

    Assets requiredScenes;
    Assets requiredButtons; // templates
};

struct RequiredAssetsManager {
    // For the player as they are now.
    static RequiredAssetsData GetRequiredAssetsDataPaths();
};

} // namespace game
