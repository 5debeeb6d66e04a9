#pragma once

#include <chrono>
#include <functional>
#include <string>

#include "playerdata/apicore/player/UserData.h"

// The one clock of the rules: real UTC time moved by the player's time lapse, with which developers walk an account
// through days and weeks. Calendar questions are answered in UTC; the device's time zone never enters.
//
// A time stamp is milliseconds since 1970. A `UtcTime` is the same moment for std::chrono's calendar.
namespace game {

using UtcTime = std::chrono::sys_time<std::chrono::milliseconds>;

class TimeUtil {
public:
    static int64_t TimeNow(const UserData& player);
    static UtcTime TimeNowFormat(const UserData& player) { return TimeFromMillisecond(TimeNow(player)); }
    static UtcTime TimeWithoutTimeLapse();
    static std::string TimeNowString(const UserData& player) { return TimeToString(TimeNow(player)); }

    // 2025-03-05T12:00:00
    static std::string TimeToString(UtcTime time);
    static std::string TimeToString(int64_t time) { return TimeToString(TimeFromMillisecond(time)); }

    static UtcTime TimeFromMillisecond(int64_t time) { return UtcTime(std::chrono::milliseconds(time)); }
    static int64_t TimeToMilliseconds(UtcTime time) { return time.time_since_epoch().count(); }
    static int64_t TotalSeconds(UtcTime time) { return TimeToMilliseconds(time) / 1000; }
    static int64_t UnixTimeToTimeToMilliseconds(int64_t seconds) { return seconds * 1000; }

    // Weeks start on Monday; week 1 is the one that holds 1 January, so the count starts anew inside a week.
    static int GetWeekOfYear(UtcTime time);
    static bool IsWeekEven(UtcTime time) { return GetWeekOfYear(time) % 2 == 0; }

    // Replaces the real clock (milliseconds since 1970, UTC); an empty function brings it back.
    static void SetUtcSource(std::function<int64_t()> utcNow);
};

} // namespace game
