/*
 * Tests how pending rewards leave PendingRewards, fly across the screen as icons and are counted
 * when they land. RewardItemsAnimationController starts the flights, FlightTarget marks where a
 * kind of reward goes, and RewardsAnimationCompletedEvent reports the end. The tests add rewards
 * first, start the show, and then check at chosen moments how many icons are in the air and what
 * is still pending.
 */
#include "MetaGame.h"
#include "foundation/events/Events.h"
#include "meta/rewards/RewardItemsAnimationController.h"
#include "playerdata/UserStatAnimated.h"

namespace {

using namespace game;
using enum RewardType;

// Shows the wallet without what is still pending, so the number grows only as rewards are taken
// out of PendingRewards.
class Coins : public UserStatAnimated {
    int GetCurrentUserStat() const override {
        return UserDataManager::UserData().wallet->moneyAmount - PendingRewards::Instance().GetRewardAmount(Gold);
    }
};

struct RewardFlight : MetaGame {
    PendingRewards& pending = PendingRewards::Instance();
    int completed = 0;

    RewardFlight() {
        UniversalEventBus::EventBus().Subscribe<RewardsAnimationCompletedEvent>(pending,
                                                                                [this](const auto&) { ++completed; });
    }
    // The key says what flies here: a reward type's name such as Gold, or an event's id such as
    // CupItem.
    FlightTarget& AddTarget(std::string key, engine::Vec2 place) {
        engine::Object& object = Screens::Instance().Owner().AddChild(key);
        object.SetAnchors({.size = {80, 80}});
        object.SetPosition(place);
        auto& target = object.Add<FlightTarget>();
        target.key = std::move(key);
        return target;
    }
    template <class T> std::vector<T*> Flying() { return world.FindAll<T>(); }
};

TEST_F(RewardFlight, ACounterCountsWhenTheIconsLand) {
    auto& label = AddTarget("Gold", {3, 3}).Owner().Add<engine::Text>();
    auto& coins = label.Owner().Add<Coins>();
    Player().wallet->moneyAmount = 550;
    pending.AddReward(Gold, 20);
    pending.AddReward(Gold, 30);
    coins.UserDataUpdated(Player());
    // The wallet's 550 less the pending 20 + 30.
    EXPECT_EQ(label.text, "500");

    RewardItemsAnimationController::Instance().ShowReward(0.5f);
    Run(1.2f);
    EXPECT_EQ(Flying<RewardItemAnimated>().size(), 6u); // one reward of 50 coins, six of them are seen
    // The event comes while the icons are still in the air, so it doesn't mean that the counter is
    // up to date.
    EXPECT_EQ(completed, 1);
    EXPECT_EQ(label.text, "500");
    Run(3);
    EXPECT_EQ(label.text, "550");
    EXPECT_EQ(pending.GetRewardAmount(Gold), 0);
    EXPECT_TRUE(Flying<RewardItemAnimated>().empty());
}

TEST_F(RewardFlight, WhoeverWaitsForTheEndHearsOfIt) {
    auto& flights = RewardItemsAnimationController::Instance();
    flights.ShowReward(1);
    // With nothing pending the event is sent at once, inside ShowReward, so that a waiting caller
    // isn't left hanging.
    EXPECT_EQ(completed, 1); // nothing to show
    pending.AddReward(BoosterHand, 1);
    flights.ShowReward(1);
    // The rewards vanish during the delay of one second. The event must come all the same, which
    // makes it the second.
    pending.ResetRewards();
    Run(2);
    EXPECT_EQ(completed, 2); // what was to be shown is gone
}

TEST_F(RewardFlight, WhatAnEventPaidWaitsForItsButton) {
    pending.AddReward(
        {.eventId = "AirMail", .rewards = {{.rewardIndex = 2, .rewards = {{BoosterHand, 1}, {Gold, 3}}}}});
    auto& flights = RewardItemsAnimationController::Instance();
    // The general show leaves out rewards that belong to an event. They wait for ShowEventRewards
    // with the same event id and reward index.
    flights.MetaRewardShow();
    Run(1);
    EXPECT_TRUE(Flying<RewardItemAnimated>().empty());
    flights.ShowEventRewards("AirMail", 2);
    Run(0.1f);
    // The kinds start one after the other: first the one hand, then the three coins, which makes
    // 4.
    EXPECT_EQ(Flying<RewardItemAnimated>().size(), 1u);
    Run(0.5f);
    EXPECT_EQ(Flying<RewardItemAnimated>().size(), 4u);
}

TEST_F(RewardFlight, EntitiesFlyToTheirButtons) {
    int cups = 0, landings = 0;
    AddTarget("CupItem", {-3, 0}).landed.Connect(pending, [&](int, int) { ++cups; });
    AddTarget("PirateRace", {3, 0}).landed.Connect(pending, [&](int, int) { ++landings; });
    pending.x2WasActive = true;
    pending.AddEventEntities({{.eventId = "CupItem", .amount = 2}, {.eventId = "PirateRace", .amount = 8}});
    RewardItemsAnimationController::Instance().MetaRewardShow();
    Run(0.9f);
    // Two cups, one bundle for the race, and the star that doubles it.
    auto flying = Flying<EventEntityAnimated>();
    ASSERT_EQ(flying.size(), 4u);
    // The flights are found in the order listed above, so index 2 is the race's bundle, after the
    // two cups.
    engine::Text* number = flying[2]->Owner().GetBelow<engine::Text>();
    ASSERT_TRUE(number);
    // With x2 active the bundle first shows half of its 8 and changes to the full amount later in
    // the flight.
    EXPECT_EQ(number->text, "+4");
    Run(0.6f);
    EXPECT_EQ(number->text, "+8");
    Run(3);
    EXPECT_EQ(cups, 2);
    // The cups land one by one, but the race's 8 arrive as one bundle and so land once.
    EXPECT_EQ(landings, 1);
    EXPECT_EQ(pending.GetEventEntityAmount("PirateRace"), 0);
}

TEST_F(RewardFlight, ASceneThatEndsHoldsNothingBack) {
    pending.AddReward(Gold, 100);
    RewardItemsAnimationController::Instance().ShowReward(0);
    Run(0.5f);
    EXPECT_EQ(pending.GetRewardAmount(Gold), 100);
    // Destroying the whole scene in the middle of the show must still settle the reward: the
    // pending 100 drop to 0.
    Screens::Instance().Owner().Top().DestroyNow();
    EXPECT_EQ(pending.GetRewardAmount(Gold), 0);
}

} // namespace
