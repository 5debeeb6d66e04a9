#include "Bench.h"
#include "FullBoard.h"

namespace {

// Every move that a full board offers.
const bench::Line line("moves", [] {
    bench::Game game;
    game::MoveSearch search(game.field.Data(), game.field.patterns);
    return bench::Time([&] { search.GetExistMoves(); }, 0.05);
});

} // namespace
