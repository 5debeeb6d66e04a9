/*
 * Buys on one platform after another and compares, as plain text, what leaves the game: first the
 * request that goes to the server, then what the analysts are told. Every round has a fresh
 * Outside and StoreWorld, and the post port is replaced before the game opens. In the first test
 * the payment gets no answer, since only its form matters; in the second Outside credits it,
 * because the reports follow a payment that went through.
 */
#include "StoreWorld.h"
#include "commerce/analytics/AnalyticsUtil.h"

namespace {

using namespace game;

// What each store's servers read, in their order.
TEST(PaymentForms, SayWhatProvesThePayment) {
    // A form is the door, a slash, the request's name and then its fields in order; an empty door
    // leaves the slash in front, as in /pay. An offer goes out by its own id and slot on MOBILE
    // and FB, but by the product's name on AMAZON_ANDROID.
    struct {
        PlatformMode platform;
        const char* product;
        const char* form;
    } cases[] = {
        {PlatformMode::MOBILE, "moneypack3",
         "/pay itemId=moneypack3 orderID=1001 developerPayload=secret purchaseToken=secret api=mobilepay"},
        {PlatformMode::MOBILE, "offerstartpack1", "/buy_offer_slot offer_id=StartPack_1 slot=0"},
        {PlatformMode::AMAZON_ANDROID, "offerstartpack1",
         "mobilepay//amazonandroidpay itemId=offerstartpack1 receiptId=1001 purchaseDate=5"},
        {PlatformMode::FB, "moneypack3",
         "/pay itemId=moneypack3 orderId=1001 purchaseToken=secret1001 version=1.0 origin=Match3"},
        {PlatformMode::FB, "offerstartpack1",
         "/buy_offer_slot offer_id=StartPack_1 slot=0 orderId=1001 purchaseToken=secret1001 version=1.0 origin=Meta"},
        {PlatformMode::OK, "moneypack3", "okpay/okpay version=1.0"},
        {PlatformMode::VK, "moneypack3",
         "vkpay/get_purchase_data orderId=1001 version=1.0 origin=Match3 originNumber=7"},
        {PlatformMode::YA, "moneypack3",
         "yapay/yapay itemId=moneypack3 purchaseToken=secret1001 signature=secret version=1.0 origin=Match3 "
         "originNumber=7"},
    };
    for (const auto& [platform, product, form] : cases) {
        Outside outside;
        StoreWorld game(platform, outside);
        // These two values come back in the forms as version=1.0 and originNumber=7.
        BuildConfiguration::Instance().gameVersion = "1.0";
        UserDataManager::UserData().gameLevel = 7;
        std::string sent;
        PlayerDataPorts::Instance().post = [&](const Request& request, const PlayerDataPorts::Answer& answer) {
            // Each request overwrites the one before, so the last one is compared. The upload of
            // the player's state gets an answer so that the game can go on to the payment.
            sent = request.door + "/" + request.name;
            for (const auto& [name, value] : request.fields) sent += " " + name + "=" + value.Text();
            if (request.name == "send_user_state") answer(R"({"Code":200,"Content":{}})");
        };
        game.Open();
        game.Connect();
        StoreController::Instance().Purchase(product);
        EXPECT_EQ(sent, form);
    }
}

// Writes into the test's string, because the object itself is given away to AnalyticsUtil. The
// event starts the text and the payment is added to it, so the event has to come first. The
// event's fields are read by position: the fourth must hold text and the fifth a float, or
// std::get throws.
struct Books : IAnalyticsService {
    explicit Books(std::string& told) : told(told) {}
    std::string& told;

    void SendEvent(std::string_view name, const AnalyticsData& data) override {
        if (name != "first_payment_succeed") return;
        told = std::get<std::string>(data[3].second) + " " + std::to_string(std::get<float>(data[4].second));
    }
    void RealPayment(const RealPaymentData& payment) override {
        told += ", " + payment.inAppCurrencyISOCode + " " + std::to_string(payment.inAppPrice) + " for " +
                payment.inAppName + " by " + payment.transactionId;
    }
};

// The networks pay the game in roubles, whatever their own money is called.
TEST(PaymentForms, AnalystsHearOfThePriceInBothKindsOfMoney) {
    // The first price is in the store's money and the second is what the game reports as paid. OK
    // and YA use the same rate, 299 * 0.4166 = 124.5634 and 18.99 * 0.4166 = 7.911234, while a
    // vote of VK counts as 3 roubles, 42 * 3 = 126. The other platforms report the same price
    // twice.
    std::pair<PlatformMode, const char*> cases[] = {
        {PlatformMode::MOBILE, "RUB 18.990000, RUB 18.990000 for Traveller's pack by T"},
        {PlatformMode::AMAZON_ANDROID, "USD 18.990000, USD 18.990000 for Traveller's pack by T"},
        {PlatformMode::FB, "YAN 18.990000, YAN 18.990000 for Traveller's pack by T"},
        {PlatformMode::OK, "ok 299.000000, RUB 124.563400 for Traveller's pack by T"},
        {PlatformMode::VK, "votes 42.000000, RUB 126.000000 for moneypack3 by T"},
        {PlatformMode::YA, "yan 18.990000, RUB 7.911234 for Traveller's pack by secret"},
    };
    for (const auto& [platform, report] : cases) {
        Outside outside;
        StoreWorld game(platform, outside);
        auto& build = BuildConfiguration::Instance();
        build.buildMode = BuildMode::RELEASE;
        build.serverMode = ServerMode::Prod;
        std::string told;
        AnalyticsUtil::Instance().Add(std::make_unique<Books>(told));
        PlayerDataPorts::Instance().post = [&](const Request& request, const PlayerDataPorts::Answer& answer) {
            answer(outside.Credit(request, "moneypack3", 7000));
        };
        game.Open();
        game.Connect();
        StoreController::Instance().Purchase("moneypack3");
        EXPECT_EQ(told, report);
    }
}

} // namespace
