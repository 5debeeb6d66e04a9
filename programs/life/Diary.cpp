/*
 * Prints the books as tables on standard output: a heading and a row for each day, and a summary
 * that folds a list of days into weeks. Column widths stand both in the heading and in the row
 * format of a table, so the two have to be changed together.
 */
#include "Diary.h"

#include <cstdio>
#include <numeric>

namespace life {

using enum game::RewardType;

// An empty map gives an empty string, so a day without income leaves the column blank.
static std::string List(const std::map<std::string, int>& amounts, char sign) {
    std::string line;
    for (const auto& [what, amount] : amounts) line += "  " + what + " " + sign + std::to_string(amount);
    return line;
}

void PrintHeader() {
    std::puts(
        " day  level  won/played  lives   coins  hammer hand saw bow  rocket bomb ball   where coins came from and "
        "went");
}

void Print(const Day& day) {
    const Stock& has = day.stock;
    std::printf("%4d  %5d  %5d/%-4d  %5d  %6d  %6d %4d %3d %3d  %6d %4d %4d  %s%s\n", day.number, day.level,
                day.levelsWon, day.levelsBegun, day.lives, has.at(Gold), has.at(BoosterHammer), has.at(BoosterHand),
                has.at(BoosterVerticalLine), has.at(BoosterHorizontalLine), has.at(StartBonuses1),
                has.at(StartBonuses2), has.at(StartBonuses3), List(day.earned, '+').c_str(),
                List(day.spent, '-').c_str());
    std::fflush(stdout);
}

void PrintWeeks(const std::vector<Day>& days) {
    constexpr int Week = 7;
    std::puts("\nweek  level  won/played  falls   coins  earned   spent  boosters won/used  paid");
    auto sum = [](const auto& amounts) {
        return std::accumulate(amounts.begin(), amounts.end(), 0,
                               [](int all, const auto& each) { return all + each.second; });
    };
    // Days 1 to 7 give week 0, day 8 gives week 1. The days must come in order, since a row ends
    // as soon as the week changes.
    for (size_t i = 0; i < days.size();) {
        int week = (days[i].number - 1) / Week, won = 0, begun = 0, falls = 0, earned = 0, spent = 0, gained = 0,
            used = 0;
        for (; i < days.size() && (days[i].number - 1) / Week == week; ++i) {
            won += days[i].levelsWon;
            begun += days[i].levelsBegun;
            falls += days[i].fallsBack;
            earned += sum(days[i].earned);
            spent += sum(days[i].spent);
            gained += sum(days[i].gained);
            used += sum(days[i].used);
        }
        // The inner loop has taken at least one day, so this exists; level, coins and paid are its
        // values, not sums.
        const Day& last = days[i - 1];
        std::printf("%4d  %5d  %5d/%-4d  %5d  %6d  %6d  %6d  %8d/%-8d  %5.2f\n", week + 1, last.level, won, begun,
                    falls, last.stock.at(Gold), earned, spent, gained, used, last.paid);
    }
    std::puts("");
}

} // namespace life
