/*
 * Moves the player through the days of the bonus and keeps their ready flags as comma-separated
 * text. UpdateDailyRewardTimer marks the current day through SetReadyReward, which reads all
 * flags, changes one and writes them all back.
 */
#include "playerdata/apicore/DailyBonusUtil.h"

#include "engine/fields/Text.h"
#include "playerdata/apicore/TimeUtil.h"

namespace game {

static constexpr int64_t DayLength = 24 * 3'600'000;
static constexpr int LastDay = std::tuple_size_v<DailyBonusUtil::Days> - 1;

DailyBonusUtil::Days DailyBonusUtil::GetReadyRewards(const UserData& player) {
    Days days{};
    const std::string& text = player.dailyBonus->dailyBonusReadyRewards;
    if (text.find('1') == std::string::npos) return days;
    auto parts = engine::Split(text, ',');
    // Bounded by both sizes, so a short text leaves later days at 0 and surplus parts are ignored.
    for (size_t day = 0; day < std::min(parts.size(), days.size()); ++day) engine::ParseNumber(parts[day], days[day]);
    return days;
}

void DailyBonusUtil::SetReadyReward(UserData& player, int day, int value) {
    if (day < 0 || day > LastDay) return;
    Days days = GetReadyRewards(player);
    days[day] = value;
    std::string text;
    // Setting day 2 to 1 in an empty text gives "0,0,1,0,0,0,0".
    for (int flag : days) text += (text.empty() ? "" : ",") + std::to_string(flag);
    player.dailyBonus->dailyBonusReadyRewards = text;
}

void DailyBonusUtil::UpdateDailyRewardTimer(UserData& player, bool force) {
    int64_t now = TimeUtil::TimeNow(player);
    UserDailyBonus& bonus = *player.dailyBonus;
    // The clock has been put back: nobody waits until it is there again.
    bonus.dailyBonusEnterTime = std::min(bonus.dailyBonusEnterTime, now);
    if (now <= bonus.dailyBonusEnterTime + DayLength) return;
    // Marked before the day moves on, or the flag would land on the next day.
    SetReadyReward(player, bonus.dailyBonusCurrentDay, 1);
    // The enter time stays as it is, so later calls reach this point again until one comes with
    // force.
    if (bonus.dailyBonusCurrentDay >= LastDay && !force) return;
    bonus.dailyBonusEnterTime = now;
    bonus.dailyBonusCurrentDay = bonus.dailyBonusCurrentDay >= LastDay ? 0 : bonus.dailyBonusCurrentDay + 1;
}

} // namespace game
