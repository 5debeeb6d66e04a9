/*
 * Opens the bank popup in a test store and checks its packs, its prices and how it behaves during
 * a purchase. Show brings the popup up and lets the world run until the packs are laid out; Packs
 * and Price then read what is on the screen.
 */
#include "commerce/bank/BankPopup.h"
#include "engine/animation/Animator.h"
#include "foundation/ports/StorePort.h"
#include "foundation/screens/Screens.h"
#include "store/StoreWorld.h"

namespace {

using namespace game;
using testing::ElementsAre;

struct BankGame : testing::Test {
    // Has to stand before game, which is constructed with it.
    Outside outside;
    StoreWorld game{PlatformMode::MOBILE, outside};
    BankPopup* bank = nullptr;

    BankGame() { game.Open(); }

    void Show() {
        Screens::Instance().ShowScreen(ScreenType::Bank, true);
        // The popup needs time to open and fill, so it is looked up only after three seconds of
        // game time.
        game.world.Run(std::chrono::seconds(3));
        bank = Screens::Instance().GetScreen<BankPopup>(ScreenType::Bank);
    }
    std::vector<std::string> Packs() {
        std::vector<std::string> ids;
        for (auto* item : game.world.FindByName("Packs")->GetAllBelow<BankItemUI>()) ids.push_back(item->BankSlotId());
        return ids;
    }
    static std::string Price(const BankItemUI& item) {
        return item.Owner().GetBelow<StorePriceText>()->Get<engine::Text>()->text;
    }
};

TEST_F(BankGame, ShowsAFewPacksAndThenAll) {
    Show();
    EXPECT_THAT(Packs(), ElementsAre("moneypack3", "moneypack4", "moneypack1", "moneypack2"));
    bank->ShowAll();
    game.world.Run(std::chrono::seconds(3));
    EXPECT_THAT(Packs(),
                ElementsAre("moneypack3", "moneypack4", "moneypack1", "moneypack2", "moneypack5", "moneypack6"));

    // A payment on record changes the order, so that moneypack6 now leads. The bank is hidden and
    // shown again to lay the packs out anew.
    UserDataManager::UserData().paymentsData.push_back({.paymentAmount = 5});
    bank->Hide();
    Show();
    EXPECT_EQ(Packs().front(), "moneypack6");
    bank->ShowAll();
    game.world.Run(std::chrono::seconds(3));
    EXPECT_THAT(Packs(),
                ElementsAre("moneypack6", "moneypack5", "moneypack4", "moneypack3", "moneypack1", "moneypack2"));
}

TEST_F(BankGame, PricesComeWithTheStoreInWordsThatFontsKnow) {
    Show();
    // The same item is read before and after Connect: an open bank has to take up the prices
    // without being shown again.
    auto* item = game.world.Find<BankItemUI>();
    EXPECT_EQ(Price(*item), "---");
    game.Connect();
    EXPECT_EQ(Price(*item), "18,99 RUB");
}

TEST_F(BankGame, OnePurchaseAtATimeAndTheBankStaysOpenForIt) {
    game.Connect();
    Show();
    // No answer ever comes, so the first purchase stays open and the second Buy must not add
    // another.
    PlayerDataPorts::Instance().post = [](const auto&, const auto&) {}; // the server thinks
    game.world.Find<BankItemUI>()->Buy();
    game.world.Find<BankItemUI>()->Buy();
    EXPECT_EQ(outside.unsettled.size(), 1u);
    // Both calls have to be without effect while the purchase is open: the bank stays up, with 4
    // packs instead of all 6.
    bank->Close();
    bank->ShowAll();
    EXPECT_TRUE(bank->IsShow());
    EXPECT_EQ(Packs().size(), 4u);
}

} // namespace
