#pragma once

#include <vector>

#include "playerdata/apicore/player/LeaderBoardRows.h"
#include "playerdata/apicore/player/UserEventData.h"

// Who stands before whom. Each order is negative when `x` comes first, positive when `y` does, 0 when it doesn't
// matter.
namespace game {

// More points first; of equal ones the place that was already won, then the player.
int EventLeaderboardComparsion(const UserDataEventLeaderBoard& x, const UserDataEventLeaderBoard& y, int playerId);
// More points first, then the player.
int EventOpponentsComparsion(const UserEventOpponentData& x, const UserEventOpponentData& y, int playerId);

// Rows that the order doesn't tell apart stay as they are. Three rows can each come before the next in a circle, where
// only some have a saved place, and a library's sort may then run out of its list; this one always ends.
template <class Row, class Order> void SortRows(std::vector<Row>& rows, const Order& order) {
    for (size_t i = 1; i < rows.size(); ++i)
        for (size_t j = i; j > 0 && order(rows[j], rows[j - 1]) < 0; --j) std::swap(rows[j], rows[j - 1]);
}

} // namespace game
