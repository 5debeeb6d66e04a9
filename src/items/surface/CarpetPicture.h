#pragma once

#include "board/views/SpecialViews.h"
#include "items/pictures/ItemPicture.h"

namespace game {

// Moss, which spreads into a cell from the neighbour that it came from.
class CarpetPicture : public ItemPicture, public CarpetView {
public:
    void Spread(Side to) override;
};

} // namespace game
