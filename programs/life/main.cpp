// Somebody plays the game for so many days, from the first start on, and keeps a diary.
#include <cstdlib>

#include "../drive/NewPlayer.h"
#include "Diary.h"
#include "Sitting.h"
#include "engine/platform/Arguments.h"
#include "playerdata/apicore/RandomExtension.h"

namespace {

using namespace life;

constexpr const char* Usage = R"(life [DAYS] [-seed N] [-good] [-paying] [-size 720x1280]

Somebody plays the game for so many days, 60 if you don't say, and keeps a diary. In the end it says what was wrong with
the game, and leaves a picture of each fault in the folder where it was started.

  -good     plays well, and not like a beginner
  -paying   spends money in the shop
)";

// With levelsADay at 10 the number of levels is drawn from 5 up to about 15.
void LiveThrough(const Person& person, engine::Random& chance, Calendar& calendar, Books& books, Watch& watch) {
    constexpr int Sittings = 2;
    int levels = chance.Range(person.levelsADay / 2, person.levelsADay * 3 / 2 + 1);
    for (int i = 0; i < Sittings; ++i) {
        calendar.Wait(chance.Range(1, 6));
        Sitting sitting(person, chance, calendar, books, watch);
        // The division drops the remainder, so an odd level falls to the second sitting: 7 levels
        // make 3 and then 4.
        sitting.Play((levels + i) / Sittings);
        if (chance.Value() < 0.05f) sitting.ChangeLanguage();
    }
}

} // namespace

int main(int count, char** words) {
    if (!engine::Program::HelpAskedFor().empty()) return std::puts(Usage), 0;
    const auto arguments = engine::Arguments::OfProgram();
    // Read from the first word alone. For an option such as -good atoi gives 0, which leaves the
    // 60 days.
    int days = count > 1 && std::atoi(words[1]) > 0 ? std::atoi(words[1]) : 60;
    int seed = std::atoi(arguments.GetArg("-seed").value_or("1").c_str());
    Person person;
    if (arguments.Has("-good")) person.skill = game::Player::Skill::Good;
    if (arguments.Has("-paying")) person.moneyAWeek = 10;

    drive::NewPlayer memory;
    // One seed starts both sources of chance, so the same -seed brings the same sequence of draws
    // from each.
    engine::Random chance(static_cast<uint64_t>(seed));
    game::RandomExtension::Seed(static_cast<uint64_t>(seed));
    Calendar calendar;
    Watch watch;
    Books books;
    // The callback holds `watch` by reference; `watch` is declared before `books` and so outlives
    // it.
    books.complain = [&](const std::string& what) { watch.Found(what); };
    PrintHeader();
    while (calendar.Day() <= days) {
        watch.day = calendar.Day();
        books.Turn(calendar.Day());
        LiveThrough(person, chance, calendar, books, watch);
        Print(books.Today());
        // In 8 of 100 cases the sleep is drawn from 2 up, and the days in between are neither
        // played nor printed.
        calendar.Sleep(chance.Value() < 0.08f ? chance.Range(2, 4) : 1);
    }
    PrintWeeks(books.Days());
    return watch.Report() ? 0 : 1;
}
