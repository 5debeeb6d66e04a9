#pragma once

#include "items/surface/TileRenderer.h"

namespace game {

class ItemPicture;

// Keeps a tile joined with its neighbours, which come, go and fall. A second one for thick paving shows only where the
// paving still has two lives.
class SurfaceTile : public engine::Component {
public:
    int lives = 1;

    // It grows out of the neighbour on the other side, or with no direction from its middle.
    void Grow(engine::Vec2 direction);

    void Start();
    void Update();

    template <class V> static void Fields(V& v) { v("lives", &SurfaceTile::lives); }

private:
    const ItemPicture* picture = nullptr;
    TileRenderer* tile = nullptr;
};

} // namespace game
