#pragma once

#include "board/LevelContext.h"

namespace game {

// What the pictures of a board need of the screen around it: where collected things fly to, and someone to tell when
// the board is all there.
//
// The level controller implements it. A board takes the nearest component above it that is one; without it collected
// things fly off the top of the board.
class LevelScreen {
public:
    virtual ~LevelScreen() = default;

    // A place in the world. False where nothing counts this kind.
    virtual bool GetGoalPosition(GameItem, ItemColor, engine::Vec2& /*position*/) const { return false; }
    // From the moment the last cell is opaque until the board begins to fade out.
    virtual void SetFieldAppearanceComplete(bool /*complete*/) {}
    // A collected coin flies to the purse from a place in the world.
    virtual void CollectCoin(engine::Vec2 /*from*/) {}
};

} // namespace game
