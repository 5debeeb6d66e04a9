#pragma once

#include "foundation/base/ConfigAssets.h"

namespace game {

// The scenes that hold the screens of the interface.
class ScenesLoadResources : public ResourcesManager<ScenesLoadResources> {
public:
    std::vector<std::string> scenesNames;
    std::vector<std::string> debugScenesNames; // only in a developer's build

    template <class V> static void Fields(V& v) {
        v("scenesNames", &ScenesLoadResources::scenesNames);
        v("debugScenesNames", &ScenesLoadResources::debugScenesNames);
    }
};

} // namespace game
