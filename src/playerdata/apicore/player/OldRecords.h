/*
 * Plain records without logic: old settings, a map of timers and the score range of a level.
 */
#pragma once

#include <cstdint>

#include "engine/fields/Values.h"

// Records of earlier versions that a server may still keep. Nothing converts them.
namespace game {

struct UserSettingsOldFormat {
    std::string lang;
    // Numbers rather than bools, and both start at 1, so a new object has sound and music on.
    int soundEnabled = 1;
    int musicEnabled = 1;

    template <class V> static void Fields(V& v) {
        v("lang", &UserSettingsOldFormat::lang);
        v("soundEnabled", &UserSettingsOldFormat::soundEnabled);
        v("musicEnabled", &UserSettingsOldFormat::musicEnabled);
    }
};

struct UserSleepTimersData {
    std::map<int, int64_t> sleepTimers;

    template <class V> static void Fields(V& v) { v("sleepTimers", &UserSleepTimersData::sleepTimers); }
};

struct LevelHistoryData {
    int id = 0;
    int levelNumber = 0;
    int minScore = 0;
    int maxScore = 0;

    template <class V> static void Fields(V& v) {
        // The names' capitals differ from those in the two records above. They are part of the
        // stored form, so making them alike would stop matching kept records.
        v("Id", &LevelHistoryData::id);
        v("LevelNumber", &LevelHistoryData::levelNumber);
        v("MinScore", &LevelHistoryData::minScore);
        v("MaxScore", &LevelHistoryData::maxScore);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::UserSettingsOldFormat)
DESCRIBED_ELSEWHERE(game::UserSleepTimersData)
DESCRIBED_ELSEWHERE(game::LevelHistoryData)
