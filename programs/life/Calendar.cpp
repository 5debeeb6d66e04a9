/*
 * Keeps the life's time in seconds and gives it to the game's UTC source in milliseconds; the
 * clock of an open game is added on top until Close folds it in.
 */
#include "Calendar.h"

#include <chrono>

#include "playerdata/apicore/TimeUtil.h"

namespace life {

using namespace std::chrono;

static constexpr sys_days FirstDay = 2026y / March / 2; // a Monday
static constexpr double Morning = 8 * 3600;

Calendar::Calendar() : now(static_cast<double>(sys_seconds(FirstDay).time_since_epoch().count()) + Morning) {
    game::TimeUtil::SetUtcSource([this] { return static_cast<int64_t>(Now() * 1000); });
}

Calendar::~Calendar() { game::TimeUtil::SetUtcSource({}); }

void Calendar::Close() {
    // Taken before the pointer is dropped, or the time spent in the game would be lost.
    now = Now();
    open = nullptr;
}

static sys_days DateOf(double time) { return floor<days>(sys_seconds(seconds(static_cast<int64_t>(time)))); }

int Calendar::Day() const { return static_cast<int>((DateOf(Now()) - FirstDay).count()) + 1; }

void Calendar::Sleep(int nights) {
    sys_seconds morning = DateOf(now) + days(nights);
    now = static_cast<double>(morning.time_since_epoch().count()) + Morning;
}

} // namespace life
