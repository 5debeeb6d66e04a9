#pragma once

#include <cstdint>

#include "engine/Math.h"
#include "engine/graphics/Picture.h"

namespace engine {

// Where a picture lies in the sheet: a layer, and a rectangle of it from 0 to 1 with `min` at the picture's top left.
struct SheetRegion {
    int layer = 0;
    Rect uv;
};

// The one large texture with layers from which everything is drawn: the baked pictures, the letters, pictures that
// came over the network. One texture means that a whole screen can be drawn in one call.
class Sheet {
public:
    static constexpr int Size = 2048;

    virtual ~Sheet() = default;

    // Copies the picture to a free place. Throws std::length_error where it is larger than a layer.
    virtual SheetRegion Add(const Picture& picture) = 0;
    // The place may be given away again.
    virtual void Remove(const SheetRegion& region) = 0;
};

} // namespace engine
