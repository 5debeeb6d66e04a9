#include "commerce/offers/OfferSlots.h"

#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/OffersUtil.h"

namespace game {

// Several offers may sell one product. The last one counts, but for those that were never started: nobody can have
// bought anything there.
static OffersUtil::Slot SlotOf(const std::string& productId) {
    const auto& started = UserDataManager::UserData().userOffers;
    const auto& offers = OffersUtil::GetAllOffers();
    for (auto offer = offers.rbegin(); offer != offers.rend(); ++offer) {
        if (!std::ranges::count(started, offer->offerID, &UserOffer::offerId)) continue;
        const auto& packs = offer->offerPacks.offerPacks;
        auto pack = std::ranges::find(packs, productId, &offers::Pack::productID);
        if (pack != packs.end()) return {offer->offerID, static_cast<int>(pack - packs.begin())};
    }
    return OffersUtil::GetOfferSlotByProductID(productId);
}

void NameOfferSlot(Request& buyOfferSlot, const std::string& productId) {
    auto [offerId, slot] = SlotOf(productId);
    auto& fields = buyOfferSlot.fields;
    fields.insert(fields.begin(), {{"offer_id", offerId}, {"slot", slot}});
}

} // namespace game
