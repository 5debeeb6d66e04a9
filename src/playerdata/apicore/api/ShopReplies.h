/*
 * Holds the answers to purchases and to changes of the offers. The two replies on APIMessage serve
 * offers and payments and carry many optional parts, since a pack can hold nearly anything. The
 * two on APIReply serve boosters and lives and bring the wallet together with what was bought, so
 * that the price and the goods can be applied in one step.
 */
#pragma once

#include "playerdata/apicore/api/APIMessage.h"
#include "playerdata/apicore/files/OffersData.h"
#include "playerdata/apicore/player/UserData.h"
#include "playerdata/apicore/player/UserLive.h"

// Replies of everything that is bought, with coins or with money.
namespace game {

// The content is the player's list of offers.
struct APIOffersUpdateMessage : APIMessage {
    std::optional<std::vector<Offer>> readyToStartOffers;
    std::optional<std::vector<Offer>> pendingOffers;
    std::optional<game::UserWallet> userWallet;
    std::optional<game::UserFortuneWheel> userFortuneWheel;
    // Visited as "Boosters" here, while the purchase and booster replies below use "UserBoosters"
    // for the same type.
    std::optional<UserBoosters> boosters;
    // An optional list: unset says nothing about the payments, while an empty one says that there
    // are none. Testing just for emptiness would lose that difference.
    std::optional<std::vector<UserPaymentData>> paymentsData;

    template <class V> static void Fields(V& v) {
        APIMessage::Fields(v);
        v("ReadyToStartOffers", &APIOffersUpdateMessage::readyToStartOffers);
        v("PendingOffers", &APIOffersUpdateMessage::pendingOffers);
        v("UserWallet", &APIOffersUpdateMessage::userWallet);
        v("Boosters", &APIOffersUpdateMessage::boosters);
        v("PaymentsData", &APIOffersUpdateMessage::paymentsData);
        v("UserFortuneWheel", &APIOffersUpdateMessage::userFortuneWheel);
    }
};

struct APIPurchaseMessage : APIMessage {
    std::optional<game::UserLive> userLive;
    std::optional<game::UserWallet> userWallet;
    std::optional<game::UserFortuneWheel> userFortuneWheel;
    std::optional<game::UserBoosters> userBoosters;
    std::optional<game::UserMoneyEvents> userMoneyEvents;
    std::optional<UserSeasonPass> seasonPass;
    std::optional<game::UserStat> userStat;
    // These three strings identify the purchase that the reply belongs to. They are plain strings
    // marked NullWhenEmpty, so a missing value and an empty one both end up as "" and must be
    // treated as "not given".
    std::string itemId;
    std::string purchaseToken;
    std::string transactionId;
    std::optional<std::vector<UserPaymentData>> paymentsData;
    std::optional<std::vector<Offer>> readyToStartOffers;
    std::optional<std::vector<Offer>> pendingOffers;

    template <class V> static void Fields(V& v) {
        // Needed because this Fields hides the one of APIMessage; without the call the message's
        // common fields would be skipped for purchases.
        APIMessage::Fields(v);
        v("UserLive", &APIPurchaseMessage::userLive);
        v("UserWallet", &APIPurchaseMessage::userWallet);
        v("UserBoosters", &APIPurchaseMessage::userBoosters);
        v("UserMoneyEvents", &APIPurchaseMessage::userMoneyEvents);
        v("SeasonPass", &APIPurchaseMessage::seasonPass);
        v("UserStat", &APIPurchaseMessage::userStat);
        v("ItemId", &APIPurchaseMessage::itemId).NullWhenEmpty();
        v("PurchaseToken", &APIPurchaseMessage::purchaseToken).NullWhenEmpty();
        v("TransactionId", &APIPurchaseMessage::transactionId).NullWhenEmpty();
        v("PaymentsData", &APIPurchaseMessage::paymentsData);
        v("ReadyToStartOffers", &APIPurchaseMessage::readyToStartOffers);
        v("PendingOffers", &APIPurchaseMessage::pendingOffers);
        // Visited last although it is declared third; the visitor follows the calls, so the
        // declaration order can change freely.
        v("UserFortuneWheel", &APIPurchaseMessage::userFortuneWheel);
    }
};

struct APIBuyBoostersMessage : APIReply {
    std::optional<game::UserWallet> userWallet;
    std::optional<game::UserBoosters> userBoosters;

    template <class V> static void Fields(V& v) {
        APIReply::Fields(v);
        v("UserWallet", &APIBuyBoostersMessage::userWallet);
        v("UserBoosters", &APIBuyBoostersMessage::userBoosters);
    }
};

struct APIBuyLiveMessage : APIReply {
    // Wallet and lives are set independently of each other, so each optional has to be tested
    // before use; reading an unset one through * is undefined.
    std::optional<game::UserWallet> userWallet;
    std::optional<game::UserLive> userLive;
    std::optional<game::UserMetaGameData> userMetaGameData; // with the lives

    template <class V> static void Fields(V& v) {
        APIReply::Fields(v);
        v("UserWallet", &APIBuyLiveMessage::userWallet);
        v("UserLive", &APIBuyLiveMessage::userLive);
        v("UserMetaGameData", &APIBuyLiveMessage::userMetaGameData);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::APIOffersUpdateMessage)
DESCRIBED_ELSEWHERE(game::APIPurchaseMessage)
DESCRIBED_ELSEWHERE(game::APIBuyBoostersMessage)
DESCRIBED_ELSEWHERE(game::APIBuyLiveMessage)
