#pragma once

#include <algorithm>
#include <deque>
#include <functional>
#include <set>
#include <string>

#include "engine/World.h"
#include "playerdata/requests/Ask.h"

namespace game {

class IStore;

// What the player has paid for at a store, and the game's server has to credit.
struct PaidPurchase {
    Request request;       // with what proves the payment; its key is the same whenever the store reports this purchase
    std::string productId; // empty: the server's reply says it
    std::string transactionId;
    bool isAwaited = false;                // the player has just bought it
    std::function<void()> settled = [] {}; // it was credited, and the store may forget it
};

// In what stores differ once a payment was made.
struct StoreManners {
    // The price as analytics hear it. Without a currency: as the store gives it.
    std::string_view currency;
    float realMoney = 1; // that one unit of it is worth
    std::string_view realCurrency;
    bool namesProductById = false;
    bool namesPaymentByToken = false;
    bool thanksPlayer = true; // otherwise only a failure is told
};

// Brings what was paid for to the player, by the same steps in every store: the server credits it, the player's record
// changes, the rewards line up to fly, analytics hear of it, and last the store is told that it may forget it.
//
// Whatever breaks off on the way, the store still has the purchase and reports it again at the next start. The server
// knows by its key what it has credited already. So nothing is lost, and nothing comes twice.
class Cashier : public engine::Living {
public:
    Cashier(IStore& store, const StoreManners& manners);

    // One after the other, as soon as the player is logged in.
    void Credit(PaidPurchase purchase);
    // For what they have just paid.
    bool PlayerWaits() const { return std::ranges::any_of(waiting, &PaidPurchase::isAwaited); }

private:
    void Settle(const PaidPurchase& purchase) const;
    void ServeNext();
    void AskServer();
    template <class Reply> void AskFor();
    void Credited(const APIReply& reply, std::string productId, const std::string& transactionId, bool isFirst);
    void Report(const std::string& productId, const std::string& transactionId, bool isFirst) const;
    void Refused(const APIReply& reply);
    void End(bool bought);

    IStore& store;
    const StoreManners& manners;
    std::deque<PaidPurchase> waiting; // the first is being dealt with
    std::set<std::string> credited;   // since the game was started, by the keys of the requests
    bool busy = false;
};

} // namespace game
