#pragma once

#include <cstdint>
#include <string>

namespace game {

// The game's clock runs ahead of the real one by so many seconds; the server is told.
void SetTimeLapse(int64_t seconds);
// Seconds since 1970.
void MoveClockTo(int64_t moment);
// Of milliseconds since 1970, as the clock on the developer's desk shows it.
std::string LocalTimeText(int64_t moment);

} // namespace game
