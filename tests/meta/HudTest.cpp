/*
 * Tests two parts of the map's display in the real map scene: the coin counter, which holds back
 * rewards still to be shown, and the side panel, which sorts and scales its buttons.
 */
#include "MapGame.h"
#include "meta/hud/MetaSidePanelButtonsLayout.h"
#include "meta/hud/PlayerCounters.h"
#include "playerdata/rewards/PendingRewards.h"

namespace game {
namespace {

TEST_F(MapGame, CoinsCountWhenTheyLand) {
    // The wallet already contains the 200 that are pending, so the counter starts at 1200 - 200 =
    // 1000 and reaches 1200 after the map is playable.
    player.wallet->moneyAmount = 1200;
    PendingRewards::Instance().AddReward(RewardType::Gold, 200);
    Open(5, 5);
    auto& coins = *TheOnly<CurrentPlayerCoinsText>().Get<engine::Text>();
    EXPECT_EQ(coins.text, "1 000");
    EXPECT_TRUE(RunUntil([] { return CanPlay(); }, 2));
    Run(4);
    EXPECT_EQ(coins.text, "1 200");
}

TEST_F(MapGame, TheSidePanelKeepsItsButtonsInOrder) {
    Open(5, 5);
    Run(0.5f);
    auto& panel = *MetaSidePanelButtonsLayout::Instance();
    auto add = [&](std::string name, SidePlace place) {
        engine::Object& button = panel.Owner().AddChild(std::move(name));
        button.SetSize({94, 100});
        button.Add<SidePanelItem>().place = place;
        // A Ref is kept so that the button can be asked for its place after the panel has sorted
        // it.
        return engine::Ref(button);
    };
    auto offer = add("Offer", SidePlace::Last);
    add("Event", SidePlace::Normal);
    auto second = add("Event2", SidePlace::Normal);
    auto pass = add("Pass", SidePlace::First);
    Run(0.1f);
    // Added as Offer, Event, Event2, Pass; sorted as Pass, Event, Event2, Offer, which gives the
    // places 0 to 3.
    EXPECT_EQ(pass->SiblingIndex(), 0);
    EXPECT_EQ(offer->SiblingIndex(), 3);
    EXPECT_FLOAT_EQ(offer->LocalScale().x, 0.9f);
    second->SetActive(false);
    Run(0.1f);
    // Four visible buttons are shrunk to 0.9; with one hidden, the other three have their full
    // size again.
    EXPECT_FLOAT_EQ(offer->LocalScale().x, 1);

    // Told twice, the container still adds one button: the four from above, the hidden one
    // included, and this one make 5.
    for (int i = 0; i < 2; ++i) TheOnly<RewardedAdMetaButtonContainer>().RewardedAdReady(true);
    EXPECT_EQ(panel.Owner().ChildCount(), 5u);
}

} // namespace
} // namespace game
