#include "playerdata/apicore/MetaDataUtils.h"

namespace game {

static constexpr int Step = 3;
static constexpr int Last = 9997;

const std::vector<int>& MetaDataUtils::CheckPoints() {
    static const std::vector<int> points = [] {
        std::vector<int> all;
        for (int point = 1; point <= Last; point += Step) all.push_back(point);
        return all;
    }();
    return points;
}

MetaDataUtils::Around MetaDataUtils::GetCheckPoints(int level) {
    // The last pair of checkpoints is left out, so that there is always a next one.
    if (level < 1 || level >= Last - Step) return {.previous = Last - 2 * Step};
    int current = level - (level - 1) % Step;
    return {current > 1 ? current - Step : 0, current, current + Step, current + 2 * Step};
}

std::vector<int> MetaDataUtils::GetLevelBetweenPoints(int down, int up) {
    std::vector<int> levels;
    for (int level = down + 1; level < up; ++level) levels.push_back(level);
    return levels;
}

} // namespace game
