/*
 * Times the rules that run when a level is won, on a record that four weeks of play have filled.
 * Measure loads the rule files into XMLUtil's cache, sets a clock of its own and lets WinLevel and
 * JoinEvents take turns for 28 days; after that WinLevel alone is timed. Clock and cache are
 * static, so both are reset at the end for the lines that follow.
 */
#include <fstream>
#include <sstream>
#include <stdexcept>

#include "Bench.h"
#include "playerdata/apicore/EventsBotsUtil.h"
#include "playerdata/apicore/EventsUtil.h"
#include "playerdata/apicore/MoneyEventsUtil.h"
#include "playerdata/apicore/OffersUtil.h"
#include "playerdata/apicore/SeasonPassUtil.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/XMLUtil.h"

using namespace game;

// Everything the rules do when a level is won, for a player who has joined whatever ran in the last four weeks, with
// the game's own rule files.

namespace {

void LoadRuleFiles() {
    for (std::string key :
         {"bankData", "eventsData", "eventsBotsData", "moneyEventsData", "offersData", "seasonPassData"}) {
        std::ifstream file("content/rules/" + key + ".xml");
        if (!file) throw std::runtime_error("bench has to run in the project's folder");
        std::ostringstream text;
        text << file.rdbuf();
        XMLUtil::AddToCache(key, text.str());
    }
}

void WinLevel(UserData& player) {
    // Static, so that only the first call pays for building it.
    static const EventsUtil::Counts counts{{EventEntityType::LevelComplete, 1},
                                           {EventEntityType::BonusInit, 6},
                                           {EventEntityType::ColorChipRed, 30},
                                           {EventEntityType::AirplaneInit, 3}};
    const auto& events = EventsUtil::EventsData();
    std::vector<EventEntitiesData> entities;
    std::vector<EventRewardsData> rewards;
    // Count comes first because the `entities` it is given go on to the magic sticks below.
    EventsUtil::Count(events, player, counts, entities, false, true);
    EventsUtil::UpdateEvents(events, player, true);
    EventsUtil::AutoGiveRewards(events, player, rewards);
    MoneyEventsUtil::UpdateMoneyEvents(MoneyEventsUtil::EventsData(), player);
    SeasonPassUtil::AddMagicSticksOnLevelComplete(player, entities, false);
    SeasonPassUtil::UpdateSeasonPass(player);
    SeasonPassUtil::MagicSticksToGold(SeasonPassUtil::SeasonPassData(), player);
    OffersUtil::UpdateOffersData(player);
}

void JoinEvents(UserData& player) {
    const auto& events = EventsUtil::EventsData();
    for (const UserEventData& waiting : player.GetUserEvents()) {
        if (waiting.state != EventState::Available) continue;
        EventsUtil::ActivateEvent(events, player, waiting.id);
        // The player is one of `players`: an event for 5 needs 4 opponents, an event for 1 needs
        // none and is done once activated.
        int opponents = EventsUtil::GetEvent(events, waiting.id)->players - 1;
        if (opponents == 0) continue;
        // A copy, taken after ActivateEvent so that it holds what that changed; SetUserEvent puts
        // it back with the opponents.
        UserEventData joined = *player.GetUserEvent(waiting.id);
        EventsBotsUtil::FillRandomOpponentsDataBots(player, joined.eventOpponentsData, opponents, joined.id);
        player.SetUserEvent(joined);
    }
}

bench::Result Measure() {
    LoadRuleFiles();
    constexpr int64_t Day = 86'400'000;
    int64_t now = 1'741'176'000'000;
    // Holds `now` by reference, so the loop's `now += Day` moves the clock of the rules.
    TimeUtil::SetUtcSource([&] { return now; });
    UserData player;
    player.gameLevel = 50;
    player.userSeasonPass.emplace().tutorialWatched = true;
    for (int i = 0; i < 28; ++i, now += Day) {
        WinLevel(player);
        JoinEvents(player);
    }
    // The clock stands still here, a day after the last JoinEvents. Time's uncounted first call
    // takes the change of day.
    bench::Result result = bench::Time([&] { WinLevel(player); }, 0.05);
    // Must happen before `now` goes out of scope, as the source refers to it.
    TimeUtil::SetUtcSource({});
    XMLUtil::ClearCache();
    return result;
}

const bench::Line line("rules", Measure);

} // namespace
