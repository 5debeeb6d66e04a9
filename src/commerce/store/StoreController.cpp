/*
 * Picks the store for the platform and connects it with the rest of the game. `Init` opens the
 * store and fills `StorePort`, through which other code asks for prices and buys without knowing
 * the store. Connecting is a separate step, begun by whoever calls `connectStore`. Prices read
 * "---" until the store has connected, and a purchase goes through only while no other is under
 * way.
 */
#include "commerce/store/StoreController.h"

#include "commerce/store/AmazonAndroidStore.h"
#include "commerce/store/AndroidStore.h"
#include "commerce/store/FBStore.h"
#include "commerce/store/OKStore.h"
#include "commerce/store/VKStore.h"
#include "commerce/store/YAStore.h"
#include "engine/platform/Log.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/ports/StorePort.h"
#include "playerdata/PlayerDataPorts.h"

namespace game {

static std::unique_ptr<IStore> MakeStore(PlatformMode platform) {
    switch (platform) {
        case PlatformMode::PC:
        case PlatformMode::MOBILE:
            return std::make_unique<AndroidStore>();
        case PlatformMode::VK:
            return std::make_unique<VKStore>();
        case PlatformMode::FB:
            return std::make_unique<FBStore>();
        case PlatformMode::OK:
            return std::make_unique<OKStore>();
        case PlatformMode::AMAZON_ANDROID:
            return std::make_unique<AmazonAndroidStore>();
        case PlatformMode::YA:
            return std::make_unique<YAStore>();
    }
    // A platform without a case has no store. `store` is then null, and the methods here check for
    // that before they use it.
    return nullptr;
}

void StoreController::Init() {
    PlatformMode platform = BuildConfiguration::Instance().platformMode;
    engine::Log("Store init. Platform mode: ", engine::EnumName(platform));
    Open(MakeStore(platform));

    // This and the functions below hold the controller and look at `store` when they are called,
    // so they follow along if `Open` puts another store in its place.
    PlayerDataPorts::Instance().connectStore = [this] {
        if (store) store->Connect();
    };
    auto& port = StorePort::Instance();
    port.isReady = [this] { return store && store->storeConnected; };
    port.priceText = [this](const std::string& productId) { return GetStorePrice(productId); };
    port.isPaying = [this] { return PayInProcess(); };
    port.buy = [this](const std::string& productId, auto done) { Purchase(productId, std::move(done)); };
}

void StoreController::Open(std::unique_ptr<IStore> opened) {
    store = std::move(opened);
    // Passes the store's signal on to the port. It has to be joined before `Connect` is called,
    // since a store with fixed prices connects within that very call.
    if (store) store->storeConnectionComplete.Connect(*this, [] { StorePort::Instance().connected(); });
}

void StoreController::Purchase(const std::string& itemId, IStore::Ended ended) {
    if (store && !store->payInProcess) return store->Buy(itemId, std::move(ended));
    // With no store or another purchase running, the caller hears false at once and the running
    // purchase is left alone.
    if (ended) ended(false);
}

// Signs that the game's fonts lack give way to the name of the currency.
static void ReplaceRareSign(std::string& price, const std::string& currency) {
    static constexpr std::string_view signs[] = {"₾", "₽", "₺", "₴",  "د", "إ", "₪",
                                                 "م",   "₦",   "৳", "元", "₹", "₱", "₩"};
    // The first sign of the list that occurs in the price decides, and all its occurrences are
    // replaced. "499 ₽" with "RUB" becomes "499 RUB".
    for (std::string_view sign : signs) {
        size_t at = price.find(sign);
        if (at == price.npos) continue;
        // A sign takes several bytes in UTF-8, hence `sign.size()`. The search goes on behind the
        // inserted name, so it doesn't look through what it has just written.
        for (; at != price.npos; at = price.find(sign, at + currency.size())) price.replace(at, sign.size(), currency);
        return; // a price has one currency
    }
}

std::string StoreController::GetStorePrice(const std::string& itemId) const {
    const IStoreItem* item = store && store->storeConnected ? store->Find(itemId) : nullptr;
    if (!item) return StorePort::noPrice;
    // A copy, so that replacing the sign leaves the store's own item as it came.
    std::string price = item->price;
    ReplaceRareSign(price, item->priceCurrencyCode);
    return price;
}

} // namespace game
