#pragma once

#include "engine/graphics/Drawable.h"
#include "items/config/TileTable.h"

namespace game {

// Draws one cell of a surface that flows together with its neighbours: moss, paving, jelly, soil, the trail of a snail.
class TileRenderer : public engine::Drawable {
public:
    float wobble = 0; // how much of the jelly's trembling it follows

    void SetCode(const NeighbourCode& code);

    void Draw(engine::Batch& batch) override;
    engine::Rect WorldBounds() const override;

    template <class V> static void Fields(V& v) {
        Drawable::Fields(v);
        v("tiles", &TileRenderer::tiles);
        v("wobble", &TileRenderer::wobble);
    }

private:
    std::string tiles; // the folder of its pictures
    NeighbourCode shown;
    TileTable::Quarters quarters;
};

} // namespace game
