/*
 * Answers questions about boosters and start bonuses straight from the player's data and changes
 * the counts in place. Lookups give a pointer into that data, or null for a type or index without
 * an entry; null reads as 0 and makes a change do nothing. Both unlock checks compare the player's
 * level with a constant, unless a flag in the device's preferences opens everything.
 */
#include "playerdata/BoosterStock.h"

#include "engine/platform/Log.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/api/GameConstants.h"

namespace game {

static constexpr const char* ForceUnlockedKey = "BoosterForceUnlocked";

int BoosterStock::GetBoosterAmount(BoosterType type) const {
    const int* amount = userData.boosters->AmountOf(type);
    return amount ? *amount : 0;
}

void BoosterStock::GiveBooster(BoosterType type, int count) {
    if (type == BoosterType::None) engine::Log("Can't add Booster None type");
    // None is only logged above, not turned away; whether a count changes depends on the lookup
    // alone. A negative count takes boosters away, and nothing stops at 0.
    if (int* amount = userData.boosters->AmountOf(type)) *amount += count;
}

int BoosterStock::GetBoosterUnlockLevel(BoosterType type) {
    switch (type) {
        case BoosterType::Hammer:
            return GameConstants::hummerUnlockLevel;
        case BoosterType::Hand:
            return GameConstants::handUnlockLevel;
        case BoosterType::HorizontalLine:
            return GameConstants::horizontalLineUnlockLevel;
        case BoosterType::VerticalLine:
            return GameConstants::verticalLineUnlockLevel;
        default:
            // A type without a level of its own counts as unlocked from level 0.
            return 0;
    }
}

bool BoosterStock::BoosterUnlocked(BoosterType type) const {
    // Reaching the level is enough; it need not be passed.
    return BoostersForceUnlocked() || userData.gameLevel >= GetBoosterUnlockLevel(type);
}

int BoosterStock::GetStartBonusesAmount(int index) const {
    const int* amount = userData.boosters->StartBonusAmount(index);
    return amount ? *amount : 0;
}

void BoosterStock::AddStartBonusesAmount(int index, int amount) {
    if (int* count = userData.boosters->StartBonusAmount(index)) *count += amount;
}

int64_t BoosterStock::GetStartBoosterEndlessTimeEnd(int index) const {
    const int64_t* end = userData.boosters->EndlessTimeEnd(index);
    return end ? *end : 0;
}

bool BoosterStock::StartBonusIsEndless(int index) const {
    // At the very second of the end it is over. An index without an entry has the end 0, which is
    // long past.
    return GetStartBoosterEndlessTimeEnd(index) > TimeUtil::TimeNow(userData);
}

int BoosterStock::GetStartBonusesUnlockLevel(int index) {
    constexpr int levels[] = {GameConstants::startBonuses1UnlockLevel, GameConstants::startBonuses2UnlockLevel,
                              GameConstants::startBonuses3UnlockLevel};
    // An index outside 0 to 2 gives 0, so such a bonus would count as unlocked.
    return index >= 0 && index < 3 ? levels[index] : 0;
}

bool BoosterStock::StartBonusesUnlocked(int index) const {
    return BoostersForceUnlocked() || userData.gameLevel >= GetStartBonusesUnlockLevel(index);
}

// Only the presence of the key counts, not its value. That is why switching off deletes it: a
// stored 0 would still unlock.
bool BoosterStock::BoostersForceUnlocked() const { return platform.preferences->Has(ForceUnlockedKey); }

void BoosterStock::SetBoostersForceUnlocked(bool unlocked) {
    if (unlocked)
        platform.preferences->SetInt(ForceUnlockedKey, 1);
    else
        platform.preferences->Delete(ForceUnlockedKey);
}

} // namespace game
