/*
 * Sells things for coins and credits what was bought in a store. Coin purchases check the wallet,
 * give the goods, take the coins and save. Store purchases are recognised by the key of the
 * request, which is kept as orderId in paymentsData, so a repeated report is answered without
 * giving the goods again. Requests about offers end in OffersChanged, which brings the offers up
 * to date, saves and builds the reply.
 */
#include "playerdata/apicore/BankUtil.h"
#include "playerdata/apicore/PriceUtils.h"
#include "playerdata/apicore/SeasonPassUtil.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/api/GameConstants.h"
#include "server/local/methods/Methods.h"

namespace game::methods {

// --- With coins

// The screens ask for no more than the player has; whoever asks for more all the same gets nothing.
template <class Give> static APIBuyBoostersMessage Buy(RequestCall& call, int price, const Give& give) {
    // A wallet with exactly the price is enough. The refusal leaves before give() runs, so goods
    // and coins change together or not at all.
    if (call.player.wallet->moneyAmount < price)
        return Answer<APIBuyBoostersMessage>(APIMessageCodes::NOT_ENOUGH_MONEY);
    give();
    // Coins are taken by giving a negative amount.
    GiveGold(call.player, -price);
    call.Save();
    auto reply = Answer<APIBuyBoostersMessage>();
    reply.userWallet = call.player.wallet;
    reply.userBoosters = call.player.boosters;
    return reply;
}

APIBuyBoostersMessage BuyBooster(RequestCall& call) {
    auto type = static_cast<BoosterType>(call.request.Int("booster"));
    // The price is paid once for the whole pack of boostersInPack pieces.
    return Buy(call, PriceUtils::GetBoosterPrice(type),
               [&] { UserDataUtil::AddBooster(call.player, type, PriceUtils::boostersInPack); });
}

APIBuyBoostersMessage BuyStartBonus(RequestCall& call) {
    int index = call.request.Int("start_bonus_index");
    bool isSold = call.player.boosters->StartBonusAmount(index);
    return Buy(call, isSold ? PriceUtils::GetStartBonusPrice(index) : 0,
               [&] { UserDataUtil::AddStartBonusesAmount(call.player, index, PriceUtils::boostersInPack); });
}

APIBuyBoostersMessage BuyContinueMoves(RequestCall& call) {
    // Nothing is added to the record, since only the coins matter here. The price depends on the
    // counter that the request brings.
    auto reply = Buy(call, PriceUtils::GetContinuePrice(call.request.Int("continue_counter")), [] {});
    // Boosters haven't changed, so they are taken out of the reply that Buy filled.
    reply.userBoosters.reset();
    return reply;
}

APIBuyLiveMessage BuyLives(RequestCall& call) {
    UserData& player = call.player;
    // A reference into the record, so the assignment below changes the player directly.
    int& lives = player.userMetaGameData->lives;
    // A newly made record has full lives, and its default is therefore the limit.
    const int full = UserMetaGameData().lives;
    // Refused before the wallet is looked at, so that nobody pays for lives they already have. The
    // price is the same however many are missing.
    if (lives >= full) return Answer<APIBuyLiveMessage>(APIMessageCodes::BAD_REQUEST);
    if (player.wallet->moneyAmount < GameConstants::livesPrice)
        return Answer<APIBuyLiveMessage>(APIMessageCodes::NOT_ENOUGH_MONEY);
    lives = full;
    GiveGold(player, -GameConstants::livesPrice);
    call.Save();
    auto reply = Answer<APIBuyLiveMessage>();
    reply.userWallet = player.wallet;
    reply.userMetaGameData = player.userMetaGameData;
    return reply;
}

// --- With money

// A store reports a purchase until it hears that it was credited, so the same one may come twice.
static bool IsCredited(const RequestCall& call) {
    // An empty key names no order and never counts as credited. Without this test, one payment
    // noted without a key would make all later ones look like repeats.
    return !call.request.key.empty() &&
           std::ranges::count(call.player.paymentsData, call.request.key, &UserPaymentData::orderId) > 0;
}

static void Credit(RequestCall& call, const std::string& itemId) {
    UserData& player = call.player;
    // The item must exist, as the result is used unchecked; Pay makes sure of that first.
    const BankDataItem& item = *BankUtil::GetBankItem(itemId);
    UserDataUtil::GiveBankDataItem(player, item);
    // This entry is what IsCredited finds when the same order is reported again.
    player.paymentsData.push_back({.itemId = itemId,
                                   .orderId = call.request.key,
                                   .paymentTime = TimeUtil::TimeNow(player),
                                   .paymentAmount = BankUtil::GetItemPrice(itemId),
                                   .gameLevel = player.gameLevel});
    // These two items also open the pass, on top of what the bank item gives.
    if (itemId == "seasonpass1" || itemId == "seasonpass2") SeasonPassUtil::SeasonPassPurchased(player);
}

APIPurchaseMessage Pay(RequestCall& call) {
    UserData& player = call.player;
    const std::string& itemId = call.request.Text("itemId");
    if (!BankUtil::GetBankItem(itemId)) return Answer<APIPurchaseMessage>(APIMessageCodes::PURCHASE_NOT_EXIST);
    // A repeated order skips only the crediting. It still gets the full reply, as if it had come
    // for the first time.
    if (!IsCredited(call)) Credit(call, itemId);

    auto reply = Answer<APIPurchaseMessage>();
    // Comes after the crediting, so the offers are worked out from the player as they are after
    // the purchase.
    AddOffers(player, reply);
    call.Save();
    reply.itemId = itemId;
    reply.purchaseToken = "purchaseToken";
    reply.transactionId = "orderID";
    reply.userWallet = player.wallet;
    reply.userBoosters = player.boosters;
    reply.userFortuneWheel = player.fortuneWheel;
    reply.userMoneyEvents = player.userMoneyEvents;
    reply.seasonPass = player.userSeasonPass;
    reply.userStat = player.userStat;
    reply.paymentsData = player.paymentsData;
    return reply;
}

// --- Offers

static APIOffersUpdateMessage NoSuchOffer() {
    return Answer<APIOffersUpdateMessage>(APIMessageCodes::OFFER_START_ERROR);
}

// The caller makes its own change to the player first; this saves it together with the update of
// the offers. The reply is filled last, so it shows the state that was saved.
static APIOffersUpdateMessage OffersChanged(RequestCall& call) {
    UserData& player = call.player;
    auto reply = Answer<APIOffersUpdateMessage>();
    AddOffers(player, reply);
    call.Save();
    reply.SetContent(player.userOffers);
    reply.userWallet = player.wallet;
    reply.boosters = player.boosters;
    reply.userFortuneWheel = player.fortuneWheel;
    reply.paymentsData = player.paymentsData;
    return reply;
}

APIOffersUpdateMessage StartOffer(RequestCall& call) {
    UserData& player = call.player;
    const Offer* offer = OffersUtil::GetOfferData(call.request.Text("offer_id"));
    if (!offer) return NoSuchOffer();
    auto known = std::ranges::find(player.userOffers, offer->offerID, &UserOffer::offerId);
    // An offer started before is used again, so the player has one entry for each offer.
    UserOffer& started = known == player.userOffers.end() ? player.userOffers.emplace_back() : *known;
    int64_t now = TimeUtil::TimeNow(player);
    // The new value is complete before it is assigned, so reading id and userDataId from the old
    // one works. Fields that aren't named go back to their defaults.
    started = {.id = started.id,
               .userDataId = started.userDataId,
               .offerId = offer->offerID,
               .startTime = now,
               .endTime = now + int64_t{offer->lifeTime} * 1000,
               .offerGroup = offer->group,
               .offerOrder = offer->orderInGroup,
               .type = std::string(engine::EnumName(offer->type)),
               .state = SpecialOfferState::Active};
    started.CreateSlots(static_cast<int>(offer->offerPacks.offerPacks.size()));
    return OffersChanged(call);
}

APIOffersUpdateMessage UpdateOffers(RequestCall& call) { return OffersChanged(call); }

APIOffersUpdateMessage UseOfferLastChance(RequestCall& call) {
    // Points at the player's own entry, so the mark set below is part of what OffersChanged saves.
    UserOffer* offer = OffersUtil::FindUserOffer(call.player, call.request.Text("offer_id"));
    if (!offer) return NoSuchOffer();
    offer->lastChanceUsed = true;
    return OffersChanged(call);
}

static void MarkBought(UserOffer& offer, size_t slot) {
    // The states are worked on as a separate list and have to be written back. A slot outside the
    // list changes nothing.
    auto slots = offer.GetSlotsStates();
    if (slot < slots.size()) slots[slot] = SpecialOfferSlotState::Bought;
    offer.SetSlotStates(slots);
}

// What a store has taken money for counts, even if this device was set up anew and knows nothing of the offer.
APIOffersUpdateMessage BuyOfferSlot(RequestCall& call) {
    UserData& player = call.player;
    if (IsCredited(call)) return OffersChanged(call);
    const std::string& offerId = call.request.Text("offer_id");
    // A negative number turns into a huge one here, and the comparison with the number of packs
    // then refuses it.
    auto slot = static_cast<size_t>(call.request.Int("slot"));
    UserOffer* started = OffersUtil::FindUserOffer(player, offerId);
    bool isPaid = !call.request.key.empty();
    const Offer* offer = OffersUtil::GetOfferData(offerId);
    // An offer that was never started is accepted only with an order key. It must be known to the
    // game's data in either case, since the pack is read from there.
    if ((!started && !isPaid) || !offer || slot >= offer->offerPacks.offerPacks.size()) return NoSuchOffer();
    // Without an entry there is no slot to mark, but the payment is noted and the rewards are
    // given all the same.
    if (started) MarkBought(*started, slot);

    const offers::Pack& pack = offer->offerPacks.offerPacks[slot];
    // Noted before OffersChanged saves, so that a repeat of this order stops at the first check.
    player.paymentsData.push_back({.orderId = call.request.key,
                                   .paymentTime = TimeUtil::TimeNow(player),
                                   .paymentAmount = BankUtil::GetItemPrice(pack.productID)});
    for (const RewardData& reward : pack.rewards) UserDataUtil::GiveReward(player, reward);
    return OffersChanged(call);
}

} // namespace game::methods
