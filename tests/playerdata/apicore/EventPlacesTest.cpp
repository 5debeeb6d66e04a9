/*
 * Checks who wins an event and how its table is sorted. A race is decided by reaching the target
 * while a prize place is free, a competition by the player's rank once its time is over.
 * TakeAvailable picks the rule by the event id and throws for an id without one. The sort order
 * favours the player in a tie as well.
 */
#include <gtest/gtest.h>

#include "playerdata/apicore/EventsUtil.h"
#include "playerdata/apicore/LeaderBoardOrder.h"
#include "playerdata/apicore/TimeUtil.h"

namespace {

using namespace game;

TEST(EventPlaces, ARaceIsWonWhileAPlaceIsFree) {
    // Three reward entries mean three prize places. Two opponents with a place leave one free; the
    // third takes the last.
    EventData race{.id = "PirateRace", .targetAmount = 10, .eventRewards = std::vector<EventRewards>(3)};
    UserEventData record{.id = "PirateRace", .state = EventState::Active, .activeEventCounter = 10};
    UserData player;
    EXPECT_FALSE(EventsUtil::TakeAvailable(record, race, player)); // nobody to race against
    for (int place = 1; place <= 3; ++place) {
        record.eventOpponentsData.push_back({.userId = -place, .savedPlace = place});
        EXPECT_EQ(EventsUtil::TakeAvailable(record, race, player), place < 3);
    }
    record.eventOpponentsData.pop_back();
    // A place is free again, but 9 points miss the target of 10.
    record.activeEventCounter = 9;
    EXPECT_FALSE(EventsUtil::TakeAvailable(record, race, player));
}

TEST(EventPlaces, ACompetitionIsDecidedAtItsEndAndTiesGoToThePlayer) {
    EventData competition{.id = "FunTime", .eventRewards = std::vector<EventRewards>(1)};
    UserData player;
    player.id = 7;
    UserEventData record{.id = "FunTime", .activeEventCounter = 5, .endTime = TimeUtil::TimeNow(player) + 1000};
    // There is one prize. At 5 to 5 the player is ahead and wins; at 6 to 5 the opponent has it.
    record.eventOpponentsData = {{.userId = -1, .counter = 5}, {.userId = -2, .counter = 3}};
    EXPECT_FALSE(EventsUtil::TakeAvailable(record, competition, player));
    record.endTime = 1;
    EXPECT_TRUE(EventsUtil::TakeAvailable(record, competition, player));
    record.eventOpponentsData[0].counter = 6;
    EXPECT_FALSE(EventsUtil::TakeAvailable(record, competition, player));
    competition.id = "Picnic";
    EXPECT_THROW(EventsUtil::TakeAvailable(record, competition, player), std::runtime_error);
}

TEST(EventPlaces, SavedPlacesCountOnlyBetweenTwoThatHaveOne) {
    std::vector<UserDataEventLeaderBoard> rows(4);
    rows[0] = {.id = 1, .counter = 5, .savedPlace = 2};
    rows[1] = {.id = 7, .counter = 5};
    rows[2] = {.id = 2, .counter = 5, .savedPlace = 1};
    rows[3] = {.id = 3, .counter = 9};
    // Row 3 leads with 9 points. Among the rows with 5, the player, id 7, has no saved place and
    // goes first as the player; the other two follow their saved places 1 and 2.
    SortRows(rows, [](const auto& x, const auto& y) { return EventLeaderboardComparsion(x, y, 7); });
    std::vector<int> ids;
    for (const auto& row : rows) ids.push_back(row.id);
    EXPECT_EQ(ids, (std::vector<int>{3, 7, 2, 1}));
}

} // namespace
