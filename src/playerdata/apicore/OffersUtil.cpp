/*
 * Keeps a player's started offers up to date and works out which configured offers the player may
 * get next. UpdateOffersData first ends what has expired or sold out, then tests the configured
 * offers that aren't running against their conditions and sorts those that pass into two lists; it
 * starts none of them. The queries on started offers read player.userOffers, which may hold
 * several records with one offer id. The time and state queries pick their records by group, id or
 * type through Selection.
 */
#include "playerdata/apicore/OffersUtil.h"

#include <algorithm>

#include "playerdata/apicore/FindRecord.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/XMLUtil.h"

namespace game {

namespace {

// The ways to name started offers, in the order they are tried.
enum class By { Group, Id, Type };

// What a caller asks for. A field left at its default matches nothing rather than everything, so a
// selection with no field set matches no offer.
struct Selection {
    int group = 0;
    std::string_view offerID;
    std::optional<OfferType> type;

    bool Has(By way, const UserOffer& offer) const {
        switch (way) {
            case By::Group:
                return group != 0 && offer.offerGroup == group;
            case By::Id:
                return !offerID.empty() && offer.offerId == offerID;
            case By::Type:
                // Records keep the type as its enum name, so the comparison is between strings.
                return type && offer.type == engine::EnumName(*type);
        }
        return false;
    }
    bool Has(const UserOffer& offer) const {
        return Has(By::Group, offer) || Has(By::Id, offer) || Has(By::Type, offer);
    }
};

// The offer that started last, the first in the list among equals.
template <class Test> const UserOffer* Latest(const UserData& player, Test test) {
    const UserOffer* latest = nullptr;
    for (const UserOffer& offer : player.userOffers)
        if (test(offer) && (!latest || offer.startTime > latest->startTime)) latest = &offer;
    return latest;
}

// Stops at the first way that finds a passing record, even if a later way would find a newer one.
// With the time at 9000, a group match started at 2000 and an id match started at 8000, the result
// is 7000. An offer started in this very millisecond gives 0 as well, just like no match.
template <class Test> int64_t TimeSince(const UserData& player, const Selection& selection, Test test) {
    for (By way : {By::Group, By::Id, By::Type}) {
        const UserOffer* offer =
            Latest(player, [&](const UserOffer& offer) { return selection.Has(way, offer) && test(offer); });
        if (offer) return TimeUtil::TimeNow(player) - offer->startTime;
    }
    return 0;
}

void CompleteExpiredOffers(UserData& player) {
    int64_t now = TimeUtil::TimeNow(player);
    for (UserOffer& offer : player.userOffers) {
        // Started while the clock was ahead: it would last, and keep others away, until that time comes.
        int64_t ahead = std::max<int64_t>(offer.startTime - now, 0);
        // Moving both times by the same amount keeps the length of the offer: at now = 1000, one
        // that runs from 5000 to 8000 becomes 1000 to 4000. For a start in the past, ahead is 0
        // and nothing moves.
        offer.startTime -= ahead;
        offer.endTime -= ahead;
        if (offer.state != SpecialOfferState::Active) continue;
        if (offer.endTime <= now || OffersUtil::IsAllSlotsWasBought(offer.GetSlotsStates()))
            offer.state = SpecialOfferState::Ended;
    }
}

// Looks through all records, since an ended one may stand beside a running one of the same offer.
bool IsRunning(const UserData& player, const Offer& offer) {
    return std::ranges::any_of(player.userOffers, [&](const UserOffer& started) {
        return started.state == SpecialOfferState::Active && started.offerId == offer.offerID;
    });
}

} // namespace

const std::vector<Offer>& OffersUtil::GetAllOffers() { return XMLUtil::LoadXmlData<OffersData>("offersData").offers; }

const Offer* OffersUtil::GetOfferData(std::string_view offerId) {
    const auto& offers = GetAllOffers();
    return FindRecord(offers, offerId, &Offer::offerID);
}

// Searches from the back, so the latest record is the last in the list, whatever its start time.
// The pointer leads into the vector and is invalid once the list grows.
UserOffer* OffersUtil::FindUserOffer(UserData& player, std::string_view offerId) {
    auto& offers = player.userOffers;
    auto found =
        std::find_if(offers.rbegin(), offers.rend(), [&](const auto& offer) { return offer.offerId == offerId; });
    return found == offers.rend() ? nullptr : &*found;
}

// A product that no offer sells gives an empty id with slot 0, so callers have to test the id, not
// the slot.
OffersUtil::Slot OffersUtil::GetOfferSlotByProductID(std::string_view productID) {
    Slot last;
    for (const Offer& offer : GetAllOffers()) {
        const auto& packs = offer.offerPacks.offerPacks;
        auto found = std::ranges::find(packs, productID, &offers::Pack::productID);
        if (found != packs.end()) last = {offer.offerID, static_cast<int>(found - packs.begin())};
    }
    return last;
}

int OffersUtil::GetLastStartedGroupOffer(const UserData& player, int group) {
    const UserOffer* latest = Latest(player, [&](const UserOffer& offer) { return offer.offerGroup == group; });
    return latest ? latest->offerOrder : 0;
}

int64_t OffersUtil::TimeSinceOfferStarted(const UserData& player, int group, std::string_view offerID,
                                          std::optional<OfferType> type) {
    return TimeSince(player, {group, offerID, type}, [](const UserOffer&) { return true; });
}

// The time still counts from the start of the offer; the purchase only decides which records
// qualify.
int64_t OffersUtil::TimeSinceOfferBought(const UserData& player, int group, std::string_view offerID) {
    return TimeSince(player, {group, offerID, {}},
                     [](const UserOffer& offer) { return IsAnySlotsWasBought(offer.GetSlotsStates()); });
}

bool OffersUtil::IsOfferNeverStarted(const UserData& player, int group, std::string_view offerID,
                                     std::optional<OfferType> type) {
    Selection selection{group, offerID, type};
    return std::ranges::none_of(player.userOffers, [&](const UserOffer& offer) { return selection.Has(offer); });
}

bool OffersUtil::IsOfferActive(const UserData& player, int group, std::string_view offerID,
                               std::optional<OfferType> type) {
    Selection selection{group, offerID, type};
    return std::ranges::any_of(player.userOffers, [&](const UserOffer& offer) {
        return offer.state == SpecialOfferState::Active && selection.Has(offer);
    });
}

// An empty list counts as all bought, so CompleteExpiredOffers ends an active offer that has no
// slots.
bool OffersUtil::IsAllSlotsWasBought(const std::vector<SpecialOfferSlotState>& slots) {
    return std::ranges::find(slots, SpecialOfferSlotState::Available) == slots.end();
}

bool OffersUtil::IsAnySlotsWasBought(const std::vector<SpecialOfferSlotState>& slots) {
    return std::ranges::find(slots, SpecialOfferSlotState::Bought) != slots.end();
}

// An offer without conditions qualifies at once.
bool OffersUtil::OfferConditionsChecker(const UserData& player, const offers::Conditions& conditions) {
    return std::ranges::all_of(conditions.conditions, [&](const auto& condition) { return condition->Holds(player); });
}

OffersUtil::Update OffersUtil::UpdateOffersData(UserData& player) {
    // Has to come first: an offer that ends here no longer counts as running and can be listed
    // again in the same call.
    CompleteExpiredOffers(player);
    Update update;
    for (const Offer& offer : GetAllOffers()) {
        if (IsRunning(player, offer) || !OfferConditionsChecker(player, offer.conditions)) continue;
        (offer.pendingOffer ? update.pendingOffers : update.readyToStartOffers).push_back(offer);
    }
    return update;
}

} // namespace game
