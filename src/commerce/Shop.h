#pragma once

#include "engine/World.h"

namespace game {

// Opens the shop when the game starts, and tells the folders below where to buy. It stands in the first scene.
class Shop : public engine::Component {
public:
    void Awake();
};

} // namespace game
