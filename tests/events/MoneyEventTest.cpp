/*
 * Opens the popup of a money event at a chosen pack, takes or buys packs and checks both the
 * stored progress and the packs on show. The tests put the progress into the user data before the
 * popup opens, and time then runs on by hand so that requests and animations can finish. They
 * cover impatient taps, repeated updates, a lost answer, a payment under way and the end of the
 * chain.
 */
#include "events/live/EventGame.h"
#include "events/money/MoneyEventPopup.h"
#include "foundation/ports/StorePort.h"
#include "playerdata/apicore/MoneyEventsUtil.h"
#include "playerdata/apicore/api/ShopReplies.h"
#include "playerdata/requests/Ask.h"

namespace {

using namespace game;
using testing::ElementsAre;

struct MoneyEventTest : EventGame {
    Screens& screens = Screens::Instance();

    MoneyEventPopup& Open(const std::string& id, int step) {
        stored.SetUserMoneyEvent({.id = id, .currentRewardIndex = step, .endTime = time + 24 * hour});
        UserDataManager::Instance().SetUserData(stored);
        // The type of the popup is found by its name, so the id must have a ScreenType that is
        // called the same with Popup added.
        auto type = *engine::EnumFromName<ScreenType>(id + "Popup");
        screens.ShowPopup(type);
        Run(0.5f);
        return *screens.GetScreen<MoneyEventPopup>(type);
    }
    std::vector<int> Packs() {
        std::vector<int> steps;
        for (auto* item : world.FindAll<MoneyEventItemUI>()) steps.push_back(item->DataIndex());
        return steps;
    }
    void TakeFirst() { world.Find<MoneyEventItemUI>()->TakeReward(); }
    // Reads the stored progress, which can be ahead of what the popup shows.
    int StepOf(const std::string& id) { return stored.GetUserMoneyEvent(id)->currentRewardIndex; }
};

TEST_F(MoneyEventTest, TheNextPackOpensWhenTheFirstIsTaken) {
    for (const char* id : {"GreatTreasure", "EpicTreasure"}) {
        Open(id, 2);
        EXPECT_EQ(stored.GetUserMoneyEvent(id)->screenShowed, 1);
        EXPECT_THAT(Packs(), ElementsAre(2, 3, 4, 5));
        world.FindAll<MoneyEventItemUI>()[1]->TakeReward(); // still locked
        EXPECT_EQ(StepOf(id), 2);
        TakeFirst();
        // The second tap comes before any time has passed and must not take another pack: the step
        // goes from 2 to 3, not to 4.
        TakeFirst();
        Run(1.1f);
        UserDataManager::Instance().SendDataUpdatedEvent();
        Run(2);
        EXPECT_EQ(StepOf(id), 3);
        EXPECT_THAT(Packs(), ElementsAre(3, 4, 5, 6));
        // Packs looks through the whole world, so the items of this popup have to be gone before
        // the next event opens.
        screens.CloseAll();
        Run(1);
    }
}

TEST_F(MoneyEventTest, ABoughtPackGoesOnceThoughManyThingsChange) {
    // Stands in for the store and sends the purchase to the server at once.
    StorePort::Instance().buy = [](const std::string& product, const auto&) {
        Ask<APIPurchaseMessage>({APIPaths::PAY, {{"itemId", product}}});
    };
    Open("GreatTreasure", 1);
    TakeFirst();
    // These updates arrive while the popup is still changing, and none of them may move it on by a
    // further pack.
    for (int i = 0; i < 3; ++i) {
        UserDataManager::Instance().SendDataUpdatedEvent();
        Run(0.2f);
    }
    Run(2);
    EXPECT_THAT(Packs(), ElementsAre(2, 3, 4, 5));
}

TEST_F(MoneyEventTest, NothingClosesWhileTheShopIsPaid) {
    MoneyEventPopup& popup = Open("GreatTreasure", 1);
    StorePort::Instance().isPaying = [] { return true; };
    // The request to close is refused while the store is paying. The same call succeeds at once
    // when the payment is over.
    popup.ClosePopup();
    EXPECT_TRUE(popup.IsShow());
    EXPECT_EQ(screens.ActivePopupsCount(), 1);
    Run(0.1f);
    EXPECT_TRUE(popup.Owner().FindBelow("PaymentOverlay")->Child(0).IsActive());
    StorePort::Instance().isPaying = [] { return false; };
    popup.ClosePopup();
    EXPECT_FALSE(popup.IsShow());
}

TEST_F(MoneyEventTest, ALostAnswerNeitherStopsTheChainNorPaysTwice) {
    MoneyEventPopup& popup = Open("GreatTreasure", 2);
    lost = APIPaths::MONEY_EVENT_TAKE_REWARD;
    TakeFirst();
    EXPECT_EQ(StepOf("GreatTreasure"), 3); // the server has paid
    lost.clear();
    // The lost answer must not leave the popup waiting: this tap brings the progress to 4, one
    // step for each of the two taps.
    TakeFirst();
    EXPECT_EQ(StepOf("GreatTreasure"), 4);
    Run(0.1f);
    EXPECT_THAT(Packs(), ElementsAre(4, 5, 6, 7));
    popup.ClosePopup();
    EXPECT_FALSE(popup.IsShow());
}

TEST_F(MoneyEventTest, TheLastPackClosesItsWindow) {
    const MoneyEventData& event = *MoneyEventsUtil::GetMoneyEvent(MoneyEventsUtil::EventsData(), "GreatTreasure");
    const int last = static_cast<int>(event.eventRewards.size()) - 1;
    MoneyEventPopup& popup = Open("GreatTreasure", last);
    EXPECT_THAT(Packs(), ElementsAre(last));
    // Another popup now lies on top, so closing whichever is topmost would close the wrong one.
    screens.ShowPopup(ScreenType::StackBonusScreen);
    TakeFirst();
    Run(2);
    EXPECT_FALSE(popup.IsShow());
    EXPECT_TRUE(screens.GetScreen(ScreenType::StackBonusScreen)->IsShow()) << "and no other";
}

} // namespace
