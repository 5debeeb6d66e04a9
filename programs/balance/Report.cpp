/*
 * Sums up the games of one level and prints them as a line of the table. The constructor sorts the
 * won games of both kinds of player by their moves, and the rest reads from these lists: since the
 * games were played without a limit, counting those that took few enough moves tells how many
 * would win with any given limit. Print ends with the failures and returns whether the level
 * passed.
 */
#include "Report.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

namespace game {

// WinsOf reads the member run, which is set by then because the class declares it before the two
// Wins. It is a reference, so the LevelRun has to outlive the report.
Report::Report(const LevelRun& run, const Wished& wished)
    : run(run),
      goodPlayer(WinsOf(Player::Skill::Good, wished.goodPlayer)),
      beginner(WinsOf(Player::Skill::Beginner, wished.beginner)),
      coinLevel(run.level.levelGoals.IsBonusLevel()) {}

Report::Wins Report::WinsOf(Player::Skill skill, std::optional<float> wished) const {
    Wins wins{.wished = wished};
    for (const Played& game : run.played) {
        if (game.skill != skill) continue;
        // Lost games count here too, as the parts are parts of all games.
        ++wins.games;
        if (game.end == Played::End::Won) wins.won.push_back(game);
    }
    std::ranges::sort(wins.won, {}, &Played::moves);
    return wins;
}

// With 0.65 wished and 20 games, 13 should win, so the 13th quickest win sets the moves, held
// between 8 and 50. If fewer were won, the slowest win sets them.
int Report::FairMoves() const {
    constexpr int Fewest = 8;
    constexpr int Most = 50;
    const std::vector<Played>& won = goodPlayer.won;
    if (coinLevel || won.empty() || !goodPlayer.wished) return run.moves;
    auto winners = static_cast<size_t>(std::lround(*goodPlayer.wished * static_cast<float>(goodPlayer.games)));
    const Played& last = won[std::clamp(winners, size_t{1}, won.size()) - 1];
    return std::clamp(last.moves, Fewest, Most);
}

int Report::TypicalScore() const {
    constexpr int Step = 50;
    if (goodPlayer.won.empty()) return 0;
    std::vector<int> scores;
    for (const Played& game : goodPlayer.won) scores.push_back(game.score);
    // Puts only the middle score in its place, which is all that is read. It is then rounded down
    // to a step of 50: 1234 becomes 1200.
    std::ranges::nth_element(scores, scores.begin() + static_cast<long>(scores.size() / 2));
    return scores[scores.size() / 2] / Step * Step;
}

// --- the table

void Report::PrintHeader() {
    std::puts("                   good player      beginner         left  needs quick,");
    std::puts("level  kind  moves  won  wished      won  wished     over    mid, slow");
}

float Report::Wins::Part(int moves) const {
    auto inTime = std::ranges::count_if(won, [&](const Played& game) { return game.moves <= moves; });
    // Twelve wins in time out of 20 games give 0.6; without games the divisor is 1 and the part 0.
    return static_cast<float>(inTime) / static_cast<float>(std::max<size_t>(games, 1));
}

// Marks what is far from the plan.
void Report::Wins::Print(int moves) const {
    constexpr float Far = 0.1f;
    float part = Part(moves);
    if (!wished) return (void)std::printf("%4.0f%%     -       ", 100 * part);
    // With 60% wished, more than 70% is marked easy and less than 50% hard.
    const char* mark = part > *wished + Far ? "easy" : part < *wished - Far ? "hard" : "";
    std::printf("%4.0f%%  %3.0f%% %-4s  ", 100 * part, 100 * *wished, mark);
}

bool Report::Print(int moves) const {
    const std::vector<Played>& won = goodPlayer.won;
    const char* kind = coinLevel ? "coin" : run.level.levelGoals.hard ? "hard" : "";
    std::printf("%-6s %-5s %5d", run.name.c_str(), kind, moves);
    goodPlayer.Print(moves);
    beginner.Print(moves);
    if (won.empty()) {
        std::printf("never won");
    } else {
        float left = 0, coins = 0;
        for (const Played& game : won) {
            // Wins that needed more moves than the limit add nothing, and the sum is shared among
            // those within it: with 20 moves and wins at 12, 18 and 25, that is (8 + 2) / 2 = 5.
            left += static_cast<float>(std::max(moves - game.moves, 0));
            coins += static_cast<float>(game.coins) / static_cast<float>(won.size());
        }
        float winners = goodPlayer.Part(moves) * static_cast<float>(goodPlayer.games);
        // The list is sorted, so its front, middle and back are the quick, the middle and the slow
        // win.
        std::printf("%6.1f %5d %4d %4d", left / std::max(winners, 1.f), won.front().moves, won[won.size() / 2].moves,
                    won.back().moves);
        if (coinLevel) std::printf("  %.0f coins", coins);
    }
    bool sound = PrintFailures();
    std::puts("");
    // Brings the line out at once, even where the output is a file or a pipe and would be
    // buffered.
    std::fflush(stdout);
    return sound;
}

// Being stuck or taking too long is only reported. A board that never rests or a worker's failure
// makes the result false.
bool Report::PrintFailures() const {
    auto count = [&](Played::End end) { return std::ranges::count(run.played, end, &Played::end); };
    if (long stuck = count(Played::End::Stuck)) std::printf("  %ld stuck", stuck);
    if (long endless = count(Played::End::TooLong)) std::printf("  %ld too long", endless);
    for (const Played& game : run.played)
        if (game.end == Played::End::NeverAtRest)
            std::printf("\n    NEVER AT REST: seed %llu", static_cast<unsigned long long>(game.seed));
    if (!run.failure.empty()) std::printf("\n    %s", run.failure.c_str());
    return run.failure.empty() && count(Played::End::NeverAtRest) == 0;
}

} // namespace game
