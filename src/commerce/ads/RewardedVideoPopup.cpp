/*
 * Offers the player on the map coins for watching a film. The popup decides once whether there is
 * an offer, then follows the readiness of films and shows or hides both its own button and the one
 * on the map's panel. A press shows the film through `AdsPort`; if it was watched to the end, the
 * server is asked for the reward and its answer sets the wallet.
 */
#include "commerce/ads/RewardedVideoPopup.h"

#include "commerce/ads/AdService.h"
#include "engine/platform/Log.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/ports/AnalyticsPort.h"
#include "foundation/screens/Screens.h"
#include "meta/hud/MetaSidePanelButtonsLayout.h"
#include "meta/rewards/RewardItemsAnimationController.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/requests/Ask.h"
#include "playerdata/rewards/PendingRewards.h"

namespace game {

static const engine::Register<RewardedVideoPopup> known;

void RewardedVideoPopup::Awake() {
    ScreenBase::Awake();
    SetAdReady(false);
    Invoke<&RewardedVideoPopup::OpenOffer>(); // by then it is switched off, as screens are
}

bool RewardedVideoPopup::IsOffered() {
    constexpr int FirstLevel = 11;
    const UserData& player = UserDataManager::UserData();
    const auto& adverts = AdService::Instance();
    // Offered from level 11 on, only to players who have paid nothing, and not again after a
    // watched film until the map has been left.
    return adverts.videoAdAvailableOnStart && player.gameLevel >= FirstLevel && player.userStat->payAmount <= 0 &&
           adverts.MapHasFilms();
}

void RewardedVideoPopup::OpenOffer() {
    if (!IsOffered()) return;
    // A film may have become ready before the popup started to listen, so the state is read once
    // by hand. Without an offer nothing is connected and the button stays hidden.
    RewardedVideoStateChanged(VideoAdPlacement::Meta);
    AdsPort::Instance().rewardedChanged.Connect(
        *this, [this](VideoAdPlacement placement) { RewardedVideoStateChanged(placement); });
}

void RewardedVideoPopup::Show() {
    ScreenBase::Show();
    showAdButton->Get<engine::Button>()->interactable = true;
}

void RewardedVideoPopup::Hide() {
    ScreenBase::Hide();
    showAdButton->Get<engine::Button>()->interactable = false;
}

void RewardedVideoPopup::SetAdReady(bool ready) {
    // The map may be hidden behind another screen.
    auto* panel = MetaSidePanelButtonsLayout::Instance();
    if (panel) panel->Get<RewardedAdMetaButtonContainer>()->RewardedAdReady(ready);
    showAdButton->SetActive(ready);
}

void RewardedVideoPopup::RewardedVideoStateChanged(VideoAdPlacement placement) {
    if (placement != VideoAdPlacement::Meta) return;
    // After a watched film this stays false for the life of the popup, even when the manager has
    // another one ready.
    isLoaded = !adWatched && AdsPort::Instance().rewardedAvailable(placement);
    SetAdReady(isLoaded);
}

void RewardedVideoPopup::ShowRewardedVideo() {
    if (!isLoaded) return engine::Log("Ad not loaded. Send request to load.");
    // Cleared before the film starts, so a second press ends at the check above.
    isLoaded = false;
    SetAdReady(false);
    // The popup may be gone when the film ends; the reference is then empty and nothing happens.
    AdsPort::Instance().showRewarded(VideoAdPlacement::Meta, [self = engine::Ref(*this)](bool watched) {
        if (self) self->RewardedVideoEnded(watched);
    });
}

static void TakeCoins(const APIMessage& reply) {
    constexpr int Coins = 100;
    auto wallet = reply.ReadContent<UserWallet>();
    // The server's wallet replaces the local one whole. The 100 coins are not added here but only
    // serve the report and the animation: with 350 in the answer, the player has 350, not 450.
    UserDataManager::UserData().wallet = wallet;
    PlayerDataPorts::Instance().reportGold(Coins, wallet.moneyAmount, "adReward");
    PendingRewards::Instance().AddReward(RewardType::Gold, Coins);
    RewardItemsAnimationController::Instance().ShowReward(0);
}

void RewardedVideoPopup::RewardedVideoEnded(bool watched) {
    if (!watched) return;
    // Has to be set as soon as the film ends: `FilmAdManager` announces the next film right after
    // this, and the button would come back.
    adWatched = true;
    AdService::Instance().videoAdAvailableOnStart = false;
    AnalyticsPort::Instance().adWatched("META_ONE_CRYSTAL");
    Ask<APIMessage>({APIPaths::REWARDED_VIDEO}, TakeCoins);
    Screens::Instance().HidePopup(Type());
}

} // namespace game
