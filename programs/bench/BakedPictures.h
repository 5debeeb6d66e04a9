#pragma once

#include "engine/graphics/SpriteCatalogue.h"

namespace bench {

// The game's own pictures. Stands before the world that draws with them, and so outlives it.
struct BakedPictures {
    BakedPictures() {
        engine::Sprites().Open("build/content/atlas/atlas.json", std::make_shared<engine::PackedSheet>());
    }
    ~BakedPictures() { engine::Sprites().Reset(); }
};

} // namespace bench
