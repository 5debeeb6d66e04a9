#include "StoreWorld.h"

namespace {

using namespace game;

// What each store's servers read, in their order.
TEST(PaymentForms, SayWhatProvesThePayment) {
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
        BuildConfiguration::Instance().gameVersion = "1.0";
        UserDataManager::UserData().gameLevel = 7;
        std::string sent;
        PlayerDataPorts::Instance().post = [&](const Request& request, const PlayerDataPorts::Answer& answer) {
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

} // namespace
