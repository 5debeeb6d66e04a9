#pragma once

#include "commerce/ads/IAdManager.h"

// Platforms that have no adverts. They never offer any, so nobody waits for the end of one.
namespace game {

class EmptyAdManager : public IAdManager {
public:
    bool IsRewardedAdReady(VideoAdPlacement) override;
    void ShowRewardedVideo(VideoAdPlacement) override;
    bool IsInterstitialAdReady() override;
    void ShowInterstitial() override;
};

// Phones: as long as no network of adverts is chosen.
class AppLovinMaxAdManager : public IAdManager {
public:
    bool IsRewardedAdReady(VideoAdPlacement) override { return false; }
    void ShowRewardedVideo(VideoAdPlacement) override;
    bool IsInterstitialAdReady() override { return false; }
    void ShowInterstitial() override;
};

class FBAdManager : public IAdManager {
public:
    bool IsRewardedAdReady(VideoAdPlacement) override { return false; }
    void ShowRewardedVideo(VideoAdPlacement) override {}
    bool IsInterstitialAdReady() override { return false; }
    void ShowInterstitial() override {}
};

} // namespace game
