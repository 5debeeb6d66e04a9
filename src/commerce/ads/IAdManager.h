#pragma once

#include "engine/Signal.h"
#include "engine/World.h"
#include "foundation/ports/AdsPort.h"

namespace game {

// The adverts of one platform: films that the player watches for a present, and those between two scenes. Every film
// that was shown ends with one of the two signals, and so does every advert between scenes.
class IAdManager : public engine::Component {
public:
    engine::Signal<VideoAdPlacement, bool> rewardedVideoStateChanged; // ready, or no longer
    engine::Signal<VideoAdPlacement> rewardedVideoWatched;
    engine::Signal<VideoAdPlacement> rewardedVideoWatchError;
    engine::Signal<> interstitialWatched;
    engine::Signal<> interstitialWatchError;

    virtual bool IsRewardedAdReady(VideoAdPlacement placement) = 0;
    virtual void ShowRewardedVideo(VideoAdPlacement placement) = 0;
    virtual bool IsInterstitialAdReady() = 0;
    virtual void ShowInterstitial() = 0;
};

} // namespace game
