#include "Report.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>

namespace game {

static constexpr float EasyWins = 0.9f;
static constexpr float HardWins = 0.4f;

// Nobody is to lose while the game is still explaining itself.
static constexpr int FirstLevels = 5;
static constexpr float FirstWins = 0.99f;

Report::Report(const LevelRun& run) : run(run) {
    for (const Played& game : run.played)
        if (game.end == Played::End::Won) won.push_back(game);
    std::ranges::sort(won, {}, &Played::moves);
    coinLevel = run.level.levelGoals.IsBonusLevel();
}

int Report::FairMoves() const {
    constexpr int Fewest = 8;
    constexpr int Most = 50;
    if (coinLevel) return run.level.levelGoals.movesCount;
    if (won.empty()) return run.moves;
    bool first = std::atoi(run.name.c_str()) <= FirstLevels;
    float wished = run.level.levelGoals.hard ? HardWins : first ? FirstWins : EasyWins;
    auto winners = static_cast<size_t>(std::lround(wished * static_cast<float>(run.played.size())));
    const Played& last = won[std::clamp(winners, size_t{1}, won.size()) - 1];
    return std::clamp(last.moves, Fewest, Most);
}

int Report::TypicalScore() const {
    constexpr int Step = 50;
    if (won.empty()) return 0;
    std::vector<int> scores;
    for (const Played& game : won) scores.push_back(game.score);
    std::ranges::nth_element(scores, scores.begin() + static_cast<long>(scores.size() / 2));
    return scores[scores.size() / 2] / Step * Step;
}

void Report::PrintHeader() { std::puts("level       kind  moves  won   left  needs quick, mid, slow  ms/game"); }

bool Report::Print(int moves) const {
    auto games = static_cast<float>(std::max<size_t>(run.played.size(), 1));
    auto inTime = std::ranges::count_if(won, [&](const Played& game) { return game.moves <= moves; });
    float left = 0;
    float coins = 0;
    for (const Played& game : won) {
        left += static_cast<float>(std::max(moves - game.moves, 0)) / static_cast<float>(std::max<long>(inTime, 1));
        coins += static_cast<float>(game.coins) / static_cast<float>(won.size());
    }
    const char* kind = coinLevel ? "coin" : run.level.levelGoals.hard ? "hard" : "";
    std::printf("%-11s %-5s %5d %3.0f%% %6.1f  ", run.name.c_str(), kind, moves,
                100 * static_cast<float>(inTime) / games, left);
    if (won.empty())
        std::printf("%-20s", "never won");
    else
        std::printf("%5d %5d %5d   ", won.front().moves, won[won.size() / 2].moves, won.back().moves);
    std::printf("  %6.0f", 1000 * run.seconds / games);
    if (coinLevel) std::printf("  %.0f coins", coins);

    auto count = [&](Played::End end) { return std::ranges::count(run.played, end, &Played::end); };
    if (long stuck = count(Played::End::Stuck)) std::printf("  %ld stuck", stuck);
    if (long endless = count(Played::End::TooLong)) std::printf("  %ld too long", endless);
    for (const Played& game : run.played)
        if (game.end == Played::End::NeverAtRest)
            std::printf("\n    NEVER AT REST: seed %llu", static_cast<unsigned long long>(game.seed));
    if (!run.failure.empty()) std::printf("\n    %s", run.failure.c_str());
    std::puts("");
    std::fflush(stdout);
    return run.failure.empty() && count(Played::End::NeverAtRest) == 0;
}

} // namespace game
