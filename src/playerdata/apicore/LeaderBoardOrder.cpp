/*
 * Compares leaderboard rows by points and breaks ties in favour of the given player.
 */
#include "playerdata/apicore/LeaderBoardOrder.h"

namespace game {

// Gives -1 when `x` is the player, 1 when `y` is, and 0 when neither or both are.
static int PlayerFirst(int x, int y, int playerId) { return (y == playerId) - (x == playerId); }

int EventLeaderboardComparsion(const UserDataEventLeaderBoard& x, const UserDataEventLeaderBoard& y, int playerId) {
    if (x.counter != y.counter) return x.counter > y.counter ? -1 : 1;
    // Places 2 and 5 give -3, so the better place leads. Without a saved place on both sides this
    // step is skipped.
    if (x.savedPlace > 0 && y.savedPlace > 0 && x.savedPlace != y.savedPlace) return x.savedPlace - y.savedPlace;
    return PlayerFirst(x.id, y.id, playerId);
}

int EventOpponentsComparsion(const UserEventOpponentData& x, const UserEventOpponentData& y, int playerId) {
    if (x.counter != y.counter) return x.counter > y.counter ? -1 : 1;
    return PlayerFirst(x.userId, y.userId, playerId);
}

} // namespace game
