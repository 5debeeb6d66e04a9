/*
 * Ties a button to one offer by its id: Init hands the id to the countdown and picks the picture,
 * a click opens the offer's popup, and Update hides the button.
 */
#include "commerce/offers/RegularMetaOfferButton.h"

#include "commerce/offers/OffersManager.h"
#include "engine/graphics/SpriteCatalogue.h"
#include "foundation/ports/TutorialPort.h"

namespace game {

static const engine::Register<RegularMetaOfferButton> known;

void RegularMetaOfferButton::Init(const std::string& id, const std::string& sceneName) {
    offerId = id;
    timer->SetOffer(id);
    icon->sprite = engine::Sprites().Find("offers/" + sceneName);
}

void RegularMetaOfferButton::OnClick() {
    if (TutorialPort::Instance().AllowsHighlighted(Owner())) OffersManager::Instance().ShowOfferScreen(offerId);
}

void RegularMetaOfferButton::Update() {
    ButtonComponent::Update();
    const UserOffer* offer = OffersManager::FindUserOffer(offerId);
    // A missing entry leaves the button as it is; only one that is found and not running hides it.
    if (offer && !OffersManager::IsRunning(*offer)) Owner().SetActive(false);
}

} // namespace game
