#pragma once

#include <vector>

namespace game {

// The checkpoints of the map: every third level from 1 up to 9997. A player who runs out of lives falls back to the
// last one reached.
class MetaDataUtils {
public:
    // The checkpoints around one level: `current` is at or below it, `target` above. 0 where there is none.
    struct Around {
        int previous = 0;
        int current = 0;
        int target = 0;
        int next = 0;
    };

    static const std::vector<int>& CheckPoints();
    static Around GetCheckPoints(int level);
    static int GetPreviousCheckPoint(int level) { return GetCheckPoints(level).previous; }
    static int GetCurrentCheckPoint(int level) { return GetCheckPoints(level).current; }
    static int GetTargetCheckPoint(int level) { return GetCheckPoints(level).target; }
    static int GetNextCheckPoint(int level) { return GetCheckPoints(level).next; }

    // The levels strictly between two checkpoints.
    static std::vector<int> GetLevelBetweenPoints(int down, int up);
};

} // namespace game
