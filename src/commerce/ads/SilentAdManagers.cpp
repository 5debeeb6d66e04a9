/*
 * Answers advert calls where there are no adverts: readiness is refused, and a show call returns
 * at once without reporting that a film ended.
 */
#include "commerce/ads/SilentAdManagers.h"

#include "engine/platform/Log.h"

namespace game {

static const engine::Register<EmptyAdManager, AppLovinMaxAdManager, FBAdManager> known;

static void TellEmpty() { engine::Log("No Ads To Show, It's Empty Add Manager."); }

bool EmptyAdManager::IsRewardedAdReady(VideoAdPlacement) {
    TellEmpty();
    return false;
}

void EmptyAdManager::ShowRewardedVideo(VideoAdPlacement) { TellEmpty(); }

bool EmptyAdManager::IsInterstitialAdReady() {
    TellEmpty();
    return false;
}

void EmptyAdManager::ShowInterstitial() { TellEmpty(); }

void AppLovinMaxAdManager::ShowRewardedVideo(VideoAdPlacement) {
    // An error, not a note: readiness is false here, so a caller that asks first never gets this
    // far.
    engine::LogError("ShowRewardedVideo not implemented");
}

void AppLovinMaxAdManager::ShowInterstitial() { engine::LogError("ShowInterstitial not implemented"); }

} // namespace game
