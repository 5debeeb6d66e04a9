/*
 * Creates the bot opponents of an event and raises their counters as game time passes. The two
 * fill methods append fresh records, which hold a level and the time of the last update.
 * UpdateBotsState finds each bot's kind again by that level, turns the elapsed time into a number
 * of actions and adds the points of each. IsAllRewardsTaken then judges by the counters. The
 * scores live in the caller's list, so the caller has to keep it between calls.
 */
#include "playerdata/apicore/EventsBotsUtil.h"

#include "engine/fields/Text.h"
#include "playerdata/apicore/EventsUtil.h"
#include "playerdata/apicore/FindRecord.h"
#include "playerdata/apicore/RandomExtension.h"
#include "playerdata/apicore/Report.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/XMLUtil.h"

namespace game {

static const EventBots* FindEventBots(std::string_view eventId) {
    const auto& events = EventsBotsUtil::EventsBotsData().eventsBots;
    return FindRecord(events, eventId, &EventBots::eventID);
}

// An event without bots is reported and gives null, upon which the callers leave the opponents
// untouched. What it does return has at least one bot.
static const EventBots* NeedEventBots(std::string_view eventId) {
    const EventBots* event = FindEventBots(eventId);
    if (event && !event->bots.empty()) return event;
    ReportOnce("No bots for event " + std::string(eventId));
    return nullptr;
}

static UserEventOpponentData NewBot(const UserData& player, int index, int levelHard) {
    // Index 0 becomes -1, so no bot gets the id 0. The numbering starts anew with each fill, so a
    // second fill of the same list would repeat ids.
    return {.userId = -(index + 1), .botLevelHard = levelHard, .botLastUpdateTime = TimeUtil::TimeNow(player)};
}

const game::EventsBotsData& EventsBotsUtil::EventsBotsData() {
    return XMLUtil::LoadXmlData<game::EventsBotsData>("eventsBotsData");
}

bool EventsBotsUtil::HasBotsConfigForEvent(std::string_view eventId) { return FindEventBots(eventId) != nullptr; }

void EventsBotsUtil::FillRandomOpponentsDataBots(const UserData& player, std::vector<UserEventOpponentData>& opponents,
                                                 int count, std::string_view eventId) {
    const EventBots* event = NeedEventBots(eventId);
    if (!event) return;
    std::vector<const Bot*> kinds;
    for (const Bot& bot : event->bots) kinds.push_back(&bot);
    auto drawn = RandomExtension::TakeRandomElements(kinds, count);
    for (int i = 0; i < count; ++i) opponents.push_back(NewBot(player, i, drawn[i]->levelHard));
}

void EventsBotsUtil::FillWeakOpponentsDataBots(const UserData& player, std::vector<UserEventOpponentData>& opponents,
                                               int count, std::string_view eventId) {
    const EventBots* event = NeedEventBots(eventId);
    if (!event) return;
    // Taking the minimum needs a list that isn't empty, which NeedEventBots has made sure of.
    int weakest = std::ranges::min(event->bots, {}, &Bot::levelHard).levelHard;
    for (int i = 0; i < count; ++i) opponents.push_back(NewBot(player, i, weakest));
}

void EventsBotsUtil::UpdateBotsState(const UserData& player, std::vector<UserEventOpponentData>& opponents,
                                     std::string_view eventId, int64_t eventEnd) {
    const EventBots* event = NeedEventBots(eventId);
    if (!event) return;
    // Time after the end of the event earns a bot nothing, however late the update comes.
    int64_t until = std::min(eventEnd, TimeUtil::TimeNow(player));
    for (UserEventOpponentData& opponent : opponents) {
        const Bot* bot = GetBotData(event->bots, opponent.botLevelHard);
        if (!bot) {
            ReportOnce("No bot " + std::to_string(opponent.botLevelHard) + " for event " + std::string(eventId));
            continue;
        }
        // The action time is in seconds and the clock in milliseconds. Widening before the
        // multiplication keeps long action times from overflowing an int.
        int64_t step = int64_t{bot->actionTime} * 1000;
        // This also skips a bot whose last update lies after the limit, so the count below can't
        // be negative.
        if (opponent.botLastUpdateTime + step >= until) continue;
        // With an action time of 60 and 150,000 ms passed, the bot gets 2 actions; its last update
        // moves by 120,000 and 30,000 remain.
        int actions = GetActionCount(opponent.botLastUpdateTime, bot->actionTime, until);
        // What is left of the time counts towards the next action. A bot that has finished only lets it pass.
        opponent.botLastUpdateTime += actions * step;
        // A maxPoints of 0 means no limit. The limit is checked before each action, so the last
        // one may overshoot: from 98 of 100, an action worth 5 leads to 103.
        for (; actions > 0 && (event->maxPoints == 0 || opponent.counter < event->maxPoints); --actions)
            opponent.counter += GetActionResult(GetBotRandomAction(*bot));
    }
}

bool EventsBotsUtil::IsAllRewardsTaken(const std::vector<UserEventOpponentData>& opponents, std::string_view eventId) {
    const EventBots* bots = FindEventBots(eventId);
    const EventData* event = EventsUtil::GetEvent(EventsUtil::EventsData(), eventId);
    if (!bots || !event) return false;
    auto hasFinished = [&](const UserEventOpponentData& bot) {
        // Without a limit no bot ever finishes. The comparison allows for counters that overshot
        // it.
        return bots->maxPoints != 0 && bot.counter >= bots->maxPoints;
    };
    // One finished bot uses up one reward, so three rewards need three finished bots.
    return std::ranges::count_if(opponents, hasFinished) >= std::ssize(event->eventRewards);
}

const Bot* EventsBotsUtil::GetBotData(const std::vector<Bot>& bots, int levelHard) {
    return FindRecord(bots, levelHard, &Bot::levelHard);
}

int EventsBotsUtil::GetActionCount(int64_t lastUpdate, int actionTime, int64_t until) {
    // An action time of 0 would divide by zero, so it yields no actions. The division drops the
    // unfinished part of an action.
    return actionTime <= 0 ? 0 : static_cast<int>((until - lastUpdate) / (int64_t{actionTime} * 1000));
}

const Bot::Action& EventsBotsUtil::GetBotRandomAction(const Bot& bot) {
    // Returned by reference when no action has a probability other than 0, hence static.
    static const Bot::Action rest;
    std::vector<std::pair<float, const Bot::Action*>> choices;
    for (const Bot::Action& action : bot.actions)
        if (action.probability != 0) choices.emplace_back(action.probability, &action);
    return choices.empty() ? rest : *RandomExtension::TakeRandomWithProbability(choices);
}

int EventsBotsUtil::GetActionResult(const Bot::Action& action) {
    if (!action.range) return action.points;
    auto bounds = engine::Split(*action.range, '-');
    int min = 0;
    int max = 0;
    // "3-7" draws between 3 and 7. Text such as "5" or "1-2-3" doesn't split into two parts, so it
    // is reported and the action's fixed points count instead.
    if (bounds.size() == 2 && engine::ParseNumber(bounds[0], min) && engine::ParseNumber(bounds[1], max))
        return RandomExtension::GetRandomInRange(min, max);
    ReportOnce("A bot's range can't be \"" + *action.range + "\"");
    return action.points;
}

} // namespace game
