/*
 * Buys the product "noads" through the store, and takes the button on the map away from players
 * who have no use for it. The button judges at each update of the user data; as it destroys its
 * own object, later data can't bring it back.
 */
#include "commerce/bank/NoAdsPopup.h"

#include "commerce/store/StoreController.h"
#include "foundation/BuildConfiguration.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/PaymentsUtils.h"

namespace game {

static const engine::Register<NoAdsPopup, NoAdsMetaButton> known;

void NoAdsPopup::Buy() { StoreController::Instance().Purchase("noads"); }

// Computers and some pages have none; there developers alone see the button.
static bool PlatformHasAdverts() {
    const auto& build = BuildConfiguration::Instance();
    switch (build.platformMode) {
        case PlatformMode::PC:
        case PlatformMode::VK:
        case PlatformMode::FB:
            return build.buildMode == BuildMode::DEVELOPER;
        default:
            return true;
    }
}

void NoAdsMetaButton::UserDataUpdated(const UserData& userData) {
    bool seesAdverts = PlatformHasAdverts() && UserDataManager::Instance().InterstitialAdAvailable();
    // One reason is enough: on VK, in a build that isn't for developers, the button goes even
    // without a payment.
    if (!seesAdverts || PaymentsUtils::HasPayments(userData)) Owner().Destroy();
}

} // namespace game
