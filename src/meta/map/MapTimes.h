#pragma once

namespace game::MapTimes {

// When things happen after the clouds have parted, in seconds. The way grows first, then the hero flies while the tree
// and the land sink.
constexpr float beforeWay = 1;
constexpr float way = 1;
constexpr float beforeScroll = 2;
constexpr float scroll = 2;
// The hero is still in the air then, but nobody has to wait for it.
constexpr float heroIsDone = 1.5f;

} // namespace game::MapTimes
