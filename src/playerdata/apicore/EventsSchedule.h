#pragma once

#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/files/EventsData.h"

namespace game {

// When the live events run. Their windows open at 12:00 UTC on a weekday, in even or in odd weeks. Whether a week
// counts as even is decided by the day on which the window opens.
class EventsSchedule {
public:
    static constexpr std::chrono::hours UtcStartHour{12};

    struct Window {
        int64_t start = 0;
        int64_t end = 0;
    };
    // The window that opens on the latest such weekday up to the day of `time`.
    static Window GetEventEndTime(UtcTime time, const EventSchedule& schedule);
    static Window GetEventEndTime(const EventSchedule& schedule, const UserData& player) {
        return GetEventEndTime(TimeUtil::TimeNowFormat(player), schedule);
    }

    // The end of the window that is open at `now`, if there is one and the player's level is high enough.
    static std::optional<int64_t> EventAvailable(const EventData& config, const UserData& player, int64_t now);

    // Days until the next window of this weekday opens; 0 while today's is still to open.
    static int DaysToStart(const UserData& player, bool evenWeek, DayOfWeek day);
    // 15:00 on the day the event starts next. Throws for an event without a schedule.
    static UtcTime FindNearestEventTime(const EventsData& events, std::string_view eventName, const UserData& player);
};

} // namespace game
