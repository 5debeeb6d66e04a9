/*
 * Answers who the player is up against: the table of an event, and the rival shown for a level.
 * The table request moves the bots on, turns opponents into rows, hands out prize places on the
 * way and saves the result. The level requests only put together a name, avatars and a gold mark
 * from fixed lists, so they change nothing and don't save.
 */
#include <algorithm>
#include <array>

#include "playerdata/apicore/EventsBotsUtil.h"
#include "playerdata/apicore/EventsUtil.h"
#include "playerdata/apicore/LevelsUtils.h"
#include "playerdata/apicore/RandomExtension.h"
#include "server/local/methods/Methods.h"

namespace game::methods {

// --- The leaderboard of an event, as the bots have left it by now

using Row = UserDataEventLeaderBoard;

// Prize places that no opponent holds, in rising order, counted from 1. The player's own place is
// not left out, and Finish relies on that. With 3 rewards and an opponent on place 1 the result is
// 2, 3.
static std::vector<int> FreePlaces(const UserEventData& record, const EventData& event) {
    std::vector<int> places;
    for (int place = 1; place <= std::ssize(event.eventRewards); ++place)
        if (std::ranges::find(record.eventOpponentsData, place, &UserEventOpponentData::savedPlace) ==
            record.eventOpponentsData.end())
            places.push_back(place);
    return places;
}

// A bot with a level keeps its looks as JSON in its own record, and only the counter is put in
// fresh. Other opponents get a name made from their id.
static Row RowOf(const UserEventOpponentData& opponent) {
    if (opponent.botLevelHard != 0) {
        Row row = engine::ReadJson<Row>(opponent.botPlayerData, "BotPlayerData");
        row.counter = opponent.counter;
        return row;
    }
    return {.id = opponent.userId,
            .userName = "Test user " + std::to_string(opponent.userId),
            .counter = opponent.counter,
            .savedPlace = opponent.savedPlace};
}

// The opponent has reached the goal and takes the first prize place that is left. A player who has reached it as well
// was there before.
static void Finish(UserEventData& record, const EventData& event, UserEventOpponentData& opponent) {
    std::vector<int> places = FreePlaces(record, event);
    auto next = places.begin();
    // The player's place is still in the list, since FreePlaces looks at opponents only, so it has
    // to be stepped over. With 1, 2, 3 free and a player who has reached the goal, the player gets
    // 1 and the opponent 2. If the player already holds 1, it is kept and the opponent still gets
    // 2. With a single place left the opponent gets none.
    if (next != places.end() && record.activeEventCounter >= event.targetAmount) {
        if (record.savedPlace == 0) record.savedPlace = *next;
        ++next;
    }
    if (next != places.end()) opponent.savedPlace = *next;
}

// The player's row comes first, then the opponents in the order of the record; nothing is sorted
// here. Places are given out in that same order, so of two opponents who reach the goal between
// two requests, the earlier in the list gets the better place.
static std::vector<Row> MakeRows(const UserData& player, UserEventData& record, const EventData& event) {
    std::vector<Row> rows = {{.id = player.id,
                              .userName = player.userName,
                              .goldAvatar = UserDataUtil::HasGoldAvatar(player),
                              .avatarUrl = player.avatarUrl,
                              .counter = record.activeEventCounter}};
    for (UserEventOpponentData& opponent : record.eventOpponentsData) {
        Row& row = rows.emplace_back(RowOf(opponent));
        // Passed over are events without a goal, opponents who already have a place, and those
        // still short of the goal.
        if (event.targetAmount < 1 || opponent.savedPlace != 0 || opponent.counter < event.targetAmount) continue;
        Finish(record, event, opponent);
        // The row was made before Finish ran, so the new place has to be copied into it.
        row.savedPlace = opponent.savedPlace;
    }
    // Finish may have given the player a place during the loop, so this row gets it only now.
    rows.front().savedPlace = record.savedPlace;
    return rows;
}

APIEventLeaderboardDataMessage GetEventLeaderBoard(RequestCall& call) {
    using Reply = APIEventLeaderboardDataMessage;
    if (call.onPhone) return Answer<Reply>(APIMessageCodes::NO_INTERNET_CONNECTION);
    UserData& player = call.player;
    const std::string& eventId = call.request.Text("eventId");
    auto reply = Answer<Reply>();
    // Filled in before the lookups, so that an unknown event still gets an answer with the
    // player's events.
    reply.userEvents = player.userEvents;
    auto record = player.GetUserEvent(eventId);
    const EventData* event = EventsUtil::GetEvent(EventsUtil::EventsData(), eventId);
    if (!record || !event) return reply;

    bool hasBots = EventsBotsUtil::HasBotsConfigForEvent(eventId);
    // Must come before MakeRows, which reads the opponents' counters and compares them with the
    // goal.
    if (hasBots) EventsBotsUtil::UpdateBotsState(player, record->eventOpponentsData, eventId, record->endTime);
    reply.content = MakeRows(player, *record, *event);
    // The event is lost for the player when the bots hold all rewards and the player has no place.
    // MakeRows has to run first, because it can still give the player one.
    if (call.request.Bool("completeIfNeed") && record->savedPlace == 0 && record->state != EventState::Complete &&
        hasBots && EventsBotsUtil::IsAllRewardsTaken(record->eventOpponentsData, eventId)) {
        record->state = EventState::Complete;
        // The loss is counted as the place right behind the last prize: with 3 rewards it is 4.
        EventsUtil::UpdateLossStatistics(player, eventId, static_cast<int>(event->eventRewards.size()) + 1);
    }
    // Puts the changed record back before saving; the reply then takes the events once more, as
    // its first copy is out of date.
    player.SetUserEvent(*record);
    call.Save();
    reply.userEvents = player.userEvents;
    return reply;
}

// --- The rival inside a level

struct Preset {
    const char* avatar;
    const char* name;
};

constexpr std::array sparringPartners = {
    Preset{"avatars/1", "Lena"},  Preset{"avatars/2", "Bruno"}, Preset{"avatars/3", "Mia"},
    Preset{"avatars/4", "Oscar"}, Preset{"avatars/5", "Nora"},
};

constexpr Preset usersPresets[] = {
    {"avatars/6", "Alice"},   {"avatars/7", "Max"},     {"avatars/8", "Sofia"},   {"avatars/9", "Leo"},
    {"avatars/10", "Emma"},   {"avatars/11", "Felix"},  {"avatars/12", "Clara"},  {"avatars/13", "Hugo"},
    {"avatars/14", "Ivy"},    {"avatars/15", "Theo"},   {"avatars/16", "Luna"},   {"avatars/17", "Adam"},
    {"avatars/18", "Zoe"},    {"avatars/19", "Victor"}, {"avatars/20", "Anna"},   {"avatars/21", "Jonas"},
    {"avatars/22", "Olivia"}, {"avatars/23", "Simon"},  {"avatars/24", "Hannah"}, {"avatars/25", "Peter"},
};

// Below level 25 a rival is never gold; from there on about 30 draws in 100 are.
static bool IsGold(const UserData& player) {
    constexpr int FromLevel = 25;
    constexpr int Percent = 30;
    return player.gameLevel >= FromLevel && RandomExtension::GetRandomInRange(0, 100) < Percent;
}

APILoadCompetitionDataMessage LoadCompetitionData(RequestCall& call) {
    APICompetitionData rival;
    // They take turns from level to level, the first one is found.
    std::array partners = sparringPartners;
    // Level 7 gives 7 % 5 = 2, so Mia comes first, followed by Oscar, Nora, Lena and Bruno. The
    // list is a copy because rotating changes it.
    std::ranges::rotate(partners, partners.begin() + call.player.gameLevel % std::ssize(partners));
    for (const Preset& preset : partners) rival.opponentsAvatars.emplace_back(preset.avatar);
    rival.opponentName = partners.front().name;
    rival.opponentTargetScore =
        LevelsUtils::GetLevelScores(UserDataUtil::GetLevelIdToRun(call.player), LevelsUtils::MovesData());
    rival.opponentGold = IsGold(call.player);
    auto reply = Answer<APILoadCompetitionDataMessage>();
    reply.competitionData = rival;
    return reply;
}

APILoadCompetitionDataMessage LoadCompetitionUser(RequestCall& call) {
    constexpr int Draws = 5;
    APICompetitionData rival;
    for (int i = 0; i < Draws; ++i) {
        // The upper bound must stay excluded from the draw, as it is the size of the array. Draws
        // are independent, so an avatar can come up twice.
        const Preset& preset = usersPresets[RandomExtension::GetRandomInRange(0, std::size(usersPresets))];
        // The name belongs to the first avatar, so both must come from the same draw.
        if (i == 0) rival.opponentName = preset.name;
        rival.opponentsAvatars.emplace_back(preset.avatar);
    }
    rival.opponentGold = IsGold(call.player);
    auto reply = Answer<APILoadCompetitionDataMessage>();
    reply.competitionData = rival;
    return reply;
}

} // namespace game::methods
