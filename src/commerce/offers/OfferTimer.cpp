/*
 * Writes the remaining time anew in every update, and at once in SetOffer. For an offer that the
 * player doesn't have, text and plate stay as they were.
 */
#include "commerce/offers/OfferTimer.h"

#include "commerce/offers/OffersManager.h"
#include "foundation/format/StringExtend.h"
#include "playerdata/apicore/TimeUtil.h"

namespace game {

static const engine::Register<OfferTimer> known;

void OfferTimer::Awake() {
    if (plate) earlier = plate->sprite;
}

void OfferTimer::SetOffer(std::string id) {
    offerId = std::move(id);
    Update();
}

void OfferTimer::Update() {
    constexpr int64_t Hour = 3600;
    const UserOffer* offer = OffersManager::FindUserOffer(offerId);
    if (!offer) return;
    // Times are in milliseconds: 3,599,999 left become 3599 seconds, which is below Hour and
    // brings the other plate.
    int64_t left = std::max<int64_t>(offer->endTime - TimeUtil::TimeNow(UserDataManager::UserData()), 0) / 1000;
    text->text = StringExtend::GetTimerString(static_cast<int>(left));
    if (plate && lastHour) plate->sprite = left < Hour ? lastHour : earlier;
}

} // namespace game
