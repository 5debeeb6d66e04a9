/*
 * Checks when special offers start, show and end. The fixture loads six offers into OffersManager,
 * lets the offline server answer its requests and notes each request in asked. Tests post game
 * events or call the manager, move the clock by hand, and compare the requests sent with the
 * popups on the screen. Time and the offers file are shared by the process, so the destructor puts
 * them back.
 */
#include <gmock/gmock.h>

#include "commerce/offers/OffersLastChanceChecker.h"
#include "commerce/offers/OffersManager.h"
#include "engine/scenes/Content.h"
#include "engine/scenes/Templates.h"
#include "foundation/ports/ContentPort.h"
#include "foundation/screens/Screens.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/apicore/OffersUtil.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/XMLUtil.h"
#include "server/startup/OfflineStart.h"

namespace {

using namespace game;
using testing::ElementsAre;
using testing::IsEmpty;

// Two offers share the trigger for spent moves and two the one for closing the bank, to show how
// each moment treats a pair. Coins has no trigger, so tests start it themselves. LifeTime and
// LastChance are in seconds, while the test clock counts milliseconds.
constexpr const char* offersFile = R"(<OffersData>
  <Offer OfferID="Moves1" SceneName="OfferBluePopup" LifeTime="60" PendingOffer="true"><Triggers><SpentAllMovesTrigger/></Triggers></Offer>
  <Offer OfferID="Moves2" SceneName="OfferBookPopup" LifeTime="60" PendingOffer="true"><Triggers><SpentAllMovesTrigger/></Triggers></Offer>
  <Offer OfferID="Bank1" SceneName="OfferArtPopup" LifeTime="60" PendingOffer="true"><Triggers><CloseBankTrigger/></Triggers></Offer>
  <Offer OfferID="Bank2" SceneName="OfferSeaPopup" LifeTime="60" PendingOffer="true"><Triggers><CloseBankTrigger/></Triggers></Offer>
  <Offer OfferID="Level" SceneName="OfferGamePopup" LifeTime="60" PendingOffer="true"><Triggers><ChangeScreenTrigger Direction="FromM3"/></Triggers></Offer>
  <Offer OfferID="Coins" SceneName="OfferMinePopup" LifeTime="60" LastChance="30" PendingOffer="true"><Actions><CoinUIModifyAction/></Actions></Offer>
</OffersData>)";

// The game's own server answers, on a clock of the test's own.
struct OffersGame : testing::Test {
    engine::World world{engine::Headless, 1};
    // Static because the time source captures nothing. It keeps its value between tests, so the
    // constructor sets it back.
    static inline int64_t now = 0;
    std::vector<std::string> asked;
    int updates = 0;

    OffersGame() {
        world.Get<engine::Content>().AddFolder("content");
        now = 1'000'000;
        TimeUtil::SetUtcSource([] { return now; });
        StartOffline(world);
        XMLUtil::AddToCache("offersData", offersFile);
        // Every scene counts as loaded at once, so popups don't wait for content.
        ContentPort::Instance().loadScene = [](const auto&, const auto&, const auto& done) { done(true); };
        world.Get<engine::Templates>().Make("shell/Screens");
        world.Create("Offers").Add<OffersManager>();
        world.Step(0);
        auto& post = PlayerDataPorts::Instance().post;
        // Notes the request and passes it on. The server's function is copied into the lambda
        // before post is overwritten, so the call goes to the server and not back to this lambda.
        // It has to come after StartOffline, or there would be no server to wrap.
        post = [this, server = post](const Request& request, const PlayerDataPorts::Answer& answer) {
            asked.push_back(request.name + " " + request.Text("offer_id"));
            server(request, answer);
        };
        UniversalEventBus::EventBus().Subscribe<OffersActionsUpdateEvent>(world.Get<EventBus>(),
                                                                          [this](const auto&) { ++updates; });
        // The first list holds offers to start at once, the second those that wait for their
        // trigger. Here all of them wait.
        Offers().UpdateReceivedOffersData({}, OffersUtil::GetAllOffers());
    }
    ~OffersGame() override {
        TimeUtil::SetUtcSource({});
        XMLUtil::ClearCache();
    }

    static OffersManager& Offers() { return OffersManager::Instance(); }
    template <class Event> static void Post(const Event& event) { UniversalEventBus::EventBus().Post(event); }
};

TEST_F(OffersGame, EachMomentStartsItsOffers) {
    Post(SpentAllMovesEvent()); // the player needs help now, and one offer is enough
    EXPECT_THAT(asked, ElementsAre("start_offer Moves1"));
    EXPECT_EQ(Screens::Instance().ActivePopupsCount(), 1);
    asked.clear();

    // Hands all the offers out again, so that what the last event started doesn't affect the next
    // part.
    Offers().UpdateReceivedOffersData({}, OffersUtil::GetAllOffers());
    Post(CloseBankEvent());
    EXPECT_THAT(asked, ElementsAre("start_offer Bank1", "start_offer Bank2"));
    EXPECT_EQ(Screens::Instance().ActivePopupsCount(), 3);
    asked.clear();

    Offers().UpdateReceivedOffersData({}, OffersUtil::GetAllOffers());
    Post(ChangeScreenEvent{{}, ChangeScreenDirection::FromMeta});
    EXPECT_THAT(asked, IsEmpty());
    // Coming from a match the offer starts but doesn't open: the popups stay at 3 until
    // ShowReadyToShowOffers makes them 4.
    Post(ChangeScreenEvent{{}, ChangeScreenDirection::FromM3});
    EXPECT_THAT(asked, ElementsAre("start_offer Level"));
    EXPECT_EQ(Screens::Instance().ActivePopupsCount(), 3); // the map shows it when it has time
    Offers().ShowReadyToShowOffers();
    EXPECT_EQ(Screens::Instance().ActivePopupsCount(), 4);
}

TEST_F(OffersGame, TheMapShowsAnOfferWhoseStartTookAWhile) {
    std::vector<std::function<void()>> late;
    auto& post = PlayerDataPorts::Instance().post;
    post = [&, server = post](const Request& request, const PlayerDataPorts::Answer& answer) {
        // Copies the request and the answer, because the references passed in may be gone by the
        // time the test lets the call through.
        late.emplace_back([=] { server(request, answer); });
    };
    Post(ChangeScreenEvent{{}, ChangeScreenDirection::FromM3});
    Offers().ShowReadyToShowOffers();
    EXPECT_EQ(Screens::Instance().ActivePopupsCount(), 0);
    // Only now does the server hear of the start. The first ShowReadyToShowOffers found nothing to
    // show, and the second has to find the offer.
    late.at(0)();
    Offers().ShowReadyToShowOffers();
    EXPECT_EQ(Screens::Instance().ActivePopupsCount(), 1);
}

TEST_F(OffersGame, WhatIsSoldStaysWithATick) {
    Offer offer{.offerID = "Two", .sceneName = "OfferGamePopup"};
    offer.offerPacks.offerPacks = {{.productID = "offerstartpack21", .discount = 40},
                                   {.productID = "offerstartpack22"}};
    UserOffer started{.offerId = "Two", .endTime = now + 1000, .state = SpecialOfferState::Active};
    // The states go with the packs by position: the first pack is bought, the second still for
    // sale.
    started.SetSlotStates({SpecialOfferSlotState::Bought, SpecialOfferSlotState::Available});
    UserDataManager::UserData().userOffers = {started};
    Offers().ShowOfferScreen(offer);
    for (const char* name : {"Slot1", "Slot2"}) {
        engine::Object& slot = *world.FindByName(name);
        bool sold = slot.name == "Slot1";
        EXPECT_TRUE(slot.IsActive());
        EXPECT_EQ(slot.Find("Sold")->IsActiveSelf(), sold);
        EXPECT_EQ(slot.Find("Buy")->IsActiveSelf(), !sold);
        // Neither slot shows a discount: the first has one of 40 but is sold, the second has none.
        EXPECT_FALSE(slot.Find("Discount")->IsActiveSelf());
    }
}

// The reply to the first start still names the second offer.
TEST_F(OffersGame, AnOfferIsStartedOnceHoweverOftenItIsNamed) {
    auto ready = OffersUtil::GetAllOffers();
    ready.resize(2);
    // Keeps the answers back, so that the test decides when each request is answered and with
    // what.
    std::vector<PlayerDataPorts::Answer> waiting;
    PlayerDataPorts::Instance().post = [&](const Request& request, const PlayerDataPorts::Answer& answer) {
        asked.push_back(request.Text("offer_id"));
        waiting.push_back(answer);
    };
    Offers().UpdateReceivedOffersData(ready, {});
    // Names Moves2 again, and still there must be only one request for it.
    waiting[0](R"({"Code":200,"Content":[],"ReadyToStartOffers":[{"offerID":"Moves2"}]})");
    EXPECT_THAT(asked, ElementsAre("Moves1", "Moves2"));
    // A failed start has to free the offer: the call below then sends a third request.
    waiting[1](R"({"Code":500})");
    Offers().StartOffer(ready[1]); // it may be tried again
    EXPECT_EQ(asked.size(), 3u);
}

TEST_F(OffersGame, WhatAnOfferChangesEndsWithIt) {
    Offers().StartOffer(*OffersUtil::GetOfferData("Coins"));
    EXPECT_TRUE(Offers().HasAction<offers::CoinUIModifyAction>());
    EXPECT_FALSE(Offers().HasAction<offers::BankSlotModifyAction>());
    // One millisecond short of the 60 seconds. The clock moves only by hand, so running the world
    // for 100 milliseconds doesn't use up the rest.
    now += 59'999;
    // Starting the offer may have posted updates too; only those from its end should count.
    updates = 0;
    world.Run(std::chrono::milliseconds(100));
    EXPECT_EQ(updates, 0);
    now += 1;
    world.Run(std::chrono::milliseconds(100));
    EXPECT_EQ(updates, 1);
    EXPECT_FALSE(Offers().HasAction<offers::CoinUIModifyAction>());
}

TEST_F(OffersGame, TheLastChanceIsUsedOnceAndOnlyWhenThePlayerIsIdle) {
    Offers().StartOffer(*OffersUtil::GetOfferData("Coins"));
    world.Create("LastChance").Add<OffersLastChanceChecker>();
    // Drops the request that started the offer, so that sizes below count only what the checker
    // sends.
    asked.clear();
    // Moves the clock, lets the checker run for a moment and returns the number of requests so
    // far, not just the new ones.
    auto after = [&](int64_t milliseconds) {
        now += milliseconds;
        world.Run(std::chrono::milliseconds(50));
        return asked.size();
    };
    EXPECT_EQ(after(30'001), 0u); // not on the map
    world.Create("Map").Add<ScreenBase>();
    Screens::Instance().ShowScreen(ScreenType::MainMeta, true);
    // Back to 29,999 milliseconds after the start, when 30,001 are left and the last 30 seconds
    // haven't begun. Two more milliseconds leave 29,999, and the request goes out; one more must
    // not send it again.
    now -= 2;
    EXPECT_EQ(after(0), 0u);
    EXPECT_EQ(after(2), 1u);
    EXPECT_EQ(after(1), 1u);
    EXPECT_THAT(asked, ElementsAre("use_offer_last_chance Coins"));
}

} // namespace
