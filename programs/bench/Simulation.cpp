#include "Bench.h"
#include "FullBoard.h"

namespace {

using namespace game;

void PlayAMove(GameField& field) {
    auto moves = MoveSearch(field.Data(), field.patterns).GetExistMoves();
    if (moves.empty()) return;
    const Move& move = moves[moves.size() / 2];
    if (!move.replacingCell) return field.swaps.TapBonus(*move.originCell);
    bool vertical = move.replacingCell->x == move.originCell->x;
    int way = move.replacingCell->x + move.replacingCell->y - move.originCell->x - move.originCell->y;
    field.swaps.SwipeCell(*move.originCell, vertical ? way > 0 ? SwipeDirection::SWIPE_DOWN : SwipeDirection::SWIPE_UP
                                            : way > 0 ? SwipeDirection::SWIPE_RIGHT
                                                      : SwipeDirection::SWIPE_LEFT);
}

// A thousand seconds of play, a move every second, in one second of the machine: so one of them in a millisecond.
const bench::Line line("simulation", [] {
    bench::Game game;
    game.world.Run(std::chrono::seconds(1));
    return bench::Time(
        [&] {
            PlayAMove(game.field);
            game.world.Run(std::chrono::seconds(1));
        },
        1);
});

} // namespace
