/*
 * Checks what starting and winning a level does to the player: coins, lives, start bonuses, the
 * winning streak, events and spins. Win reports a completed level with fixed counts and extra
 * fields, and most setups choose gameLevel by hand first, since a win moves the player on. Two
 * flags of the fixture, onPhone and forDevelopers, switch what the server counts or accepts.
 */
#include "playerdata/apicore/LevelsUtils.h"
#include "server/local/ServerFixture.h"

namespace game {

using P = APIPaths;

struct LevelMethods : ServerFixture {
    APILevelCompleteMessage Win(Request::Fields more = {}) {
        more.emplace_back("event_entities", R"({"LevelComplete":1,"AirplaneInit":3})");
        return Ask<APILevelCompleteMessage>({P::LEVEL_COMPLETE, std::move(more)});
    }
    static int HardLevel() {
        const auto& moves = LevelsUtils::MovesData().moves;
        // Finds the first level whose hard is 1. The data must hold such a level, because the
        // result is dereferenced.
        return std::stoi(std::ranges::find(moves, 1, &MoveData::hard)->levelId);
    }
};

TEST_F(LevelMethods, AWonLevelPaysByItsKind) {
    EXPECT_EQ(Win().rewards, std::vector({RewardData{RewardType::Gold, 20}}));
    player.gameLevel = HardLevel();
    EXPECT_EQ(Win().rewards[0].rewardAmount, 40);
    // The win above has moved the player on, so the hard level is set again. A given bonus_amount
    // replaces the extra 20 of a hard level: 0 leaves 20, and 35 makes 55, for 3135 coins in all.
    player.gameLevel = HardLevel();
    EXPECT_EQ(Win({{"bonus_amount", 0}}).rewards[0].rewardAmount, 20);
    EXPECT_EQ(Win({{"bonus_amount", 35}}).wallet->moneyAmount, 3000 + 20 + 40 + 20 + 55);
}

TEST_F(LevelMethods, AStartTakesWhatAWinGivesBack) {
    player.gameLevel = 15;
    player.boosters->winStack = 2;
    auto started = Ask<APIStartLevelMessage>(
        {P::LEVEL_START, {{"startBonuses1", true}, {"startBonuses2", false}, {"startBonuses3", true}}});
    EXPECT_EQ(started.boosters->startBonuses1Amount, 2);
    EXPECT_EQ(started.boosters->startBonuses2Amount, 3);
    // The start puts the streak of 2 aside and takes a life; the win brings the life back and
    // carries the streak on to 3.
    EXPECT_EQ(started.boosters->lastWinStack, 2);
    EXPECT_EQ(started.boosters->winStack, 0);
    EXPECT_EQ(player.userMetaGameData->lives, 2);
    auto won = Win();
    EXPECT_EQ(won.userBoosters->winStack, 3);
    EXPECT_EQ(won.gameLevel, 16);
    EXPECT_EQ(player.userMetaGameData->lives, 3);

    player.gameLevel = 14; // too early for a streak
    Win();
    EXPECT_EQ(player.boosters->winStack, 0);
    player.gameLevel = 6;
    Win({{"stack_bonus_override_by_cheat", true}});
    EXPECT_EQ(player.boosters->winStack, 1);
    forDevelopers = false; // players can't ask for that
    Win({{"stack_bonus_override_by_cheat", true}});
    EXPECT_EQ(player.boosters->winStack, 0);
    // From level 6 the two wins led to 8, and one step down is 7.
    EXPECT_EQ(Ask<APILevelDowngradeMessage>({P::LEVEL_DOWNGRADE}).gameLevel, 7);
}

TEST_F(LevelMethods, TheLastLevelIsWonAgainUntilNewOnesCome) {
    int last = static_cast<int>(LevelsUtils::MovesData().moves.size());
    player.gameLevel = last;
    // The number goes one past the last level and stays there, while the level to run remains the
    // last.
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(Win().gameLevel, last + 1);
        EXPECT_EQ(UserDataUtil::GetLevelIdToRun(player), std::to_string(last));
    }
}

TEST_F(LevelMethods, WinningJoinsTheCompetitionForWonLevelsOnce) {
    player.gameLevel = 50;
    player.SetUserEvents({{.id = "TreasureOfTheDeep", .endTime = now + day}});
    // With the multiplier running, the one LevelComplete of the win counts as 2.
    player.boosters->endlessMultiplierX2 = now + minute;
    EXPECT_TRUE(Win().x2WasActive);
    auto event = player.GetUserEvent("TreasureOfTheDeep");
    EXPECT_EQ(event->state, EventState::Active);
    EXPECT_EQ(event->activeEventCounter, 2);
    EXPECT_EQ(event->eventOpponentsData.size(), 9u);
    // Read after the first win, so the second must add just its level's pay: 20, or 40 if level 51
    // is hard. Coins paid for joining again would show here.
    int coins = player.wallet->moneyAmount;
    Win();
    EXPECT_EQ(player.wallet->moneyAmount,
              coins + 20 + (LevelsUtils::LevelIsHard("51", LevelsUtils::MovesData()) ? 20 : 0));
}

TEST_F(LevelMethods, SpinsThatALevelBringsReachThePlayer) {
    player.gameLevel = 30;
    player.SetUserEvents({{.id = "AirMail", .state = EventState::Active, .endTime = now + day}});
    // Sends its own counts because Win reports 3 airplanes; 100 of them pay eight steps at once.
    auto won = Ask<APILevelCompleteMessage>({P::LEVEL_COMPLETE, {{"event_entities", R"({"AirplaneInit":100})"}}});
    ASSERT_EQ(won.eventRewards.size(), 1u);
    EXPECT_EQ(won.eventRewards[0].rewards.size(), 8u);
    ASSERT_TRUE(won.userFortuneWheel);
    EXPECT_GT(won.userFortuneWheel->spinsAmount, 0);
}

TEST_F(LevelMethods, PhonesCountVisitsAndLeaveSomeEventsToTheFarServer) {
    player.gameLevel = 90;
    onPhone = true;
    for (int i = 0; i < 2; ++i) Ask({P::LOGIN});
    EXPECT_EQ(player.userStat->sessionsAmount, 2);
    // Puts a single event into the cached data, so that the counts 0 on the phone and 1 elsewhere
    // are exact.
    XMLUtil::AddToCache("eventsData", R"(<Events><Event Id="AirMail"><Schedule Day="Thursday" Duration="72"/>
        <Schedule Day="Thursday" Duration="72" EvenWeek="true"/></Event></Events>)");
    Ask({P::EVENTS_UPDATE});
    EXPECT_TRUE(player.GetUserEvents().empty());
    onPhone = false;
    Ask({P::LOGIN});
    EXPECT_EQ(player.GetUserEvents().size(), 1u);
    EXPECT_EQ(player.userStat->sessionsAmount, 2);
}

TEST_F(LevelMethods, ARequestThatMakesNoSenseChangesNothing) {
    player.gameLevel = 3;
    EXPECT_EQ(Ask({P::LEVEL_COMPLETE, {{"event_entities", "{"}}}).code, 505);
    EXPECT_EQ(Ask({P::UPDATE_USER_SETTINGS}).code, 505);
    EXPECT_EQ(Ask({P::BUY_LIVES}).code, 505);
    EXPECT_EQ(Ask({"no such request"}).code, 505);
    EXPECT_EQ(player.gameLevel, 3);
    // The refused update came without settings and must not have cleared the old ones.
    EXPECT_TRUE(player.settings);
}

} // namespace game
