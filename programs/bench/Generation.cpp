#include "Bench.h"
#include "FullBoard.h"

namespace {

// A level from its record to a board in play.
const bench::Line line("generation", [] {
    bench::Game game;
    return bench::Time([&] { game.Build(); }, 2);
});

} // namespace
