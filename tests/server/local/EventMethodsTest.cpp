/*
 * Checks the requests about events: joining a race, its leaderboard and places, the paid steps of
 * a track, and the requests with which developers change times, places and cups. A test sets up
 * what it needs in the player's record or by a request, and reads the outcome from the answer,
 * through Event or from the player. End times are set relative to the fixture's now, which a test
 * moves to let an event run out.
 */
#include "playerdata/apicore/EventsUtil.h"
#include "server/local/ServerFixture.h"

namespace game {

using P = APIPaths;

struct EventMethods : ServerFixture {
    // Gives a copy, so a change has to go back through SetUserEvent. A missing event comes back as
    // a default one, so an expectation can fail without reading an empty optional.
    UserEventData Event(std::string_view id) { return player.GetUserEvent(id).value_or(UserEventData{}); }
    auto Board(const char* id, bool complete = false) {
        return Ask<APIEventLeaderboardDataMessage>(
            {P::GET_EVENT_LEADERBOARD, {{"eventId", id}, {"completeIfNeed", complete}}});
    }
};

TEST_F(EventMethods, JoiningARaceBringsRivals) {
    // players counts the player too: 5 of them would mean 4 rivals with the ids -1 to -4.
    int rivals = EventsUtil::GetEvent(EventsUtil::EventsData(), "PirateRace")->players - 1;
    player.SetUserEvents({{.id = "PirateRace", .endTime = now + day}});
    auto reply = Ask<APIEventActivateMessage>({P::EVENT_ACTIVATION, {{"eventId", "PirateRace"}}});
    EXPECT_EQ(reply.code, 200);
    UserEventData race = Event("PirateRace");
    ASSERT_EQ(std::ssize(race.eventOpponentsData), rivals);
    EXPECT_EQ(race.eventOpponentsData.back().userId, -rivals);
    EXPECT_THAT(race.eventOpponentsData[0].botPlayerData, testing::HasSubstr("FakePlayer_HardLevel_"));

    auto board = Board("PirateRace");
    EXPECT_EQ(std::ssize(board.content), rivals + 1);
    EXPECT_EQ(board.content[0].id, player.id);
    // Now equals the race's endTime, and the board request with complete set closes the race and
    // counts it as lost.
    now += day;
    Board("PirateRace", true);
    EXPECT_EQ(Event("PirateRace").state, EventState::Complete); // while the player was away
    EXPECT_EQ(player.userStat->GetEventsLostStat()["PirateRace"], 1);
    EXPECT_TRUE(Board("AirMail").content.empty());
    onPhone = true;
    EXPECT_EQ(Board("PirateRace").code, 515);
}

TEST_F(EventMethods, WhoReachesTheGoalTakesTheNextPlace) {
    int goal = EventsUtil::GetEvent(EventsUtil::EventsData(), "PirateRace")->targetAmount;
    // The player and opponent 1 stand at the goal and take places 1 and 2, the player first.
    // Opponent 2 is one short and keeps 0.
    std::vector<UserEventOpponentData> opponents = {{.userId = 1, .counter = goal}, {.userId = 2, .counter = goal - 1}};
    player.SetUserEvents({{.id = "PirateRace", .state = EventState::Active, .endTime = now + day}});
    auto race = Event("PirateRace");
    race.eventOpponentsData = opponents;
    race.activeEventCounter = goal;
    player.SetUserEvent(race);
    auto rows = Board("PirateRace").content;
    EXPECT_EQ(rows[0].savedPlace, 1);
    EXPECT_EQ(rows[1].savedPlace, 2);
    EXPECT_EQ(rows[2].savedPlace, 0);
    EXPECT_EQ(Event("PirateRace").savedPlace, 1);
}

TEST_F(EventMethods, AStepOfATrackIsPaidWhenItIsReached) {
    player.SetUserEvents({{.id = "DragonChest", .state = EventState::Active, .endTime = now + day}});
    Request take(P::EVENT_TAKE_REWARD, {{"eventId", "DragonChest"}});
    EXPECT_EQ(Ask(take).code, 511);
    EXPECT_EQ(Event("DragonChest").currentRewardIndex, 0);
    // However much is added, one request pays one step, from index 0 to 1.
    Ask({P::CHEAT_ADD_EVENT_AMOUNT, {{"eventId", "DragonChest"}, {"amount", 10'000}}});
    EXPECT_EQ(Ask(take).code, 200);
    EXPECT_EQ(Event("DragonChest").currentRewardIndex, 1);
}

TEST_F(EventMethods, DevelopersPutThePlayerAtAPlace) {
    UserEventData event{.id = "FunTime", .state = EventState::Active, .endTime = now + day};
    for (int id = -1; id >= -4; --id) event.eventOpponentsData.push_back({.userId = id});
    player.SetUserEvents({event});
    Request::Fields fields = {{"eventId", "FunTime"}, {"place", 2}, {"maxScore", 100}, {"minScore", 0}};
    Ask({P::CHEAT_SET_EVENT_PLACE, fields});
    // Second place in a field of five, the player and four opponents: 76 for the player and 25 for
    // the last opponent, both within 0 to 100.
    EXPECT_EQ(Event("FunTime").activeEventCounter, 76);
    EXPECT_EQ(Event("FunTime").eventOpponentsData[3].counter, 25);
}

TEST_F(EventMethods, DevelopersChangeTimesTheSeasonPassAndCups) {
    // Durations of events count in minutes, fractions included: 1.5 gives 90'000. The season pass
    // below takes its 5000 as it is.
    Ask({P::CHEAT_START_EVENT, {{"eventId", "AirMail"}, {"duration", 1.5}}});
    EXPECT_EQ(Event("AirMail").endTime, now + 90'000);
    Ask({P::CHEAT_START_MONEY_EVENT, {{"eventId", "Any"}, {"duration", 2}}});
    Ask({P::CHEAT_SET_MONEY_EVENT_REWARD_INDEX, {{"eventId", "Any"}, {"rewardIndex", 3}}});
    EXPECT_EQ(player.GetUserMoneyEvent("Any")->endTime, now + 2 * minute);
    EXPECT_EQ(player.GetUserMoneyEvent("Any")->currentRewardIndex, 3);
    Ask({P::CHEAT_START_SEASON_PASS, {{"duration", 5000}}});
    EXPECT_EQ(player.userSeasonPass->endTime, now + 5000);
    Ask({P::CHEAT_SEASON_PASS_TOGGLE_PASS});
    EXPECT_TRUE(player.userSeasonPass->purchased);
    Ask({P::CHEAT_ADD_CUPS, {{"amount", 5}}});
    EXPECT_EQ(player.userCupsData->cupsCount, 5);
    EXPECT_EQ(Ask({P::CHEAT_GET_SERVER_TIME}).ContentText(), std::to_string(now));
}

} // namespace game
