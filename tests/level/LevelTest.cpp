/*
 * Follows the level scene from its entrance to the change between board parts and checks what can
 * be seen at given moments. Tests that watch the entrance use Open, the others use Enter to get
 * past it. Then they run fixed times and look objects up by name, so the lengths of the animations
 * are part of what is expected. Rewards and start boosters are set before Enter, because the
 * entrance is what uses them up.
 */
#include "LevelGame.h"
#include "engine/graphics/Camera.h"
#include "playerdata/rewards/PendingRewards.h"

namespace {

using namespace game;
using enum GameItem;

// Three is what the one match in the board below clears.
constexpr LevelGoal RedChips{ColorChip, ItemColor::Red, 3};
// The red chip at 3, 2 goes down to a match.
const std::vector<std::string> OneMoveFromRed{"ggggg", "YBRYB", "RRGBV"};

TEST_F(LevelGame, TheEntranceShowsTheGoalsAndTheyFlyToTheirCounters) {
    Open(Rows(OneMoveFromRed, {RedChips}, 12));
    Run(0.6f);
    EXPECT_TRUE(world.FindByName("StartGoals"));
    EXPECT_EQ(Screens::Instance().CurrentScreen(), ScreenType::MainGame);
    // The counter's icon stays hidden until the goal has flown there.
    EXPECT_FALSE(world.FindByName("MainGoals")->FindBelow("Icon")->IsActive());
    EXPECT_EQ(world.FindByName("MovesCount")->Get<engine::Text>()->text, "12");
    EXPECT_FALSE(Level().LevelAppearanceComplete());
    Run(2);
    EXPECT_FALSE(world.FindByName("StartGoals"));
    EXPECT_TRUE(world.FindByName("MainGoals")->FindBelow("Icon")->IsActive());
    EXPECT_TRUE(Level().LevelAppearanceComplete());
}

TEST_F(LevelGame, ATallBoardIsSeenWithTheBasketsBelowIt) {
    GameFieldSaveData level = Rows(std::vector<std::string>(9, "*****"), {RedChips});
    level.lines.back().cells.front().artefactOut = true;
    Open(level);
    // Nine rows and one more for the basket under the last.
    EXPECT_FLOAT_EQ(Field().Extent().y, 10);
    EXPECT_GT(world.Find<engine::Camera>()->size, 5);
}

TEST_F(LevelGame, ACoinFliesToItsCounterAndIsFreeForTheNext) {
    Enter(Rows(OneMoveFromRed, {{Coin, ItemColor::None, 0}}));
    engine::Vec2 counter;
    ASSERT_TRUE(Level().GetGoalPosition(Coin, ItemColor::None, counter));
    // The second round shows that the first flight has left nothing behind: there is one flight
    // again, not two.
    for (int i = 0; i < 2; ++i) {
        Level().CollectCoin({0, 0});
        // A flight takes about a second: at 0.95 it is close to the counter, at 1.05 it is gone.
        Run(0.95f);
        auto flights = world.FindAll<FlyController>();
        ASSERT_EQ(flights.size(), 1u);
        EXPECT_LT(Distance(flights.front()->Owner().Position(), counter), 1);
        Run(0.1f);
        EXPECT_TRUE(world.FindAll<FlyController>().empty());
    }
}

TEST_F(LevelGame, SeveralPartsArePlayedOneAfterTheOther) {
    GameFieldSaveData level = Rows({"bgggg", "RRBYB", "VYRBV"}, {{BlockerStatic, ItemColor::None, 0}, RedChips});
    GameFieldSaveData second = Rows(OneMoveFromRed, {});
    // Both parts lie in one list of lines and are told apart by the index alone.
    for (Line& line : second.lines) {
        line.fieldPartIndex = 1;
        level.lines.push_back(line);
    }
    Open(level);
    // It opens on the last part and scrolls to the first.
    EXPECT_FLOAT_EQ(Level().Owner().Position().y, 12);
    EXPECT_TRUE(world.FindByName("GameField2"));
    // After 4 seconds the scroll to the first part is still under way, after 5.2 it is done.
    Run(4);
    EXPECT_FALSE(Level().LevelAppearanceComplete());
    Run(1.2f);
    EXPECT_TRUE(Level().LevelAppearanceComplete());
    EXPECT_FLOAT_EQ(Level().Owner().Position().y, 0);

    GameField& first = Field();
    Settle();
    // The red chip at 3, 3 goes up between rows and completes RRR in the second row. That match
    // lies right under the blocker at 1, 1, which has one life.
    Swipe(3, 3, Side::Up);
    // The active field becoming another object is the sign that the next part has begun.
    ASSERT_TRUE(world.RunUntil([&] { return &Field() != &first; }, std::chrono::seconds(10))) << Left(0);
    EXPECT_TRUE(Level().FieldPartChangeInProcess());
    Run(2.1f);
    EXPECT_FALSE(Level().FieldPartChangeInProcess());
    EXPECT_FLOAT_EQ(Level().Owner().Position().y, 12);
}

TEST_F(LevelGame, WhatTheMapHadNoTimeToShowCanBeUsed) {
    auto& pending = PendingRewards::Instance();
    pending.AddReward({.eventId = "AirMail", .rewards = {{0, {{RewardType::BoosterHammer, 3}}}}});
    pending.AddReward(RewardType::Gold, 100);
    Enter(Rows({"*****", "*****", "*****"}, {{GameItem::ColorChip, ItemColor::Red, 9}}));
    // Nothing is pending any more once the level has been entered.
    EXPECT_EQ(pending.GetRewardAmount(RewardType::BoosterHammer), 0);
    EXPECT_EQ(pending.GetRewardAmount(RewardType::Gold), 0);
}

TEST_F(LevelGame, StartBonusesComeOnceAndAreNotKept) {
    // The index counts from 0 but the counter's name from 1, so this is useBooster2 below.
    LevelHandover::Instance().SetStartBoosterSelected(1, true);
    UserDataManager::UserData().gameLevel = 20;
    UserDataManager::UserData().boosters->lastWinStack = 1;
    // A goal of 99 is far more than the 20 cells hold, so the level isn't won while the bonuses
    // appear.
    Enter(Rows({"ggggg", "*****", "*****", "*****"}, {{ColorChip, ItemColor::Red, 99}}));
    EXPECT_FALSE(LevelHandover::Instance().IsStartBoosterSelected(1));
    EXPECT_EQ(UserDataManager::Instance().gameCounters.useBooster2, 1);
    world.RunUntil([] { return !Field().startBonuses.startBonusesInProcess; }, std::chrono::seconds(20));
    // Counts the items on the board that belong to one of the given kinds.
    auto count = [](KindSet kinds) {
        return std::ranges::count_if(Field().Data().itemsData, [&](ItemData* item) { return item->Is(kinds); });
    };
    EXPECT_EQ(count({Bomb}), 1);
    EXPECT_EQ(count({Airplane}), 1);
    EXPECT_EQ(count(kinds::Lines), 1);
}

} // namespace
