#pragma once

#include "engine/graphics/Drawable.h"
#include "items/ItemViews.h"

namespace game {

// What is painted on a cell for the whole level: the two ends of a portal, the basket that catches cupcakes. It comes
// and goes with its cell.
class CellMark : public engine::Component {
public:
    void Init(const CellData& cell);
    void Update();

private:
    const CellData* cell = nullptr;
    const ItemViews* views = nullptr;
    float alpha = -1;
};

} // namespace game
