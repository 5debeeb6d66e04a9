/*
 * Registers the sheets with the engine and finds the map location that a level falls into.
 */
#include "foundation/registries/Registries.h"

#include <stdexcept>

namespace game {

static const engine::Register<BankResources, ChestsResources, EventResources, MetaBackgroundsResources,
                              ScenesLoadResources>
    known;

const MetaBackgroundData& MetaBackgroundsResources::GetBackGroundDataByLevel(int currentLevel) const {
    static const MetaBackgroundData theOnlyOne{.backgroundViewNumber = 1};
    if (metaBackgroundData.empty()) return theOnlyOne;
    for (const auto& location : metaBackgroundData) {
        bool reached = location.startFromLevel <= currentLevel;
        // Both ends count, and the first match in the list wins: a location from 5 to 9 serves
        // levels 5 and 9.
        if (reached && (location.completeOnLevel >= currentLevel || location.completeOnLevel == 0)) return location;
    }
    throw std::invalid_argument("Can't find background for level " + std::to_string(currentLevel));
}

} // namespace game
