/*
 * Looks through the player's active offers in every update while the player is idle on the map,
 * and gives each one its last chance when its end is near. UseLastChance marks the offer, queues
 * its popup with OffersManager and tells the server, whose answer replaces the whole list of
 * offers.
 */
#include "commerce/offers/OffersLastChanceChecker.h"

#include "commerce/offers/OffersManager.h"
#include "engine/Platform.h"
#include "engine/platform/Log.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/Screens.h"
#include "playerdata/apicore/OffersUtil.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/requests/Ask.h"

namespace game {

static const engine::Register<OffersLastChanceChecker> known;

static bool PlayerIsIdle(engine::World& world) {
    const auto& screens = Screens::Instance();
    return world.Get<engine::Platform>().hasFocus && screens.CurrentScreen() == ScreenType::MainMeta &&
           screens.ActivePopupsCount() == 0 && !TutorialPort::Instance().isActive();
}

void OffersLastChanceChecker::Update() {
    if (!PlayerIsIdle(GetWorld())) return;
    UserData& player = UserDataManager::UserData();
    int64_t now = TimeUtil::TimeNow(player);
    for (size_t i = 0; i < player.userOffers.size(); ++i) { // an answer may bring a new list at once
        UserOffer& userOffer = player.userOffers[i];
        if (userOffer.state != SpecialOfferState::Active || userOffer.lastChanceUsed) continue;
        const Offer* offer = OffersUtil::GetOfferData(userOffer.offerId);
        if (!offer || offer->lastChance == 0) continue;
        // lastChance is in seconds and endTime in milliseconds: with a lastChance of 600, an offer
        // that ends 500,000 from now qualifies, as 500,000 < 600,000. One that is already over
        // qualifies too.
        if (userOffer.endTime < now + int64_t{offer->lastChance} * 1000) UseLastChance(userOffer, *offer);
    }
}

void OffersLastChanceChecker::UseLastChance(UserOffer& userOffer, const Offer& offer) {
    // Marked before the server answers, or the next update would queue the popup and ask again.
    userOffer.lastChanceUsed = true;
    // The first purchase is too good an offer to be shown when it is over.
    bool isOver = userOffer.endTime < TimeUtil::TimeNow(UserDataManager::UserData());
    if (offer.offerID != OffersManager::oneTimeOffer || !isOver)
        OffersManager::Instance().AddToReadyToShowOffers(offer.offerID);
    auto take = [](const APIMessage& reply) {
        UserDataManager::UserData().userOffers = reply.ReadContent<std::vector<UserOffer>>();
    };
    // The answer replaces the vector that userOffer lives in, so the reference must not be used
    // after this call.
    Ask<APIMessage>({APIPaths::USE_OFFER_LAST_CHANCE, {{"offer_id", offer.offerID}}}, take,
                    [](const APIReply& reply) { engine::LogError("Use offer error: ", reply.ToString()); });
}

} // namespace game
