#pragma once

#include "engine/Platform.h"
#include "playerdata/apicore/player/UserData.h"

namespace game {

// The boosters and start bonuses as the screens see them: how many there are, from which level on they may be used.
// Counts may fall below 0 here for a moment; the server's answer puts them right.
class BoosterStock {
public:
    BoosterStock(UserData& userData, engine::Platform& platform) : userData(userData), platform(platform) {}

    // --- used inside a level
    int GetBoosterAmount(BoosterType type) const;
    void GiveBooster(BoosterType type, int count);
    static int GetBoosterUnlockLevel(BoosterType type);
    bool BoosterUnlocked(BoosterType type) const;

    // --- chosen before a level: bonus 0, 1 or 2
    int GetStartBonusesAmount(int index) const;
    void AddStartBonusesAmount(int index, int amount);
    int64_t GetStartBoosterEndlessTimeEnd(int index) const;
    bool StartBonusIsEndless(int index) const;
    static int GetStartBonusesUnlockLevel(int index);
    bool StartBonusesUnlocked(int index) const;

    // Developers open everything at once.
    bool BoostersForceUnlocked() const;
    void SetBoostersForceUnlocked(bool unlocked);

private:
    UserData& userData;
    engine::Platform& platform;
};

} // namespace game
