/*
 * Keeps a position in a list of places and stores each move on the device.
 */
#include "commerce/ads/PlacementProviders.h"

#include "engine/Platform.h"

namespace game {

RotatingPlacementProvider::RotatingPlacementProvider(std::string label, int repeats, std::vector<std::string> ids)
    : label(std::move(label)), repeats(repeats), ids(std::move(ids)) {
    // The remembered index may lie beyond a list that has become shorter. The list must not be
    // empty, or the range for clamping would be invalid.
    currentIndex = Clamped(engine::Memory().GetInt(this->label));
}

int RotatingPlacementProvider::Clamped(int index) const {
    return std::clamp(index, 0, static_cast<int>(ids.size()) - 1);
}

void RotatingPlacementProvider::MoveTo(int index) {
    currentRepeat = 0;
    currentIndex = Clamped(index);
    engine::Memory().SetInt(label, currentIndex);
}

void RotatingPlacementProvider::HandleLoad() {
    // With 3 repeats at index 2, the third load moves to 1. At index 0 it stays there and counts
    // anew.
    if (++currentRepeat == repeats) MoveTo(currentIndex - 1);
}

} // namespace game
