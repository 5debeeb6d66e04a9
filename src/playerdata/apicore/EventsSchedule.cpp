/*
 * Works out the windows of weekly events from their weekday, week parity and duration.
 * GetEventEndTime looks back to the latest opening day, and EventAvailable tests whether that
 * window is open now. DaysToStart looks ahead day by day, and FindNearestEventTime takes the
 * smallest result over the schedules of an event.
 */
#include "playerdata/apicore/EventsSchedule.h"

#include <stdexcept>

namespace game {

using namespace std::chrono;

// The cast needs DayOfWeek to count from Sunday as 0, as std::chrono::weekday does.
static weekday ToWeekday(DayOfWeek day) { return weekday(static_cast<unsigned>(day)); }

EventsSchedule::Window EventsSchedule::GetEventEndTime(UtcTime time, const EventSchedule& schedule) {
    auto today = floor<days>(time);
    // Weekday subtraction wraps round to 0 to 6 days: from a Friday to a Tuesday it gives 4.
    auto daysSince = weekday(today) - ToWeekday(schedule.day);
    // At 9:00 on the opening day this lies three hours ahead; EventAvailable then finds the window
    // not yet open.
    UtcTime start = today - daysSince + UtcStartHour;
    return {TimeUtil::TimeToMilliseconds(start), TimeUtil::TimeToMilliseconds(start + hours(schedule.duration))};
}

std::optional<int64_t> EventsSchedule::EventAvailable(const EventData& config, const UserData& player, int64_t now) {
    if (player.gameLevel < config.unlockLevel) return std::nullopt;
    for (const EventSchedule& schedule : config.schedule) {
        Window window = GetEventEndTime(schedule, player);
        bool even = TimeUtil::IsWeekEven(TimeUtil::TimeFromMillisecond(window.start));
        if (window.start < now && now < window.end && even == schedule.evenWeek) return window.end;
    }
    return std::nullopt;
}

int EventsSchedule::DaysToStart(const UserData& player, bool evenWeek, DayOfWeek day) {
    UtcTime now = TimeUtil::TimeNowFormat(player);
    for (int count = 0;; ++count) {
        auto date = floor<days>(now) + days(count);
        UtcTime start = date + UtcStartHour;
        // At 13:00 on an opening day, today's start has passed and the search goes on to a later
        // week.
        if (start > now && weekday(date) == ToWeekday(day) && TimeUtil::IsWeekEven(start) == evenWeek) return count;
    }
}

UtcTime EventsSchedule::FindNearestEventTime(const EventsData& events, std::string_view eventName,
                                             const UserData& player) {
    std::optional<int> nearest;
    for (const EventData& event : events.events) {
        if (event.id != eventName) continue;
        for (const EventSchedule& schedule : event.schedule) {
            int count = DaysToStart(player, schedule.evenWeek, schedule.day);
            // The first count is compared with itself, so it becomes the minimum.
            nearest = std::min(count, nearest.value_or(count));
        }
    }
    if (!nearest) throw std::runtime_error("Not Found Date of start Event " + std::string(eventName));
    return floor<days>(TimeUtil::TimeNowFormat(player)) + days(*nearest) + hours(15);
}

} // namespace game
