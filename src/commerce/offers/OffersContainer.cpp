/*
 * Adds and removes buttons on the map as the user data changes. Each update first hands the
 * running offers to AddOffer, then destroys the buttons whose own offer has ended or left the
 * player's list. Both steps work on existOffersButtons, which StateUpdatedEvent empties. Where
 * offers are restricted, an update changes nothing.
 */
#include "commerce/offers/OffersContainer.h"

#include "commerce/offers/OffersManager.h"
#include "commerce/offers/RegularMetaOfferButton.h"
#include "playerdata/apicore/OffersUtil.h"

namespace game {

static const engine::Register<OffersContainer> known;

void OffersContainer::Awake() {
    StaticEventBus::Instance().Subscribe<StateUpdatedEvent>(*this, [this](const auto&) { CleanButtonsContainer(); });
}

void OffersContainer::UserDataUpdated(const UserData& userData) {
    if (OffersManager::IsOfferRestricted()) return;
    for (const UserOffer& userOffer : userData.userOffers) {
        const Offer* offer = OffersUtil::GetOfferData(userOffer.offerId);
        if (offer && OffersManager::IsRunning(userOffer)) AddOffer(*offer);
    }
    for (const auto& [name, object] : existOffersButtons) {
        if (!object) continue;
        // The button is asked for its offer, since the map is keyed by popup and can't tell which
        // offer the button was made for.
        const UserOffer* offer =
            OffersManager::FindUserOffer(object->GetBelow<RegularMetaOfferButton>(true)->OfferId());
        if (!offer || !OffersManager::IsRunning(*offer)) object->Destroy();
    }
}

// The panel that this object stands in keeps its buttons in order.
void OffersContainer::AddOffer(const Offer& offer) {
    if (offer.noOfferButton || existOffersButtons.contains(offer.sceneName)) return;
    engine::Object* made = button.Make(GetWorld(), Owner().Parent());
    existOffersButtons[offer.sceneName] = made;
    if (made) made->GetBelow<RegularMetaOfferButton>(true)->Init(offer.offerID, offer.sceneName);
}

// Another player has signed in, with offers of their own.
void OffersContainer::CleanButtonsContainer() {
    for (const auto& [name, object] : existOffersButtons)
        if (object) object->DestroyNow();
    // AddOffer makes no button for a name that is still in here, so the names have to go along
    // with the objects.
    existOffersButtons.clear();
}

} // namespace game
