#pragma once

#include <array>
#include <vector>

#include "board/model/GameItem.h"

namespace game {

// What the three packs of start bonuses show on their buttons, and by how many degrees each picture leans.
class StartBonusesService {
public:
    static std::vector<GameItem> GetStartBonuses(int index) {
        switch (index) {
            case 0:
                return {GameItem::LineHorizontal, GameItem::LineVertical};
            case 1:
                return {GameItem::BigBomb, GameItem::Bomb};
            case 2:
                return {GameItem::MegaBomb};
            default:
                return {};
        }
    }
    static std::array<float, 2> GetStartBonusesRotation(int index) {
        switch (index) {
            case 0:
                return {-23, 16};
            case 1:
                return {-46, 57};
            default:
                return {0, 0};
        }
    }
};

} // namespace game
