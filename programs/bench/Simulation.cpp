#include "Bench.h"
#include "FullBoard.h"

namespace {

void PlayAMove(game::GameField& field) {
    auto moves = game::MoveSearch(field.Data(), field.patterns).GetExistMoves();
    if (!moves.empty()) field.swaps.Play(moves[moves.size() / 2]);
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
