/*
 * Buys a product, breaks the purchase off at a chosen point, kills the game and starts it again on
 * the same preferences; by then the coins must have come exactly once. Outside lives through both
 * runs and holds what the store and the server know, while each StoreWorld is one run of the game.
 * serve puts the trouble into the post port, first the one under test and then none.
 */
#include "StoreWorld.h"
#include "playerdata/UserDataStore.h"

namespace {

using namespace game;

// Where a purchase breaks off. The game is killed there and started again.
ENUM(Break, Nowhere, BeforeServerWasAsked, Offline, ReplyLost, StoreNotTold)

struct Case {
    PlatformMode platform;
    std::string product;
    int coins; // in it
};

struct InterruptedPurchase : testing::TestWithParam<std::tuple<Case, Break>> {};

constexpr const char* Notes = "UnfinishedPayments";

TEST_P(InterruptedPurchase, IsCreditedOnce) {
    auto [what, where] = GetParam();
    bool onComputer = what.platform == PlatformMode::PC;
    Outside outside;
    outside.deaf = where == Break::StoreNotTold;
    std::unique_ptr<engine::Preferences> memory;
    std::string notes; // of the device, as they were when the server was asked

    auto serve = [&](Break trouble) {
        auto& post = PlayerDataPorts::Instance().post;
        // trouble is copied because serve has returned by the time a request comes. The port found
        // here is kept for the computer, where it handles the payment instead of Outside.
        post = [&, trouble, onDevice = post](const Request& request, const PlayerDataPorts::Answer& answer) {
            notes = engine::World::Current().Get<engine::Platform>().preferences->GetText(Notes, "[]");
            if (trouble == Break::BeforeServerWasAsked) return;
            if (trouble == Break::Offline) return answer(R"({"Code":515})");
            auto reply = [&](const std::string& text) {
                // The request has been carried out and just its answer is lost, so asking again
                // must not pay twice.
                if (trouble != Break::ReplyLost) answer(text);
            };
            if (onComputer) return onDevice(request, reply);
            reply(outside.Credit(request, what.product, what.coins));
        };
    };
    {
        StoreWorld game(what.platform, outside);
        UserOffer offer{.offerId = "StartPack_1", .state = SpecialOfferState::Active};
        offer.CreateSlots(1);
        // The offer must still be open in the second run, which gets it from the preferences saved
        // below.
        offer.endTime = std::numeric_limits<int64_t>::max();
        UserDataManager::UserData().userOffers = {offer};
        auto& preferences = *game.world.Get<engine::Platform>().preferences;
        UserDataStore(preferences).Save(UserDataManager::UserData());
        serve(where);
        game.Open();
        game.Connect();
        std::optional<bool> bought;
        StoreController::Instance().Purchase(what.product, [&](bool yes) { bought = yes; });
        if (onComputer) game.Answer(true);
        // Without an answer the callback doesn't come and the payment stays in process. Being
        // offline does give an answer, and the purchase ends with false.
        bool ended = where != Break::BeforeServerWasAsked && where != Break::ReplyLost;
        EXPECT_EQ(bought.has_value(), ended);
        EXPECT_EQ(StoreController::Instance().PayInProcess(), !ended);
        EXPECT_EQ(bought.value_or(false), ended && where != Break::Offline);
        // Puts the notes back as they stood at the last request, as if the game had died before it
        // could strike the payment out.
        if (where == Break::StoreNotTold) preferences.SetText(Notes, notes);
        memory = game.Kill();
    }
    outside.deaf = false;
    StoreWorld game(what.platform, outside, std::move(memory));
    serve(Break::Nowhere);
    game.Open();
    game.Connect();
    game.world.Run(std::chrono::seconds(1));
    EXPECT_EQ(game.Coins(), 3000 + what.coins);
    // A pack of 7000 makes 10000 in the game on every platform. Outside shows the same sum, except
    // for the computer, where it was not asked and stays at 3000.
    EXPECT_EQ(outside.coins, onComputer ? 3000 : 3000 + what.coins);
    EXPECT_TRUE(outside.unsettled.empty());
    EXPECT_EQ(game.world.Get<engine::Platform>().preferences->GetText(Notes, "[]"), "[]");
}

constexpr const char* pack = "moneypack3";
constexpr const char* offer = "offerstartpack1";

// Gives names such as PC_moneypack3_Offline. Googletest wants them unique and made of letters,
// digits and underscores.
std::string NameOf(const testing::TestParamInfo<std::tuple<Case, Break>>& info) {
    const auto& [what, where] = info.param;
    return std::string(engine::EnumName(what.platform)) + "_" + what.product + "_" +
           std::string(engine::EnumName(where));
}

// Ten purchases with five breaks each make fifty tests.
INSTANTIATE_TEST_SUITE_P(
    AllStores, InterruptedPurchase,
    testing::Combine(testing::Values(Case{PlatformMode::PC, pack, 7000}, Case{PlatformMode::PC, offer, 3200},
                                     Case{PlatformMode::MOBILE, pack, 7000}, Case{PlatformMode::MOBILE, offer, 3200},
                                     Case{PlatformMode::FB, pack, 7000}, Case{PlatformMode::FB, offer, 3200},
                                     Case{PlatformMode::VK, pack, 7000}, Case{PlatformMode::OK, pack, 7000},
                                     Case{PlatformMode::YA, pack, 7000},
                                     Case{PlatformMode::AMAZON_ANDROID, pack, 7000}),
                     testing::Values(Break::Nowhere, Break::BeforeServerWasAsked, Break::Offline, Break::ReplyLost,
                                     Break::StoreNotTold)),
    NameOf);

} // namespace
