/*
 * Takes timed events through their life on a small XML file of four events and a clock the tests
 * move. The schedule opens a record for the player, joining makes it active, finished levels add
 * points, and reached steps or places pay into the wallet until the record is complete. EventsUtil
 * reads the settings from the file and keeps progress in the player's record, so most tests write
 * a record, make one call and read it back. Bots play the opponents in the last tests; their
 * progress is worked out from elapsed time when asked for.
 */
#include <set>

#include "playerdata/apicore/EventsBotsUtil.h"
#include "playerdata/apicore/EventsSchedule.h"
#include "playerdata/apicore/EventsUtil.h"
#include "playerdata/apicore/RulesFixture.h"

namespace {

using namespace game;
using testing::ElementsAre;

// Wednesday 2025-03-05 is in week 10, an even one.
constexpr const char* eventsXml = R"(<Events>
  <Event Id="PirateRace" Target="LevelComplete" TargetAmount="5" Players="4" CanWorkWithoutInternet="true">
    <Schedule Day="Wednesday" Duration="48" EvenWeek="true"/><ActiveDuration Duration="1000"/>
    <ActivationReward Reward="Gold" Amount="7"/>
    <EventRewards><Reward Amount="100"/></EventRewards><EventRewards><Reward Amount="50"/></EventRewards>
  </Event>
  <Event Id="AirMail" UnlockLevel="10" Target="AirplaneInit" Players="1" AutoGiveRewards="true">
    <Schedule Day="Wednesday" Duration="48" EvenWeek="true"/>
    <EventRewards TargetAmount="10"><Reward Amount="1"/></EventRewards>
    <EventRewards TargetAmount="20"><Reward Amount="2"/></EventRewards>
    <EventRewards TargetAmount="30"><Reward Amount="3"/></EventRewards>
  </Event>
  <Event Id="TreasureLibrary" Target="ColorChipBlue" Players="1">
    <Schedule Day="Wednesday" Duration="48" EvenWeek="true"/><EventRewards TargetAmount="10"/>
  </Event>
  <Event Id="DragonChest" Target="LevelComplete" Players="1" CanWorkWithoutInternet="true">
    <Schedule Day="Monday" Duration="24" EvenWeek="false"/>
    <EventRewards TargetAmount="2"><Reward Amount="5"/></EventRewards><EventRewards TargetAmount="3"/>
  </Event>
</Events>)";

// Level 20 is above the UnlockLevel of 10, so only the tests that lower the level meet that limit.
class Events : public RulesFixture {
protected:
    Events() {
        XMLUtil::AddToCache("eventsData", eventsXml);
        player.gameLevel = 20;
    }

    const EventsData& File() { return EventsUtil::EventsData(); }
    const EventData& Config(const char* id) { return *EventsUtil::GetEvent(File(), id); }
    // Gives a copy, or a default record if there is none, so fetch it again after each call that
    // changes the player.
    UserEventData Record(const char* id) { return player.GetUserEvent(id).value_or(UserEventData{}); }
    // Keeps the order of the records, so the expectations check the order in which events were
    // opened too.
    std::vector<std::string> Open() {
        std::vector<std::string> ids;
        for (const UserEventData& record : player.GetUserEvents())
            if (record.state != EventState::Complete) ids.push_back(record.id);
        return ids;
    }
    // Writes a fresh active record over one with the same id; steps already taken are forgotten.
    void Play(const char* id, int points) {
        player.SetUserEvent(
            {.id = id, .state = EventState::Active, .activeEventCounter = points, .endTime = now + day});
    }
};

TEST_F(Events, WindowsOpenAtNoonOfAMatchingWeek) {
    const EventSchedule wednesday{.day = DayOfWeek::Wednesday, .duration = 1000, .evenWeek = true};
    // A window starts at noon of the latest matching weekday, today included, even if noon is
    // still to come. Tuesday goes back to 26 February, which is in week 9: the parity of the week
    // plays no part in this call, only in EventAvailable.
    std::tuple<const char*, const char*> starts[] = {{"2025-03-05T00:00:00", "2025-03-05T12:00:00"},
                                                     {"2025-03-04T23:00:00", "2025-02-26T12:00:00"},
                                                     {"2025-03-09T23:00:00", "2025-03-05T12:00:00"}};
    for (auto [time, start] : starts) {
        At(time);
        auto window = EventsSchedule::GetEventEndTime(wednesday, player);
        EXPECT_EQ(TimeUtil::TimeToString(window.start), start);
        // 1000 hours are 3,600,000,000 ms, while a 32-bit int ends at 2,147,483,647, so the sum
        // needs 64 bits.
        EXPECT_EQ(window.end - window.start, 1000 * hour) << "more than 24 days";
    }
    At("2025-03-05T12:00:00");
    // Noon itself is still outside the window. One millisecond later the call returns the end, 48
    // hours after the start.
    EXPECT_FALSE(EventsSchedule::EventAvailable(Config("AirMail"), player, now));
    now += 1;
    EXPECT_EQ(EventsSchedule::EventAvailable(Config("AirMail"), player, now), Time("2025-03-07T12:00:00"));
    player.gameLevel = 9;
    EXPECT_FALSE(EventsSchedule::EventAvailable(Config("AirMail"), player, now));
    player.gameLevel = 10;
    now += 7 * day;
    EXPECT_FALSE(EventsSchedule::EventAvailable(Config("AirMail"), player, now)) << "an odd week";
}

TEST_F(Events, DaysToStartCountsToTheNextWindow) {
    struct {
        const char* time;
        bool even;
        DayOfWeek day;
        int days;
    } cases[] = {
        {"2025-03-05T11:00:00", true, DayOfWeek::Wednesday, 0},
        {"2025-03-05T12:00:00", true, DayOfWeek::Wednesday, 14},
        {"2025-03-05T13:00:00", false, DayOfWeek::Wednesday, 7},
        {"2025-03-03T13:00:00", true, DayOfWeek::Wednesday, 2},
        {"2025-03-05T13:00:00", true, DayOfWeek::Sunday, 4},
        {"2025-03-05T13:00:00", true, DayOfWeek::Monday, 12},
    };
    // Before noon today's window still counts as 0 days away; from noon on the next one is meant.
    // For an even week that is 14 days later, for an odd one 7. Monday of week 10 has passed, so
    // the next even Monday is 17 March, 12 days on.
    for (const auto& [time, even, weekday, days] : cases) {
        At(time);
        EXPECT_EQ(EventsSchedule::DaysToStart(player, even, weekday), days) << time;
    }
    At("2025-03-05T13:00:00");
    EXPECT_EQ(TimeUtil::TimeToString(EventsSchedule::FindNearestEventTime(File(), "DragonChest", player)),
              "2025-03-10T15:00:00");
    EXPECT_THROW(EventsSchedule::FindNearestEventTime(File(), "FunTime", player), std::runtime_error);
}

TEST_F(Events, OneEventOfAGroupStartsAtATime) {
    now += 1;
    EventsUtil::UpdateEvents(File(), player, false);
    // Two events can work without internet, but the window of DragonChest belongs to Mondays of
    // odd weeks.
    EXPECT_THAT(Open(), ElementsAre("PirateRace")) << "offline";
    EventsUtil::UpdateEvents(File(), player, true);
    // AirMail and TreasureLibrary share a group and the same window, so only the first of them
    // opens.
    EXPECT_THAT(Open(), ElementsAre("PirateRace", "AirMail"));

    // Completed events: the race comes again at once, AirMail not, but it makes room for the library.
    player.SetUserEvent({.id = "PirateRace", .state = EventState::Complete, .endTime = now + hour});
    // The record is complete while its endTime lies an hour ahead, which keeps AirMail from
    // opening a second time in the same window.
    player.SetUserEvent({.id = "AirMail", .state = EventState::Complete, .endTime = now + hour});
    EventsUtil::UpdateEvents(File(), player, true);
    EXPECT_THAT(Open(), ElementsAre("PirateRace", "TreasureLibrary"));
    EXPECT_EQ(Record("PirateRace").endTime, Time("2025-03-07T12:00:00"));
}

TEST_F(Events, EndWhenNothingIsLeftToClaim) {
    int64_t past = now - 1;
    struct {
        const char* why;
        UserEventData record;
        EventState state;
    } cases[] = {
        {"never joined", {.id = "AirMail", .endTime = past}, EventState::Complete},
        {"a prize waits", {.id = "PirateRace", .state = EventState::Active, .endTime = past}, EventState::Active},
        {"a step waits",
         {.id = "DragonChest", .state = EventState::Active, .activeEventCounter = 2, .endTime = past},
         EventState::Active},
        {"no step reached",
         {.id = "DragonChest", .state = EventState::Active, .activeEventCounter = 1, .endTime = past},
         EventState::Complete},
        {"all steps taken",
         {.id = "DragonChest", .state = EventState::Active, .currentRewardIndex = 2, .endTime = now + 1},
         EventState::Complete},
        {"gone from the file", {.id = "FunTime", .state = EventState::Active, .endTime = past}, EventState::Complete},
    };
    // Time alone does not close an event: an active one stays while a prize can be claimed.
    // DragonChest has its first step at 2 points, so 2 keep it open and 1 does not. With both
    // steps taken it closes even before its end.
    for (const auto& [why, record, state] : cases) {
        player.SetUserEvents({record});
        EventsUtil::CompleteEndedEvents(File(), player);
        EXPECT_EQ(Record(record.id.c_str()).state, state) << why;
    }
    UserEventData gone{.id = "HighSpeedExpress", .state = EventState::Active, .endTime = now + hour};
    EXPECT_FALSE(EventsUtil::UserInteractionNeeded(File(), gone, player)) << "its popup would have nothing to show";
}

TEST_F(Events, JoiningARaceGivesItsTimeAndRewards) {
    player.SetUserEvent({.id = "PirateRace", .endTime = now + hour});
    EventsUtil::ActivateEvent(File(), player, "PirateRace");
    // The second call must change nothing: the gift of 7 is paid once, 3000 + 7 = 3007.
    EventsUtil::ActivateEvent(File(), player, "PirateRace");
    EXPECT_EQ(Record("PirateRace").state, EventState::Active);
    // Joining replaces the hour that was left with the event's own ActiveDuration.
    EXPECT_EQ(Record("PirateRace").endTime, now + 1000 * hour) << "more milliseconds than an int holds";
    EXPECT_EQ(player.wallet->moneyAmount, 3007);
}

TEST_F(Events, ARaceIsOverWhenThePlacesAreTaken) {
    UserEventData race{.id = "PirateRace", .state = EventState::Active, .endTime = now + hour};
    EXPECT_FALSE(EventsUtil::CountAvailable(race, Config("PirateRace"), player)) << "no opponents";
    // The file has two prize places, and a savedPlace of 0 means none. With one place taken the
    // race goes on; with both taken counting stops and the player has to be shown the result.
    race.eventOpponentsData = {{.userId = -1, .savedPlace = 1}, {.userId = -2}};
    EXPECT_TRUE(EventsUtil::CountAvailable(race, Config("PirateRace"), player));
    EXPECT_FALSE(EventsUtil::UserInteractionNeeded(File(), race, player));
    race.eventOpponentsData[1].savedPlace = 2;
    EXPECT_FALSE(EventsUtil::CountAvailable(race, Config("PirateRace"), player));
    EXPECT_TRUE(EventsUtil::UserInteractionNeeded(File(), race, player));
    race.eventOpponentsData[1].savedPlace = 0;
    // The player's own 5 points reach the target, which ends the race just as well.
    race.activeEventCounter = 5;
    EXPECT_FALSE(EventsUtil::CountAvailable(race, Config("PirateRace"), player));
    EXPECT_TRUE(EventsUtil::UserInteractionNeeded(File(), race, player));
}

TEST_F(Events, LevelsCountForActiveEvents) {
    Play("AirMail", 0);
    Play("DragonChest", 4);
    player.SetUserEvent({.id = "PirateRace", .endTime = now + hour});
    std::vector<EventEntitiesData> entities;
    EventsUtil::Counts counts{{EventEntityType::LevelComplete, 3}, {EventEntityType::AirplaneInit, 1}};
    // The last flag decides whether points are written; without it the call only fills entities.
    // With the flag before it set, 3 levels count as 6 and 1 airplane as 2.
    EventsUtil::Count(File(), player, counts, entities, true, false);
    ASSERT_EQ(entities.size(), 2u);
    EXPECT_EQ(entities[1].amount, 6);
    EXPECT_EQ(Record("DragonChest").activeEventCounter, 4) << "only shown";
    EventsUtil::Count(File(), player, counts, entities, true, true);
    EXPECT_EQ(Record("AirMail").activeEventCounter, 2);
    // The steps add up, so the last one ends at 2 + 3 = 5 points. From 4 the gain of 6 is still
    // added in full, giving 10.
    EXPECT_EQ(Record("DragonChest").activeEventCounter, 10) << "what crosses the end counts whole";
    // A player who has not joined the race collects the points in shareCounter instead, and the
    // race is not listed in entities.
    EXPECT_EQ(Record("PirateRace").shareCounter, 6);
    EXPECT_EQ(Record("PirateRace").activeEventCounter, 0);
    EventsUtil::Count(File(), player, counts, entities, false, true);
    EXPECT_EQ(Record("DragonChest").activeEventCounter, 10) << "the last step is reached";
}

TEST_F(Events, TracksPayEveryReachedStep) {
    // Step targets add up to 10, 30 and 60, so 35 points reach two steps. Both are paid in one
    // call, 1 + 2 coins, and the index moves on to 2.
    Play("AirMail", 35);
    std::vector<EventRewardsData> given;
    EventsUtil::AutoGiveRewards(File(), player, given);
    ASSERT_EQ(given.size(), 1u);
    ASSERT_EQ(given[0].rewards.size(), 2u);
    EXPECT_EQ(given[0].rewards[1].rewardIndex, 1);
    EXPECT_EQ(player.wallet->moneyAmount, 3003);
    EXPECT_EQ(Record("AirMail").currentRewardIndex, 2);
    EXPECT_FALSE(EventsUtil::EventRewardTakeAvailable(player, "AirMail", Config("AirMail")));
    // Without an index the question is about the next step, which needs 60 points. Step 1 needs 30
    // and is reached; index 3 lies behind the last step.
    EXPECT_TRUE(EventsUtil::EventRewardTakeAvailable(player, "AirMail", Config("AirMail"), 1));
    EXPECT_FALSE(EventsUtil::EventRewardTakeAvailable(player, "AirMail", Config("AirMail"), 3));
}

TEST_F(Events, BarsStartFromWhatWasThereBefore) {
    struct {
        int points, added, progress, target, step;
    } cases[] = {{35, 10, 15, 20, 1}, {10, 0, 0, 20, 1}, {9, 0, 9, 10, 0}, {75, 5, 40, 30, 2}};
    // Points just added are taken off first, so that the bar can grow from its old state. For 35
    // with 10 added, 25 were there: 10 filled step 0, which leaves 15 of 20 in step 1. The last
    // step may overflow: 75 - 5 - 30 = 40 of 30.
    for (auto [points, added, progress, target, step] : cases) {
        auto bar = EventsUtil::GetCurrentAndTargetPoints({.activeEventCounter = points}, Config("AirMail"), added);
        EXPECT_THAT((std::vector{bar.progress, bar.target, bar.stepIndex}), ElementsAre(progress, target, step));
    }
    // Without steps the old points stand as they are: 3 - 1 = 2.
    EXPECT_EQ(EventsUtil::GetCurrentAndTargetPoints({.activeEventCounter = 3}, EventData{}, 1).progress, 2);
}

TEST_F(Events, TakingAPrizeEndsTheEvent) {
    auto take = [&](const char* id, int place) { return EventsUtil::TakeEventReward(File(), player, id, place); };
    // Three refusals have their own codes: 510 without a record, 511 without an entry in the file,
    // 512 when the event is already complete.
    EXPECT_EQ(take("PirateRace", 1).code, 510);
    Play("FunTime", 0);
    EXPECT_EQ(take("FunTime", 1).code, 511) << "not in the file";
    Play("PirateRace", 0);
    auto reply = take("PirateRace", 2);
    EXPECT_EQ(reply.code, 200);
    EXPECT_THAT(reply.rewards, ElementsAre(RewardData{RewardType::Gold, 50}));
    EXPECT_EQ(reply.userWallet->moneyAmount, 3050);
    EXPECT_EQ(take("PirateRace", 2).code, 512);
    // Places without a prize give no rewards, yet the event still ends. The range check has to
    // cover zero and negative numbers as well.
    for (int place : {0, 10, -5}) {
        Play("PirateRace", 0);
        EXPECT_TRUE(take("PirateRace", place).rewards.empty());
        EXPECT_EQ(Record("PirateRace").state, EventState::Complete);
    }
    Play("DragonChest", 5);
    // 5 points reach both steps, but each call takes one. The event stays active until the second
    // call, whose step completes it even though it has no rewards.
    EXPECT_EQ(take("DragonChest", 0).rewards.size(), 1u);
    EXPECT_EQ(Record("DragonChest").state, EventState::Active);
    take("DragonChest", 0);
    EXPECT_EQ(Record("DragonChest").state, EventState::Complete);
}

TEST_F(Events, LossesAreCountedInARow) {
    // Places 3 and 10 each add one loss. Place 2 then sets the count back to 0, so it holds losses
    // since the last success, not a total.
    for (int place : {3, 10}) EventsUtil::UpdateLossStatistics(player, "PirateRace", place);
    EXPECT_EQ(player.userStat->GetEventsLostStat()["PirateRace"], 2);
    EventsUtil::UpdateLossStatistics(player, "PirateRace", 2);
    EXPECT_EQ(player.userStat->GetEventsLostStat()["PirateRace"], 0);
}

TEST_F(Events, AnUnknownEventLeavesTheOthersAlone) {
    XMLUtil::AddToCache("eventsData", R"(<Events>
      <Event Id="Regatta" Target="LevelComplete"><Schedule Day="Monday" Duration="500" EvenWeek="true"/></Event>
      <Event Id="FunTime" Target="LevelComplete" Players="2"><Schedule Day="Monday" Duration="90" EvenWeek="true"/>
      </Event></Events>)");
    Play("Regatta", 1);
    // A direct question about an event without rules throws, because there is no answer to give.
    EXPECT_THROW(EventsUtil::CountAvailable(Record("Regatta"), Config("Regatta"), player), std::runtime_error);
    EXPECT_THROW(EventsUtil::UserInteractionNeeded(File(), Record("Regatta"), player), std::runtime_error);
    std::vector<EventEntitiesData> entities;
    // The calls that walk through all events skip Regatta and go on, so FunTime still opens. Two
    // rounds leave one report, not one for each level.
    for (int level = 0; level < 2; ++level) {
        EventsUtil::Count(File(), player, {{EventEntityType::LevelComplete, 1}}, entities, false, true);
        EventsUtil::UpdateEvents(File(), player, true);
    }
    EXPECT_THAT(Open(), ElementsAre("Regatta", "FunTime"));
    EXPECT_EQ(Record("Regatta").activeEventCounter, 1);
    EXPECT_THAT(reports, ElementsAre("No rules for event Regatta"));
}

// Adds three kinds of bots to the race: one that scores a point every 60 s, one with no action
// time, and one whose only action has probability 0. Scores end at MaxPoints, 5.
class EventBotsTest : public Events {
protected:
    EventBotsTest() {
        XMLUtil::AddToCache("eventsBotsData", R"(<EventsBotsData><EventBots EventID="PirateRace" MaxPoints="5">
          <Bot LevelHard="3" ActionTime="60"><Action Points="1" Probability="1"/></Bot>
          <Bot LevelHard="1" ActionTime="0"><Action Points="1" Probability="1"/></Bot>
          <Bot LevelHard="2" ActionTime="60"><Action Points="9" Probability="0"/></Bot>
        </EventBots></EventsBotsData>)");
    }
    std::vector<UserEventOpponentData> bots;
};

TEST_F(EventBotsTest, ActAsOftenAsTheirTimeAllows) {
    bots = {{.botLevelHard = 3, .botLastUpdateTime = now - 150'000}, {.botLevelHard = 8}, {.botLevelHard = 1}};
    int64_t end = now + day;
    auto pointsAfter = [&](int64_t wait) {
        now += wait;
        EventsBotsUtil::UpdateBotsState(player, bots, "PirateRace", end);
        return bots[0].counter;
    };
    // 150 s hold two actions of 60 s, and the 30 s left over are kept. That makes 55 s after the
    // next 25, too few, and 90 s after another 35, enough for the third.
    EXPECT_EQ(pointsAfter(0), 2);
    EXPECT_EQ(pointsAfter(25'000), 2) << "55 s since its last action";
    EXPECT_EQ(pointsAfter(35'000), 3);
    // Only time up to the end of the event counts. The 30 s kept and the last minute give one
    // action, although a whole day goes by.
    end = now + minute + 1;
    EXPECT_EQ(pointsAfter(day), 4) << "the event was over long ago";
    // The day now counts in full, but the score stops at 5. The update time still moves on, so a
    // finished bot saves up no old time.
    end = now;
    EXPECT_EQ(pointsAfter(0), 5) << "home";
    EXPECT_GT(bots[0].botLastUpdateTime, now - minute) << "its time went on";
    // An action time of 0 means no actions at all, and the unknown kind 8 is reported once over
    // all calls.
    EXPECT_EQ(bots[2].counter, 0);
    EXPECT_THAT(reports, ElementsAre("No bot 8 for event PirateRace"));
}

TEST_F(EventBotsTest, JoinByChanceOrWeak) {
    EventsBotsUtil::FillRandomOpponentsDataBots(player, bots, 4, "PirateRace");
    ASSERT_EQ(bots.size(), 4u);
    std::vector<int> kinds;
    for (int i = 0; i < 3; ++i) kinds.push_back(bots[i].botLevelHard);
    // The first three bots are drawn without repeating a kind, so each kind appears once in some
    // order; only the fourth has to repeat one.
    EXPECT_THAT(kinds, testing::UnorderedElementsAre(1, 2, 3));
    // Bots get negative ids by position, the fourth being -4.
    EXPECT_EQ(bots[3].userId, -4);
    bots.clear();
    EventsBotsUtil::FillWeakOpponentsDataBots(player, bots, 2, "PirateRace");
    EXPECT_EQ(bots[1].botLevelHard, 1);
    // No bots are defined for this event, so the list keeps its two entries.
    EventsBotsUtil::FillRandomOpponentsDataBots(player, bots, 2, "FunTime");
    EXPECT_EQ(bots.size(), 2u);
}

TEST_F(EventBotsTest, TakeEveryPrizePlace) {
    bots = {{.counter = 5}, {.counter = 4}, {.counter = 0}};
    EXPECT_FALSE(EventsBotsUtil::IsAllRewardsTaken(bots, "PirateRace"));
    // A bot holds a prize place once it has at least 5 points. The race has two such places, so
    // the second bot to get there takes the last one.
    bots[1].counter = 6;
    EXPECT_TRUE(EventsBotsUtil::IsAllRewardsTaken(bots, "PirateRace"));
}

TEST_F(EventBotsTest, ARangeLeavesOutItsUpperEnd) {
    std::set<int> results;
    // 300 draws over five values make it all but impossible to miss one, so the exact set can be
    // expected.
    for (int i = 0; i < 300; ++i) results.insert(EventsBotsUtil::GetActionResult({.points = 1, .range = "5-10"}));
    EXPECT_THAT(results, ElementsAre(5, 6, 7, 8, 9));
    // A range that cannot be read is reported, and the plain points are used instead.
    EXPECT_EQ(EventsBotsUtil::GetActionResult({.points = 1, .range = "5..10"}), 1);
    EXPECT_EQ(reports.size(), 1u);
    // If no action is drawn, an empty one worth 0 points comes back.
    EXPECT_EQ(EventsBotsUtil::GetBotRandomAction({.levelHard = 2, .actions = {{.points = 9}}}).points, 0);
}

} // namespace
