/*
 * Plays whole runs of the game against invented stores, so that a purchase can be followed from
 * the click to the coins. Outside holds what must survive a run; a test makes it first, and the
 * billing fakes and the page keep only references to it. A purchase goes through Pay into
 * unsettled, is told to the game, is turned into coins by Credit, and leaves the list with Settle.
 * A StoreWorld is a single run, and the preferences that Kill takes from it can be given to the
 * next.
 */
#pragma once

#include <gmock/gmock.h>

#include "commerce/host/HostPage.h"
#include "commerce/store/Billing.h"
#include "commerce/store/StoreController.h"
#include "engine/Platform.h"
#include "engine/platform/LogCapture.h"
#include "engine/scenes/Content.h"
#include "engine/scenes/Templates.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/dialogs/ConfirmDialogue.h"
#include "foundation/dialogs/InfoWindow.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/XMLUtil.h"
#include "server/startup/OfflineStart.h"

namespace game {

// A payment as the outside world remembers it, however often the game is killed.
struct Payment {
    std::string product;
    std::string id;
};

// All that lies outside the game: the stores with what they wait to be told of, and the far server with its books.
struct Outside {
    // Filled by Pay and emptied by Settle. The fakes tell the game of these again when it starts
    // or asks, which is how a purchase outlives a killed run.
    std::vector<Payment> unsettled;
    std::vector<std::string> credited; // by key
    int coins = 3000;
    // Only counts up, so an id isn't used again after its payment was settled.
    int payments = 0;
    bool deaf = false; // the game's word that a purchase is settled doesn't arrive

    // Nothing is sold again before it was settled.
    Payment Pay(const std::string& product) {
        // At most one payment per product waits here. The first Pay for "moneypack3" gives id
        // 1001, and so does a second before Settle; after Settle the next is 1002.
        auto known = std::ranges::find(unsettled, product, &Payment::product);
        if (known != unsettled.end()) return *known;
        return unsettled.emplace_back(Payment{product, std::to_string(1000 + ++payments)});
    }
    void Settle(const std::string& id) {
        // When deaf, the payment stays listed and will be told again. An id that isn't listed
        // changes nothing.
        if (!deaf) std::erase_if(unsettled, [&](const Payment& payment) { return payment.id == id; });
    }
    std::string Credit(const Request& request, const std::string& product, int amount) {
        // The key makes a repeated request harmless. From 3000 coins, a credit of 7000 answers
        // 10000, and the same key sent again still answers 10000, because the reply carries the
        // balance and not the amount added.
        if (!std::ranges::count(credited, request.key)) {
            credited.push_back(request.key);
            coins += amount;
        }
        return R"({"Code":200,"Content":[],"ItemId":")" + product +
               R"(","TransactionId":"T","PurchaseToken":"secret",)" + R"("UserWallet":{"MoneyAmount":)" +
               std::to_string(coins) + "}}";
    }
};

struct PhoneBilling : Billing {
    explicit PhoneBilling(Outside& outside) : outside(outside) {}
    Outside& outside;

    void Report(const Payment& payment) {
        // JSON within JSON within JSON: Payload is a string holding an object whose "json" is
        // again such a string, so the quotes gain backslashes at each level.
        purchased({payment.product, payment.id,
                   R"({"Payload":"{\"json\":\"{\\\"purchaseToken\\\":\\\"secret\\\"}\",\"signature\":\"secret\"}"})"});
    }
    void Initialise(const std::vector<std::string>& ids) override {
        std::vector<BillingProduct> products;
        for (const std::string& id : ids) products.push_back({id, "18,99 ₽", "RUB"});
        initialised(products);
        // Walks over a copy, since the game may confirm a payment while it is being told of it,
        // and Settle would then erase from the list under the loop.
        for (const Payment& payment : std::vector(outside.unsettled)) Report(payment);
    }
    void Buy(const std::string& id) override { Report(outside.Pay(id)); }
    void Confirm(const std::string& id) override { outside.Settle(id); }
};

struct AmazonDevice : AmazonBilling {
    explicit AmazonDevice(Outside& outside) : outside(outside) {}
    Outside& outside;

    void GetProductData(const std::vector<std::string>& skus) override {
        std::map<std::string, std::string> prices;
        for (const std::string& sku : skus) prices[sku] = "$18.99";
        productData(prices);
    }
    void Purchase(const std::string& sku) override {
        purchaseResult("SUCCESSFUL", AmazonReceipt{sku, outside.Pay(sku).id, 5});
    }
    void GetPurchaseUpdates() override {
        std::vector<AmazonReceipt> receipts;
        // The receipts are gathered before the game hears of any, so a fulfilment reported from
        // within purchaseUpdates can't disturb this loop.
        for (const Payment& payment : outside.unsettled) receipts.push_back({payment.product, payment.id, 5});
        purchaseUpdates(receipts);
    }
    void NotifyFulfillment(const std::string& id) override { outside.Settle(id); }
};

// The pages, with all that they answer to a store.
struct Page {
    Outside& outside;

    // Record writes a token as this word and the payment's id, and ConsumePurchase cuts the word
    // off again: "secret1001" settles 1001. The same word is what the log is searched for at the
    // end of a run.
    static constexpr std::string_view tokenStart = "secret";
    static std::string Record(const Payment& payment) {
        return R"({"productID":")" + payment.product + R"(","paymentID":")" + payment.id +
               R"(","purchaseToken":"secret)" + payment.id + R"(","signature":"secret"})";
    }
    // Takes names such as "VKAPI.Purchase", split at the first dot into the api and what is asked
    // of it. The dot is required: without it the second substr throws. Answers go back under the
    // same api, before this call returns.
    void operator()(const std::string& function, const HostPage::Arguments& arguments) const {
        auto& page = HostPage::Instance();
        std::string api = function.substr(0, function.find('.'));
        std::string asked = function.substr(api.size() + 1);
        if (asked == "PaymentsInit")
            page.Receive(api + ".PaymentsCatalogReady",
                         R"([{"id":"moneypack3","productID":"moneypack3","price":"18.99","priceCurrencyCode":"YAN"}])");
        if (asked == "ConsumePurchase") outside.Settle(arguments[0].substr(tokenStart.size()));
        if (asked == "GetUnconsumedUserPurchases") {
            std::string all;
            // The comma comes before each record but the first; with nothing unsettled the answer
            // is "[]".
            for (const Payment& payment : outside.unsettled) all += (all.empty() ? "" : ",") + Record(payment);
            page.Receive(api + ".UnconsumedUserPurchasesLoaded", "[" + all + "]");
        }
        if (asked != "Purchase") return;
        // These two forget a payment once they have told of it.
        if (api == "OKAPI") return page.Receive("OKAPI.APICallback", R"({"method":"showPayment","result":"ok"})");
        // Takes a number from the counter that Pay uses but lists nothing in unsettled, so this
        // payment doesn't turn up among the unconsumed ones later.
        if (api == "VKAPI") return page.Receive("VKAPI.PurchaseSuccess", std::to_string(1000 + ++outside.payments));
        page.Receive(api + ".PurchaseSuccess", Record(outside.Pay(arguments[0])));
    }
};

// One run of the game on a platform.
struct StoreWorld {
    engine::LogCapture log; // where nothing may appear that proves a payment
    engine::World world{engine::Headless, 1};

    StoreWorld(PlatformMode platform, Outside& outside, std::unique_ptr<engine::Preferences> memory = {}) {
        world.Get<engine::Content>().AddFolder("content");
        // Put in before the offline start, so that whatever reads the preferences from there on
        // finds those of the earlier run.
        if (memory) world.Get<engine::Platform>().preferences = std::move(memory);
        StartOffline(world); // brings the rules, and the server of a computer
        world.Get<BuildConfiguration>().platformMode = platform;
        world.Get<engine::Templates>().Make("ui/InfoWindow");
        world.Create("Questions").Add<ConfirmDialogueManager>();
        world.Get<engine::Templates>().Make("shell/Screens");
        // Start hooks run only when time passes, so the windows and screens just made get a moment
        // before the shop is used.
        world.Run(std::chrono::milliseconds(50));

        // Only phones and pages get PhoneBilling; a computer gets a service built from its world.
        // The Amazon fake is set for every platform, after Provide, so that it lands in the
        // service then in use.
        BillingServices::Instance().billing.reset();
        if (platform == PlatformMode::PC)
            world.Provide<BillingServices>(world);
        else
            BillingServices::Instance().billing = std::make_unique<PhoneBilling>(outside);
        BillingServices::Instance().amazon = std::make_unique<AmazonDevice>(outside);
        // The page is stored with a reference inside, so Outside has to outlive this world. Tests
        // may put another function in its place.
        HostPage::Instance().call = Page{outside};
        // The wallet starts from the far server's books: 3000 at first, 10000 for a run that
        // follows one credit of 7000.
        if (platform != PlatformMode::PC) UserDataManager::UserData().wallet->moneyAmount = outside.coins;
    }
    ~StoreWorld() {
        // Tokens and signatures in the fakes all contain this word, so a single search finds any
        // of them in the log.
        EXPECT_FALSE(log.Has("secret"));
        XMLUtil::ClearCache();
    }

    static StoreController& Open() {
        auto& shop = StoreController::Instance();
        shop.Init();
        return shop;
    }
    static void Connect() { StoreController::Instance().Store()->Connect(); }
    // On a computer the player is asked first.
    void Answer(bool yes) {
        // If no question is open, only the two seconds pass.
        if (auto* question = world.Find<ConfirmDialogue>())
            yes ? question->OnConfirmButtonAction() : question->OnDeclineButtonAction();
        world.Run(std::chrono::seconds(2));
    }
    // What a killed game leaves behind on the device.
    std::unique_ptr<engine::Preferences> Kill() {
        // The old world keeps running on blank preferences, so nothing it does afterwards reaches
        // those handed to the next run.
        return std::exchange(world.Get<engine::Platform>().preferences, std::make_unique<engine::Preferences>());
    }
    // What the game believes, which can lag behind Outside::coins until the server's answer has
    // arrived.
    static int Coins() { return UserDataManager::UserData().wallet->moneyAmount; }
};

} // namespace game
