/*
 * Supplies the game's time from the system clock or from a source set in its place, then moves it
 * by the player's lapse. The calendar helpers work on whole UTC days.
 */
#include "playerdata/apicore/TimeUtil.h"

#include <cstdio>

namespace game {

using namespace std::chrono;

// Built on first use, so it is ready even for code that runs before main.
static std::function<int64_t()>& UtcSource() {
    static std::function<int64_t()> source;
    return source;
}

void TimeUtil::SetUtcSource(std::function<int64_t()> utcNow) { UtcSource() = std::move(utcNow); }

UtcTime TimeUtil::TimeWithoutTimeLapse() {
    if (UtcSource()) return TimeFromMillisecond(UtcSource()());
    return floor<milliseconds>(system_clock::now());
}

int64_t TimeUtil::TimeNow(const UserData& player) {
    int64_t lapse = player.settings ? player.settings->timeLapse : 0;
    // The lapse is kept in seconds: 3600 moves the clock by 3,600,000 ms.
    return TimeToMilliseconds(TimeWithoutTimeLapse()) + lapse * 1000;
}

std::string TimeUtil::TimeToString(UtcTime time) {
    auto day = floor<days>(time);
    year_month_day date(day);
    hh_mm_ss clock(floor<seconds>(time - day));
    char text[48];
    std::snprintf(text, sizeof text, "%04d-%02u-%02uT%02d:%02d:%02d", int(date.year()), unsigned(date.month()),
                  unsigned(date.day()), int(clock.hours().count()), int(clock.minutes().count()),
                  int(clock.seconds().count()));
    return text;
}

int TimeUtil::GetWeekOfYear(UtcTime time) {
    auto day = floor<days>(time);
    sys_days newYear = year_month_day(day).year() / January / 1;
    // Days from Monday to 1 January's weekday, 0 to 6. In 2025 that is a Wednesday, so 2: 5
    // January gives (4 + 2) / 7 + 1 = 1, and Monday the 6th gives (5 + 2) / 7 + 1 = 2.
    auto sinceMonday = weekday(newYear) - Monday;
    return int(((day - newYear) + sinceMonday).count() / 7) + 1;
}

} // namespace game
