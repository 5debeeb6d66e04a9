#pragma once

#include "board/model/GameItem.h"

namespace game {

// A kind of piece that the level collects.
struct Goal {
    GameItem gameItem = GameItem::None;
    ItemColor itemColor = ItemColor::None;
    bool operator==(const Goal&) const = default;
};

} // namespace game
