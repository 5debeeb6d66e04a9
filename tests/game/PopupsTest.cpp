/*
 * Opens the popups that lie over a running level and checks what they show, what they ask of the
 * server and what they leave in the player's data. The fixture enters a small level and then puts
 * its own function in place of the server's port, which notes a request and answers it at once
 * with a prepared reply. A test sets the player's data, shows a popup, clicks objects by their
 * names and reads the outcome from shared singletons such as UserDataManager, LevelHandover and
 * Screens.
 */
#include "engine/ui/widgets/Button.h"
#include "foundation/dialogs/InfoWindow.h"
#include "level/LevelGame.h"
#include "level/popups/BuyBoosterPopup.h"
#include "level/popups/BuyLivePopup.h"
#include "level/popups/BuyStartBonusPopup.h"
#include "level/popups/PlayMetaScreen.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/apicore/TimeUtil.h"

namespace {

using namespace game;
using testing::ElementsAre;
using testing::IsEmpty;

// The popups over a level, with a server that answers when the test wants it.
struct Popups : LevelGame {
    // The request's name, followed by the value of its first field if it has one, as in
    // "buy_start_bonus 1".
    std::vector<std::string> asked;
    // Read at the moment a request comes in, so a test can change it until just before the click.
    std::string reply = R"({"Code":200,"UserWallet":{"MoneyAmount":100}})";

    Popups() {
        UserData player;
        player.gameLevel = 20;
        UserDataManager::Instance().SetUserData(player);
        world.Get<engine::Templates>().Make("shell/Managers");
        Enter(Rows({"*****", "*****", "*****"}, {{GameItem::ColorChip, ItemColor::Red, 9}}));
        auto& post = PlayerDataPorts::Instance().post;
        // Replaced after Enter, so requests made while the level opens are not in the list. The
        // former function is kept in the closure because "load_xml" still has to reach it.
        post = [this, before = post](const Request& request, const PlayerDataPorts::Answer& answer) {
            if (request.name == "load_xml") return before(request, answer);
            // Some requests, such as "buy_lives", come without fields, and front() must not be
            // called on an empty list.
            asked.push_back(request.name + (request.fields.empty() ? "" : " " + request.fields.front().second.Text()));
            answer(reply);
        };
    }

    template <class Data> void Show(const Data& what) {
        Screens::Instance().ShowScreen(what, true);
        Run(0.5f);
    }
    void Click(const std::string& path) {
        engine::Object* object = world.FindByName(path);
        // ASSERT leaves just this helper: a wrong path is reported, but the calling test goes on.
        ASSERT_TRUE(object) << path;
        object->Get<engine::Button>()->Click();
        Run(0.1f);
    }
    static UserData& Player() { return UserDataManager::UserData(); }
    static ScreenType Current() { return Screens::Instance().CurrentScreen(); }
};

TEST_F(Popups, AStartBonusIsChosenBoughtOrStillLocked) {
    // The second bonus has index 1 but is counted in startBonuses2Amount. With none in stock its
    // button leads to the shop instead of toggling the choice.
    Player().boosters->startBonuses2Amount = 0;
    Show(ScreenType::PlayMeta);
    Click("StartBonuses");
    EXPECT_TRUE(LevelHandover::Instance().IsStartBoosterSelected(0));
    Click("StartBonuses");
    EXPECT_FALSE(LevelHandover::Instance().IsStartBoosterSelected(0));

    Click("StartBonuses (1)");
    ASSERT_EQ(Current(), ScreenType::BuyStartBonus);
    Click("BuyButton");
    EXPECT_THAT(asked, ElementsAre("buy_start_bonus 1"));
    // The balance is the 100 from the reply's UserWallet, not the old balance less a price.
    EXPECT_EQ(Player().wallet->moneyAmount, 100);
    EXPECT_TRUE(LevelHandover::Instance().IsStartBoosterSelected(1));
    EXPECT_EQ(Current(), ScreenType::PlayMeta);

    // The level falls while the screen is already open, so the lock must follow the present level.
    // 6 is one short of the 7 in the hint.
    Player().gameLevel = 6;
    Click("StartBonuses (2)");
    EXPECT_EQ(world.FindByName("UnavailableHint")->GetBelow<engine::Text>()->text, "Opens at level 7");
    EXPECT_FALSE(LevelHandover::Instance().IsStartBoosterSelected(2));
}

TEST_F(Popups, ABonusThatIsFreeIsNeverChosenUntilItsTimeIsOver) {
    // Chosen beforehand on purpose: the choice must be gone once the popup has been open and
    // clicked during the free time.
    LevelHandover::Instance().SetStartBoosterSelected(0, true);
    // Static, so that the lambda below can read it without a capture.
    static int64_t now;
    now = 1'000'000;
    TimeUtil::SetUtcSource([] { return now; });
    Player().boosters->endlessStartBooster1EndTime = now + 60'000;
    Show(ScreenType::PlayMeta);
    engine::Object& timer = *world.FindByName("StartBonuses")->FindBelow("Timer");
    EXPECT_TRUE(timer.IsActive());
    Click("StartBonuses");
    EXPECT_TRUE(world.FindByName("EndlessHint"));
    EXPECT_FALSE(LevelHandover::Instance().IsStartBoosterSelected(0));
    // One more than the 60'000 set above, so the end has just passed.
    now += 60'001;
    Run(0.1f);
    EXPECT_FALSE(timer.IsActive());
    // The time source is shared by the whole program, and the fixed clock would otherwise stay for
    // later tests.
    TimeUtil::SetUtcSource({});
}

TEST_F(Popups, WhoHasTooFewCoinsIsToldAndNothingIsAsked) {
    // One coin below the price. With 3900 the same click goes through, which pins the limit from
    // both sides.
    Player().wallet->moneyAmount = 3899;
    Show(BuyBoosterData{BoosterType::VerticalLine});
    Click("BuyButton");
    EXPECT_THAT(asked, IsEmpty());
    EXPECT_TRUE(InfoWindow::Instance().IsShow() || Current() == ScreenType::Bank);
    Player().wallet->moneyAmount = 3900;
    Show(BuyBoosterData{BoosterType::VerticalLine});
    Click("BuyButton");
    EXPECT_THAT(asked, ElementsAre("buy_booster 3"));
    EXPECT_EQ(Current(), ScreenType::MainGame);
    EXPECT_EQ(UserDataManager::Instance().gameCounters.buyHammer, 3);
}

TEST_F(Popups, AFailedPurchaseLeavesThePlayerWhereTheyWere) {
    reply = R"({"Code":500})";
    Show(ScreenType::BuyLive);
    Click("BuyButton"); // no life is missing
    EXPECT_THAT(asked, IsEmpty());
    // The popup is left and opened again, so that it starts from the new number of lives.
    Screens::Instance().ShowScreen(ScreenType::MainGame, true);
    Player().userMetaGameData->lives = 1;
    Show(ScreenType::BuyLive);
    Click("BuyButton");
    Click("BuyButton");
    // Two clicks give two requests: after a refusal the button for lives works again without
    // reopening the popup.
    EXPECT_THAT(asked, ElementsAre("buy_lives", "buy_lives"));
    EXPECT_TRUE(InfoWindow::Instance().IsShow());
    EXPECT_EQ(Current(), ScreenType::BuyLive);
    EXPECT_EQ(Player().wallet->moneyAmount, 3000);

    // A booster's button rests until the popup is opened again.
    Show(BuyBoosterData{BoosterType::Hammer});
    Click("BuyButton");
    Click("BuyButton");
    // Two requests for lives and one for the hammer; the second click on the resting button adds
    // none.
    EXPECT_EQ(asked.size(), 3u);
    Show(BuyBoosterData{BoosterType::Hammer});
    Click("BuyButton");
    EXPECT_EQ(asked.size(), 4u);
}

// The events' card, as far as the popup knows it.
struct TestCard : engine::Component, EventCard {
    // Empty while no event is shown, as Hide clears it.
    std::string shown;
    void Show(const std::string& eventId) override { shown = eventId; }
    void Hide() override { shown.clear(); }
};

TEST_F(Popups, TheCardOfARaceComesOutBesideThePopup) {
    auto* popup = Screens::Instance().GetScreen(ScreenType::PlayMeta);
    engine::Object& panel = *popup->Owner().FindBelow("EventPanel");
    engine::Object& content = *popup->Owner().FindBelow("Content");
    // Hung into the panel by hand, so the test can read which event the popup passes on.
    auto& card = panel.AddChild("Card").Add<TestCard>();
    Show(ScreenType::PlayMeta);
    EXPECT_FALSE(panel.IsActive());

    Screens::Instance().ShowScreen(ScreenType::MainGame, true);
    UserEvents events;
    // Counted from the player's own clock, so that the race is still running when the popup opens.
    int64_t later = TimeUtil::TimeNow(Player()) + 100'000;
    events.userEventsJson = {{.id = "PirateRace", .state = EventState::Active, .endTime = later}};
    UserDataManager::Instance().SetUserEvents(events, true);
    Show(ScreenType::PlayMeta);
    Run(0.2f);
    EXPECT_EQ(card.shown, "PirateRace");
    float left = panel.AnchoredPosition().x - panel.Size().x / 2;
    // How far the content's right edge reaches over the panel's left edge, with positions taken as
    // middles. Content at 0 and 420 wide ends at 210; a panel at 300 and 200 wide begins at 200,
    // so 10 is hidden. Zero or less would leave a gap between them.
    float hidden = content.AnchoredPosition().x + content.Size().x / 2 - left;
    EXPECT_GT(hidden, 0);
    EXPECT_LT(hidden, 20);
    EXPECT_FLOAT_EQ(content.AnchoredPosition().x, 0); // the goose has the other side
}

} // namespace
