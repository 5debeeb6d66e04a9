/*
 * Tests the live events from the ranking of rivals up to popups, buttons on the map and the
 * counter over the board. Ranking and race state are computed from records made by hand; the rest
 * goes through EventGame and its server. For the map's buttons three things play together: the
 * points in the event's record, the part of them that PendingRewards lists as still flying, and
 * FlightTarget, which reports the landing. A button shows the points without the flying ones and
 * catches up after the landing, handing out the waiting rewards on its way.
 */
#include "events/live/BaseBreakTargetPopup.h"
#include "events/live/BaseCompetitionPopup.h"
#include "events/live/EventCounterText.h"
#include "events/live/EventGame.h"
#include "events/live/EventProgressButtons.h"

namespace {

using namespace game;
using testing::ElementsAre;
using testing::IsEmpty;

// --- who stands where

std::vector<int> PlacesOf(const std::vector<int>& points, const std::vector<int>& won) {
    // The participant at index i has the id -i. Index 0 is the player, whose won place is stored
    // in the event itself, while those of the rivals are stored with the opponents. A won place of
    // 0 means not arrived yet, and the places come back in the order of the input.
    std::vector<UserDataEventLeaderBoard> rows;
    UserEventData event;
    for (int i = 0; i < std::ssize(points); ++i) {
        rows.push_back({.id = -i, .counter = points[i]});
        if (i == 0)
            event.savedPlace = won[0];
        else
            event.eventOpponentsData.push_back({.userId = -i, .savedPlace = won[i]});
    }
    std::vector<int> places;
    for (const Participant& participant : ParticipantsOf(rows, event, 0)) places.push_back(participant.place);
    return places;
}

TEST(Participants, APlaceThatWasWonStaysWhoeverElseArrives) {
    EXPECT_THAT(PlacesOf({5, 7, 3}, {0, 0, 0}), ElementsAre(2, 1, 3));
    // With 12 points each, the rival keeps the first place it has already won, so the player gets
    // the second although listed first.
    EXPECT_THAT(PlacesOf({12, 12, 4}, {0, 1, 0}), ElementsAre(2, 1, 3));
    EXPECT_THAT(PlacesOf({12, 12, 12}, {0, 2, 1}), ElementsAre(3, 2, 1)) << "in whatever order they are listed";
    EXPECT_THAT(PlacesOf({12, 12, 12}, {1, 2, 0}), ElementsAre(1, 2, 3));
    // Place 7 among two becomes place 2. The player is left with the first, even with 9 points
    // against 12.
    EXPECT_THAT(PlacesOf({9, 12}, {0, 7}), ElementsAre(1, 2)) << "a place beyond the list is its last";
}

TEST(Participants, RivalsHaveNamesAndEmptyLanesAreNobody) {
    std::vector<UserDataEventLeaderBoard> rows = {
        {.id = 0}, {.id = -1, .userName = "FakePlayer_HardLevel_2"}, {.id = -2, .userName = "FakePlayer_HardLevel_2"}};
    // Three rows for five lanes: the list is filled up with empty participants, and those must not
    // pass for the player.
    auto players = ParticipantsOf(rows, {.endTime = 1'741'176'000'000}, 0, 5);
    ASSERT_EQ(players.size(), 5u);
    EXPECT_TRUE(players[0].self);
    EXPECT_FALSE(players[4].self);
    // Both rivals arrive under the same placeholder name, so each needs an invented name of its
    // own.
    EXPECT_NE(players[1].row.userName, players[2].row.userName);
    EXPECT_FALSE(players[1].row.userName.starts_with("Fake"));
}

TEST(Race, IsLostWithTheTimeOrTheLastPrize) {
    EventData config{.targetAmount = 100, .eventRewards = {{}, {}, {}}};
    // Each entry of taken is one rival's saved place, with 0 for a rival still on the way.
    auto state = [&](int points, std::vector<int> taken, bool isOver) {
        UserEventData record{.state = EventState::Active, .activeEventCounter = points};
        for (int place : taken) record.eventOpponentsData.push_back({.savedPlace = place});
        return RaceStateOf(record, config, isOver);
    };
    EXPECT_EQ(state(60, {1, 3, 0, 0}, false), RaceState::Running);
    EXPECT_EQ(state(60, {}, false), RaceState::Running) << "nobody can have won yet";
    // Places 1, 3 and 2 are all the prizes there are, so the race is lost while time is left. With
    // only 1 and 3 gone it went on.
    EXPECT_EQ(state(60, {1, 3, 2, 0}, false), RaceState::Lost);
    // One prize or more would still be free, but 60 of 100 points when time runs out is a loss.
    EXPECT_EQ(state(60, {1, 0, 0, 0}, true), RaceState::Lost);
    EXPECT_EQ(state(100, {1, 3, 0, 0}, true), RaceState::Won) << "whoever arrived in time has won";
}

// --- from offered to paid

struct Events : EventGame {};

// Goes through the rules themselves, so an event added there without a screen type, a scene or a
// working button fails here.
TEST_F(Events, EveryEventOfTheRulesHasAPopupThatCanBeJoined) {
    for (const EventData& event : EventsUtil::EventsData().events) {
        SCOPED_TRACE(event.id);
        EventPopup& popup = Open(event.id);
        // Events with automatic activation are joined by being opened and are not asked to show
        // this button.
        if (!event.autoActivation) Press(popup, "PlayButton");
        EXPECT_EQ(stored.GetUserEvent(event.id)->state, EventState::Active);
        Run(1);
        Screens::Instance().CloseAll();
        // Clears the server's events, so the next one is opened on its own.
        stored.userEvents.emplace();
        Run(1);
    }
    // Catches events that do become active but log an error on the way.
    EXPECT_THAT(Errors(), IsEmpty());
}

// In coins, which stand first.
static int PrizeOf(std::string_view event, size_t step) {
    return EventsUtil::GetEvent(EventsUtil::EventsData(), event)->eventRewards[step].rewards.front().rewardAmount;
}

TEST_F(Events, AContestPaysItsPrizeOnceEvenIfTheAnswerGetsLost) {
    EventPopup& popup = Open("FunTime");
    Press(popup, "PlayButton");
    // Enough points to come first, so the prize at index 0 is due.
    Collect("FunTime", 100'000);
    time += 25 * hour; // while the popup is open
    Run(1);
    const int before = Coins();
    // The server pays and saves, then the answer turns into an error. The coins are there although
    // the popup was told of a failure.
    lost = APIPaths::EVENT_TAKE_REWARD;
    Press(popup, "TakeButton");
    const int paid = Coins();
    EXPECT_EQ(paid, before + PrizeOf("FunTime", 0));
    lost.clear();
    EXPECT_EQ(popup.Record()->state, EventState::Complete) << "the popup has learnt what happened";
    Screens::Instance().CloseAll();
    Run(1);
    Show("FunTime");
    // Without the button there is no way to ask for the prize a second time.
    EXPECT_FALSE(popup.Owner().FindBelow("TakeButton")->IsActive());
    EXPECT_EQ(Coins(), paid);
}

TEST_F(Events, ARacePaysThePlaceOfWhoArrivedAndNothingToTheOthers) {
    // 12 points reach the goal, 11 are one short. Who arrives takes the prize in the lane itself
    // while the event still runs; who doesn't gets the other button once time is up.
    for (bool arrives : {true, false}) {
        EventPopup& popup = Open("PirateRace");
        Press(popup, "PlayButton");
        Collect("PirateRace", arrives ? 12 : 11);
        if (!arrives) time += 25 * hour;
        // Collect and the clock change only data, so the open popup has to be told to look again.
        popup.UpdatePopupState();
        Run(3);
        const int before = Coins();
        Press(popup, arrives ? "LaneTakeButton" : "TakeButton");
        EXPECT_EQ(Coins() - before, arrives ? PrizeOf("PirateRace", 0) : 0);
        // The loser's tap pays nothing but must still close the event on the server.
        EXPECT_EQ(stored.GetUserEvent("PirateRace")->state, EventState::Complete);
        Run(2);
        Screens::Instance().CloseAll();
        Run(1);
    }
}

TEST_F(Events, TargetsArePaidOneByOneAndStayPayableAfterTheEnd) {
    auto& popup = *Open("DragonChest").As<BaseBreakTargetPopup>();
    Press(popup, "PlayButton");
    Collect("DragonChest", 90); // two of the three
    time += 30 * 24 * hour;
    // Each opening offers one reached target, the lowest unpaid one: prize 0 first, then prize 1.
    // The third was never reached, so afterwards there is no button.
    for (int target : {0, 1}) {
        Show("DragonChest");
        const int before = Coins();
        Press(popup, "TakeButton");
        EXPECT_EQ(Coins() - before, PrizeOf("DragonChest", target));
        Run(2);
        Screens::Instance().CloseAll();
        Run(1);
    }
    Show("DragonChest");
    EXPECT_FALSE(popup.Owner().FindBelow("TakeButton")->IsActive());

    EventData steps{.eventRewards = {{.targetAmount = 10}, {.targetAmount = 20}, {.targetAmount = 30}}};
    // The targets add up, so the steps end at 10, 30 and 60 points, where the bar stands at 0.22,
    // 0.56 and 1. After a full step it jumps ahead: the second stretch starts at 0.325 and the
    // third at 0.68. For 11 points that is 0.325 + 0.235 / 20 = 0.33675. More points than 60 leave
    // it at 1.
    constexpr std::pair<int, float> bar[] = {
        {0, 0}, {5, 0.11f}, {10, 0.22f}, {11, 0.33675f}, {30, 0.56f}, {31, 0.68f + 0.32f / 30}, {60, 1}, {99, 1}};
    for (auto [points, value] : bar) EXPECT_NEAR(popup.SliderValue(steps, points), value, 1e-5f) << points;
}

TEST_F(Events, JoiningIsAskedOnceAndCanBeTriedAgain) {
    lost = APIPaths::EVENT_ACTIVATION;
    stored.userEvents.emplace();
    EventPopup& popup = Open("DragonChest");
    // The local server activates the event even when its answer is lost. Putting this copy back
    // turns the case into a request that never arrived.
    const UserEvents offered = *stored.userEvents;
    Press(popup, "PlayButton");
    EXPECT_EQ(PendingRewards::Instance().RewardsAmount(), 0) << "nothing flies that wasn't granted";
    stored.userEvents = offered; // it never got there
    lost.clear();
    Press(popup, "PlayButton");
    // One request for each press: the failed one must leave the button usable, and nothing may be
    // sent twice.
    EXPECT_EQ(Asked(APIPaths::EVENT_ACTIVATION), 2);
    EXPECT_EQ(popup.Record()->state, EventState::Active);
}

TEST_F(Events, PlayShowsFirstWhatElseWaits) {
    EventPopup& popup = Open("DragonChest");
    Press(popup, "PlayButton");
    Run(2);
    auto& screens = Screens::Instance();
    // The event's popup is in front, so this one has to wait. Pressing play must bring it up
    // before any level starts.
    screens.ShowPopup(ScreenType::StackBonusScreen);
    Press(popup, "PlayButton");
    EXPECT_TRUE(screens.GetScreen(ScreenType::StackBonusScreen)->IsShow());

    screens.CloseAll();
    Run(1);
    Show("DragonChest");
    // A reward that hasn't flown yet keeps the player on the map, so play leads to MainMeta.
    PendingRewards::Instance().AddReward(RewardType::Gold, 5);
    Press(popup, "PlayButton");
    EXPECT_EQ(screens.CurrentScreen(), ScreenType::MainMeta);
}

// --- the map's buttons

struct EventButtons : EventGame {
    // A parent of its own, so that tests can switch the buttons off or destroy them without
    // touching the other screens.
    engine::Object& panel = Screens::Instance().Owner().AddChild("Panel");

    // Looks the button up afresh on each call, as buttons come and go with their events; null
    // means there is none.
    EventMetaButton* Button(const std::string& id) {
        auto* button = panel.Find(id + "EventButton(Clone)");
        return button ? button->Get<EventMetaButton>() : nullptr;
    }
    // Joins the event on the server's data without opening its popup. Collect comes last because
    // it needs the started event and also passes the result to the game.
    void Start(const std::string& id, int points) {
        EventsUtil::StartEvent(stored, id, time + 24 * hour);
        EventsUtil::ActivateEvent(EventsUtil::EventsData(), stored, id);
        Collect(id, points);
    }
};

TEST_F(EventButtons, TheBarGrowsOverEveryStepAndGivesEachReward) {
    // 3 and 4 make a step each; 1 was seen before.
    Start("AirMail", 9);
    auto event = *stored.GetUserEvent("AirMail");
    // The server is already two rewards ahead, while the button still has to show the way there.
    event.currentRewardIndex = 2;
    stored.SetUserEvent(event);
    UserDataManager::Instance().SetUserEvents(stored.userEvents, true);
    auto& pending = PendingRewards::Instance();
    pending.AddEventEntities({{"AirMail", 8}});
    // The rewards of steps 0 and 1 wait here until the bar has filled the step each belongs to.
    pending.AddReward(
        EventRewardsData{"AirMail", {{0, {{RewardType::Gold, 50}}}, {1, {{RewardType::StartBonuses2, 1}}}}});
    Make("events/MapButtons", &panel);
    ASSERT_TRUE(Button("AirMail"));
    auto text = [&] { return Button("AirMail")->Owner().FindBelow("Amount")->Get<engine::Text>()->text; };
    Run(0.1f);
    // Of 9 points 8 are still flying, which leaves 1 of the 3 in the first step.
    EXPECT_EQ(text(), "1/3");
    FlightTarget::TellLanded("AirMail", 8, 0);
    // A second report of the same landing must not count the points again.
    FlightTarget::TellLanded("AirMail", 8, 0);
    Run(1.5f);
    // After 1.5 seconds the first step is full and its reward handed out.
    EXPECT_THAT(pending.GetEventRewards("AirMail", 0), IsEmpty());
    Run(6);
    // 9 points less the 3 and 4 of the filled steps leave 2, now out of 5.
    EXPECT_EQ(text(), "2/5");
    EXPECT_EQ(pending.GetRewardAmount(RewardType::Gold), 0);
    EXPECT_EQ(pending.RewardsAmount(), 0);
    // Eight rewards given means no step is left. The button then stays at its full last step and
    // shows no chest.
    event.currentRewardIndex = 8;
    event.activeEventCounter = 75;
    stored.SetUserEvent(event);
    UserDataManager::Instance().SetUserEvents(stored.userEvents, true);
    UserDataManager::Instance().SendDataUpdatedEvent();
    EXPECT_EQ(text(), "20/20");
    EXPECT_FALSE(Button("AirMail")->Owner().GetBelow<RewardChest>()) << "everything has been given";
}

TEST_F(EventButtons, AnEventThatIsOverKeepsItsButtonForWhatStillFlies) {
    Start("AirMail", 100);
    auto event = *stored.GetUserEvent("AirMail");
    event.state = EventState::Complete;
    event.currentRewardIndex = 8;
    stored.SetUserEvent(event);
    UserDataManager::Instance().SetUserEvents(stored.userEvents, true);
    auto& pending = PendingRewards::Instance();
    pending.AddReward(EventRewardsData{"AirMail", {{7, {{RewardType::Gold, 500}}}}});
    pending.AddEventEntities({{"AirMail", 3}});
    engine::Object& first = Make("events/MapButtons", &panel);
    EXPECT_TRUE(Button("AirMail"));
    // Building the buttons must not release the gold yet, as the flight that earns it is still to
    // come.
    EXPECT_EQ(pending.GetRewardAmount(RewardType::Gold), 500);

    // The player left for another level before it had landed.
    panel.DestroyChildrenNow();
    (void)first;
    // Nothing flies any more, so the finished event has no reason left to get a button when the
    // panel is built again.
    pending.eventEntities.clear();
    Make("events/MapButtons", &panel);
    EXPECT_FALSE(Button("AirMail"));
    EXPECT_EQ(pending.GetRewardAmount(RewardType::Gold), 0) << "no counter holds back what nobody will see";
}

TEST_F(EventButtons, WhoLeavesTheMapInTheMiddleMissesTheFlightAndNothingElse) {
    Start("AirMail", 9);
    Start("DragonChest", 10);
    auto& pending = PendingRewards::Instance();
    pending.AddEventEntities({{"AirMail", 8}, {"DragonChest", 10}});
    pending.AddReward(EventRewardsData{"AirMail", {{0, {{RewardType::Gold, 50}}}, {1, {{RewardType::Gold, 70}}}}});
    Make("events/MapButtons", &panel);
    Run(0.1f);
    // Taken off the list before the landing is reported, so that the buttons count all points from
    // here on.
    pending.eventEntities.clear();
    for (const char* id : {"AirMail", "DragonChest"}) FlightTarget::TellLanded(id, 8, 0);
    Run(0.3f);
    // Switches the panel off 0.3 seconds after the landing, in the middle of the bar's way.
    panel.SetActive(false);
    Run(1);
    panel.SetActive(true);
    // Back on, the buttons must stand where the interrupted way would have ended, with both gold
    // rewards released.
    EXPECT_EQ(pending.GetRewardAmount(RewardType::Gold), 0);
    EXPECT_EQ(Button("AirMail")->Owner().FindBelow("Amount")->Get<engine::Text>()->text, "2/5");

    // A further landing proves that the button still works after the break. It has 20 points now,
    // two thirds of the 30 in the first step.
    Collect("DragonChest", 10);
    FlightTarget::TellLanded("DragonChest", 10, 0);
    Run(1);
    EXPECT_NEAR(Button("DragonChest")->Owner().FindBelow("RingFill")->Get<engine::Image>()->fillAmount, 2 / 3.f, 0.01f);
}

TEST_F(EventButtons, GoWithTheirEvents) {
    Start("AirMail", 3);
    Make("events/MapButtons", &panel);
    ASSERT_TRUE(Button("AirMail"));
    stored.userEvents.emplace();
    UserDataManager::Instance().SetUserEvents(stored.userEvents, true);
    // New events alone are not enough for this test: the update event is what it expects the
    // buttons to follow. Going may take a moment, but a returning button must be there at once,
    // hence no Run further down.
    UserDataManager::Instance().SendDataUpdatedEvent();
    Run(0.1f);
    EXPECT_FALSE(Button("AirMail"));
    Start("AirMail", 2);
    UserDataManager::Instance().SendDataUpdatedEvent();
    EXPECT_TRUE(Button("AirMail"));
}

// --- over the board

TEST_F(Events, ACounterAddsUpWhatComesInQuickSuccession) {
    engine::Object& counter = Make("events/CounterText", &Screens::Instance().Owner());
    auto text = [&] { return counter.Get<engine::Text>()->text; };
    // Becomes false once the object is destroyed, which is how the end of the counter is seen.
    engine::Ref<engine::Object> alive = counter;
    counter.Get<EventCounterText>()->UpdateCounter(EventEntityType::RocketInit, 2, 0.2f);
    // Comes while the first is still waiting. The texts follow each other, and the second shows
    // the sum: +2 at 0.3 seconds, +5 at 0.5 instead of +3. By 1.15 seconds the counter is gone.
    counter.Get<EventCounterText>()->UpdateCounter(EventEntityType::RocketInit, 3, 0.2f);
    Run(0.3f);
    EXPECT_EQ(text(), "<sprite name=\"RocketInit\">+2");
    Run(0.2f);
    EXPECT_EQ(text(), "<sprite name=\"RocketInit\">+5");
    Run(0.65f);
    EXPECT_FALSE(alive);
}

} // namespace
