#include "playerdata/apicore/MetaDataUtils.h"

namespace game {

static constexpr int step = 3;
static constexpr int last = 9997;

const std::vector<int>& MetaDataUtils::CheckPoints() {
    static const std::vector<int> points = [] {
        std::vector<int> all;
        for (int point = 1; point <= last; point += step) all.push_back(point);
        return all;
    }();
    return points;
}

MetaDataUtils::Around MetaDataUtils::GetCheckPoints(int level) {
    // The last pair of checkpoints is left out, so that there is always a next one.
    if (level < 1 || level >= last - step) return {.previous = last - 2 * step};
    int current = level - (level - 1) % step;
    return {current > 1 ? current - step : 0, current, current + step, current + 2 * step};
}

std::vector<int> MetaDataUtils::GetLevelBetweenPoints(int down, int up) {
    std::vector<int> levels;
    for (int level = down + 1; level < up; ++level) levels.push_back(level);
    return levels;
}

} // namespace game
