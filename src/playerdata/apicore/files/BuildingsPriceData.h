/*
 * Holds the building prices as a list of locations, each with its own list of prices.
 */
#pragma once

#include <vector>

#include "engine/fields/Values.h"

namespace game {

struct LevelPriceData {
    // Prices carry no id, so only the position tells which one is meant: locations[1].prices[0] is
    // the first price of the second location. Inserting one shifts all that follow.
    std::vector<int> prices;

    template <class V> static void Fields(V& v) { v("prices", &LevelPriceData::prices).Xml("Price"); }
};

// What the buildings of each map location cost ("buildingsPriceData").
struct BuildingsPriceData {
    static constexpr const char* rootName = "BuildingsPrice";
    std::vector<LevelPriceData> locations;

    template <class V> static void Fields(V& v) { v("locations", &BuildingsPriceData::locations).Xml("Location"); }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::LevelPriceData)
DESCRIBED_ELSEWHERE(game::BuildingsPriceData)
