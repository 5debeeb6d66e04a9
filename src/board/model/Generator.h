#pragma once

#include "board/level/GameFieldSaveData.h"

namespace engine {
class Random;
}

namespace game {

// What a generator cell drops: chips in the colours of the level by their weights, or the items of a list of its own.
class Generator {
public:
    struct Item {
        GameItem gameItem = GameItem::ColorChip;
        ItemColor color = ItemColor::None;
    };

    Generator() = default;
    explicit Generator(const AvailableColors& availableColors, CustomGeneratorText list = {})
        : colors(availableColors.colors), list(std::move(list)) {}

    Item CreateItem(engine::Random& random);

    bool fieldGenerated = false;           // the list waits until the level has its first chips
    bool blocked = false;                  // an explosion passes; nothing may fall into it
    float fallingDistanceOnGeneration = 0; // items made in a row start faster and faster

private:
    ItemColor DrawColor(engine::Random& random) const;

    std::vector<AvailableColor> colors;
    CustomGeneratorText list;
    size_t pointer = 0;
};

} // namespace game
