/*
 * Puts the shop through awkward moments: a page that is gone or babbles, a slow server, a full
 * disk, a store that repeats itself. StrangeStore holds back the server's replies in answers until
 * Serve lets them go, and Buy notes in ends how a purchase came out. A test can therefore act
 * between the payment and the credit, then compare ends, the coins and what is still unsettled.
 * Where a test loops over platforms, each turn gets its own Outside and its own world.
 */
#include "StoreWorld.h"
#include "engine/storage/TemporaryFolder.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/screens/Screens.h"
#include "playerdata/rewards/PendingRewards.h"

namespace {

using namespace game;
using testing::ElementsAre;

constexpr const char* pack = "moneypack3";
constexpr PlatformMode pages[] = {PlatformMode::VK, PlatformMode::OK, PlatformMode::FB, PlatformMode::YA};

// A run of the game whose server answers when the test says so.
struct StrangeStore : StoreWorld {
    Outside& outside;
    std::vector<std::function<void()>> answers;
    std::vector<bool> ends; // of what the player bought

    StrangeStore(PlatformMode platform, Outside& outside, std::unique_ptr<engine::Preferences> memory = {})
        : StoreWorld(platform, outside, std::move(memory)), outside(outside) {
        PlayerDataPorts::Instance().post = [this](const Request& request, const PlayerDataPorts::Answer& answer) {
            // Request and answer are copied, as both are used long after this call. Credit runs
            // only on Serve, so until then the far books stay as they were. Plain "outside" would
            // name the constructor's parameter here, hence this->outside.
            answers.emplace_back([=, this] { answer(this->outside.Credit(request, pack, 7000)); });
        };
        // Comes after the port is replaced, so that requests made while the shop opens are held
        // back too.
        Open();
    }
    void Buy() {
        StoreController::Instance().Purchase(pack, [this](bool bought) { ends.push_back(bought); });
    }
    void Serve() {
        // The list is emptied before the answers run, because an answer may cause a new request
        // and add to it. Such a request waits for the next Serve, which is why tests often serve
        // in a loop.
        for (const auto& answer : std::exchange(answers, {})) answer();
    }
};

TEST(StrangeStores, APageThatIsGoneOrTalksNonsenseEndsThePurchase) {
    for (PlatformMode platform : pages) {
        SCOPED_TRACE(engine::EnumName(platform));
        Outside outside;
        StrangeStore game(platform, outside);
        auto& page = HostPage::Instance();
        // With no page to call, the purchase has to end by itself, without any Serve.
        page.call = nullptr;
        game.Buy();
        EXPECT_THAT(game.ends, ElementsAre(false));
        page.call = [&](const std::string& function, const auto&) {
            std::string api = function.substr(0, function.find('.'));
            // The message is named a success but its text isn't JSON, so the purchase must fail.
            // The word in it also checks that the nonsense isn't copied to the log.
            page.Receive(api + (api == "OKAPI" ? ".APICallback" : ".PurchaseSuccess"), "<html>secret");
        };
        game.Buy();
        EXPECT_THAT(game.ends, ElementsAre(false, false));
        EXPECT_FALSE(StoreController::Instance().PayInProcess());
    }
}

// The store told of it at the start, the server is still thinking, and the player buys the same once more.
TEST(StrangeStores, WhatIsPaidForAlreadyIsNotPaidAgain) {
    for (PlatformMode platform : {PlatformMode::MOBILE, PlatformMode::AMAZON_ANDROID, PlatformMode::FB}) {
        SCOPED_TRACE(engine::EnumName(platform));
        Outside outside;
        // Paid before this run begins, as if an earlier one had been killed in between.
        outside.Pay(pack);
        StrangeStore game(platform, outside);
        game.Connect();
        game.Buy();
        game.Serve(); // the player's state, on phones
        // The first Serve releases only what was waiting then; requests caused by those answers
        // need this second one.
        game.Serve();
        EXPECT_THAT(game.ends, ElementsAre(true));
        // 3000 and one pack of 7000. A second credit would show as 17000.
        EXPECT_EQ(game.Coins(), 10000);
        EXPECT_TRUE(outside.unsettled.empty());
    }
}

// The disk is full. Only the store can still remember the purchase, so it must not be told to forget it.
TEST(StrangeStores, WhatThisDeviceCantSaveTheStoreKeeps) {
    engine::TemporaryFolder folder;
    engine::Path file = folder / "preferences.json";
    Outside outside;
    StrangeStore game(PlatformMode::MOBILE, outside, std::make_unique<engine::Preferences>(file));
    game.Connect();
    game.world.Get<engine::Platform>().preferences->SaveAndWait();
    engine::Remove(file);
    // Makes a folder where the preferences file belongs, so the file can't be written from here
    // on.
    engine::WriteFile(file / "in the way", "");
    game.Buy();
    while (!game.answers.empty()) game.Serve();
    EXPECT_THAT(game.ends, ElementsAre(true));
    // The player has the goods, yet the store hasn't been told that the purchase is settled.
    EXPECT_EQ(outside.unsettled.size(), 1u);
    engine::Remove(file);
    game.Connect(); // the store tells of it once more
    // No Serve came in between: the coins were credited before, so once saving works again the
    // game needs only to confirm.
    EXPECT_TRUE(outside.unsettled.empty());
    EXPECT_EQ(game.Coins(), 10000);
}

// The player may just be asked whether to go on with the level.
TEST(StrangeStores, APurchaseInALevelClosesNothingButTheShop) {
    for (PlatformMode platform : {PlatformMode::MOBILE, PlatformMode::AMAZON_ANDROID}) {
        Outside outside;
        StrangeStore game(platform, outside);
        game.Connect();
        // The order matters: the bank opens over GameOver. Buying on GameOver itself must leave it
        // standing, and buying in the bank must close the bank alone.
        for (ScreenType screen : {ScreenType::GameOver, ScreenType::Bank}) {
            Screens::Instance().ShowScreen(screen, true);
            game.Buy();
            while (!game.answers.empty()) game.Serve();
            if (InfoWindow::Instance().IsShow()) game.world.FindByName("OkButton")->Get<engine::Button>()->Click();
            EXPECT_EQ(Screens::Instance().CurrentScreen(), ScreenType::GameOver);
        }
    }
}

TEST(StrangeStores, WhatIsToldTwiceIsShownOnce) {
    for (PlatformMode platform : pages) {
        SCOPED_TRACE(engine::EnumName(platform));
        Outside outside;
        StrangeStore game(platform, outside);
        game.Connect();
        auto& page = HostPage::Instance();
        std::string api = std::string(engine::EnumName(platform)) + "API";
        std::string record = Page::Record({pack, "7"});
        // Tells of the same payment on every call. The VK number is too large for 32 bits, so an
        // id cut down to an int would come out changed.
        auto tell = [&] {
            if (api == "OKAPI")
                page.Receive("OKAPI.APICallback", R"({"method":"showPayment","result":"ok"})");
            else
                page.Receive(api + ".PurchaseSuccess", api == "VKAPI" ? "30000000007" : record);
        };
        // Replaced only after Connect, so the usual page still answers the questions asked at the
        // start.
        page.call = [&](const std::string& function, const auto&) {
            if (function == api + ".Purchase") tell();
        };
        game.Buy();
        tell();
        // A late refusal, after the payment was told twice. The purchase is waiting for the server
        // by now, so this must not end it.
        page.Receive(api + (api == "OKAPI" || api == "VKAPI" ? ".PurchaseCancel" : ".PurchaseError"), "");
        EXPECT_TRUE(game.ends.empty());
        while (!game.answers.empty()) game.Serve();
        // Told a third time, now that the purchase is finished; neither another end nor another
        // reward may follow.
        tell();
        while (!game.answers.empty()) game.Serve();
        EXPECT_THAT(game.ends, ElementsAre(true));
        // One pack; counting the repeats would give 14000 or more.
        EXPECT_EQ(PendingRewards::Instance().GetGoldReward()->rewardAmount, 7000);
    }
}

} // namespace
