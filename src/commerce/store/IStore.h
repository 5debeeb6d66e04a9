#pragma once

#include <optional>
#include <string>
#include <vector>

#include "commerce/store/Cashier.h"

namespace game {

// A product as the store offers it.
struct IStoreItem {
    std::string id;                // an item of the bank
    std::string price;             // as the player reads it: "$4.99"
    std::string priceCurrencyCode; // "USD"; some stores have none
};

// The way to one store: it knows the store's products and prices, lets the player pay there, and hands every payment to
// the cashier, who has it credited.
class IStore : public engine::Living {
public:
    explicit IStore(const StoreManners& manners) : cashier(*this, manners) {}
    ~IStore() override = default;

    bool storeConnected = false;
    bool payInProcess = false; // the player is buying something
    std::string connectionError;
    engine::Signal<> storeConnectionComplete; // prices can be read from now on
    std::optional<std::vector<IStoreItem>> items;

    // Asks for the products. May be called again.
    virtual void Connect() = 0;

    // The player wants to buy it. `ended` hears whether it was credited.
    using Ended = std::function<void(bool bought)>;
    void Buy(const std::string& itemId, Ended ended);
    // The player has decided otherwise, or the store has. What is paid for already goes on.
    void CancelPurchase();
    // What `Buy` began is over.
    void EndPurchase(bool bought);

    const IStoreItem* Find(std::string_view itemId) const;

protected:
    // False where there is no way to pay.
    virtual bool Purchase(const std::string& itemId) = 0;

    void SetConnected(std::vector<IStoreItem> offered);
    // Every item of the bank, with the price that `describe` gives it.
    void OfferBank(const std::function<void(IStoreItem&)>& describe);

    std::string buying; // the last product that the player chose, until a page says that it is paid
    Cashier cashier;

private:
    Ended ended;
};

} // namespace game
