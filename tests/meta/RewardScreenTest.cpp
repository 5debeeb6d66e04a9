/*
 * Tests the ways in which rewards are shown on the screens: the chest that is tapped open and
 * left, the text of an amount, the hint panel with its rows, and the short animation for what was
 * taken. The chest tests go through the real input, so they also check at which moments a tap
 * counts. The others build single templates and look at the objects that come out.
 */
#include "MetaGame.h"
#include "engine/input/Input.h"
#include "meta/rewards/RewardChest.h"
#include "meta/rewards/RewardScreen.h"
#include "meta/rewards/TakenRewardAnimation.h"

namespace {

using namespace game;
using enum RewardType;

struct RewardScreenTest : MetaGame {
    Screens& screens = Screens::Instance();

    // Time has to pass after the click so that the screen can react to it.
    void Tap() {
        world.Get<engine::Input>().ClickAt({5, 5});
        Run(0.1f);
    }
    // Gives an empty text while there is no prompt, so a failed check shows a difference instead
    // of using a null object.
    std::string Prompt() { return world.FindByName("Prompt") ? Find("Prompt").Get<engine::Text>()->text : ""; }
};

TEST_F(RewardScreenTest, AChestIsOpenedAndLeft) {
    RewardScreen::ShowChestReward({{Gold, 400}, {BoosterHand, 1}, {None, 1}}, "Chest3", {2, 2});
    Run(1.2f);
    EXPECT_EQ(screens.CurrentScreen(), ScreenType::RewardScreen);
    EXPECT_EQ(world.FindAll<ChestRewardItem>().size(), 2u); // the third has no look
    EXPECT_EQ(Prompt(), "Tap to open");
    Tap();
    Run(1);
    // A tap during the items' flight must not close the screen. Only after the prompt has changed
    // does a tap leave it.
    Tap(); // they are still on their way
    EXPECT_EQ(screens.CurrentScreen(), ScreenType::RewardScreen);
    Run(1.2f);
    EXPECT_EQ(Prompt(), "Tap to continue");
    for (ChestRewardItem* item : world.FindAll<ChestRewardItem>()) EXPECT_GT(item->Owner().Position().y, 1);
    Tap();
    Run(1.5f);
    EXPECT_EQ(screens.CurrentScreen(), ScreenType::MainMeta);
    EXPECT_FALSE(world.Find<ChestView>());
}

TEST_F(RewardScreenTest, AnEmptyChestCanBeLeft) {
    RewardScreen::ShowChestReward({}, "Chest3", {});
    Run(1.5f);
    Tap();
    Run(1.5f);
    EXPECT_EQ(screens.CurrentScreen(), ScreenType::MainMeta);
}

TEST_F(RewardScreenTest, AmountsAreWrittenAsTheirKindWants) {
    // Builds a fresh item for each reward, so no text is left over from the one before.
    auto write = [&](const RewardData& reward) {
        engine::Object& item = Make("rewards/Item", &screens.Owner());
        item.Get<ChestRewardItem>()->Init(reward);
        return item.FindBelow("Amount")->Get<engine::Text>()->text;
    };
    // A single booster needs no number, while five get "x5". Of the endless kinds, 90 is written
    // with a leading 1 after the sign, but 30 stays 30.
    EXPECT_EQ(write({BoosterHand, 1}), "");
    EXPECT_EQ(write({BoosterHand, 5}), "x5");
    EXPECT_EQ(write({MaxLiveEnergy, 1}), "MAX");
    EXPECT_TRUE(write({EndlessLives, 90}).starts_with("<b>∞</b>1"));
    EXPECT_TRUE(write({StartBonuses1Endless, 30}).starts_with("30"));
}

// Letters for rewards, "+" for signs, "." for an empty cell.
TEST_F(RewardScreenTest, AHintPutsSignsBetweenItsRewards) {
    engine::Object& hint = Make("rewards/RewardsHint", &screens.Owner());
    auto& panel = *hint.Get<RewardsHintPanel>();
    auto cells = [&](size_t count) {
        // The panel is filled again for each count, so this also checks that cells of an earlier
        // call don't stay behind.
        panel.Init(std::vector<RewardData>(count, {Gold, 10}), true);
        std::string line;
        for (const auto& cell : hint.FindBelow("List")->Children())
            line += cell->Get<ChestRewardItem>() ? 'r' : cell->GetBelow<engine::Text>(true) ? '+' : '.';
        return line;
    };
    EXPECT_EQ(cells(3), "r+r+r");
    // A row has three rewards with two signs between them. Five leave two for the second row,
    // which starts with an empty cell. Six fill both rows, and no sign stands at the break between
    // the third and the fourth.
    EXPECT_EQ(cells(5), "r+r+r.r+r");
    EXPECT_EQ(cells(6), "r+r+rr+r+r");

    // At the left edge it turns to the right, but what is in it stays as it was.
    hint.SetPosition({screens.Owner().WorldCorners()[0].x + 0.5f, 0});
    panel.Show();
    Run(0.5f);
    // The panel is mirrored by a negative scale. Its list has to be mirrored back, or the texts
    // would read backwards.
    EXPECT_LT(hint.LocalScale().x, 0);
    EXPECT_GT(hint.FindBelow("List")->ToWorld().Scale().x, 0);
    // Shown for 2 seconds so far and still visible; after 3 it has hidden itself.
    Run(1.5f);
    EXPECT_TRUE(hint.FindBelow("List")->IsActive());
    Run(1);
    EXPECT_FALSE(hint.FindBelow("List")->IsActive());
}

TEST_F(RewardScreenTest, WhatWasTakenPopsUpAndFades) {
    engine::Object& cell = screens.Owner().AddChild("Cell");
    cell.SetAnchors({.size = {100, 100}});
    cell.Add<TakenRewardAnimation>().ShowRewards(std::vector<RewardData>(5, {BoosterHand, 1}), cell, cell.Position());
    ASSERT_EQ(cell.ChildCount(), 5u);
    // Three columns 80 apart, rows 70 apart: the first item stands at -80, and the fifth is in the
    // second row's middle column, at 0 and -70.
    EXPECT_EQ(cell.Child(0).AnchoredPosition(), (engine::Vec2{-80, 0}));
    EXPECT_EQ(cell.Child(4).AnchoredPosition(), (engine::Vec2{0, -70}));
    Run(1.6f);
    EXPECT_EQ(cell.ChildCount(), 0u);
    // The component removes itself along with its items, so the cell is left as it was.
    EXPECT_FALSE(cell.Get<TakenRewardAnimation>());
}

} // namespace
