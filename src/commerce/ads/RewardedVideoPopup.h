#pragma once

#include "foundation/ports/AdsPort.h"
#include "foundation/screens/ScreenBase.h"

namespace game {

// Coins for a film, for players who have seen something of the game and never paid. It lives as long as the map, and
// from the first frame on it decides whether the map has a button that opens it.
class RewardedVideoPopup : public ScreenBase {
public:
    void Show() override;
    void Hide() override;
    void ShowRewardedVideo();

    void Awake();

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("showAdButton", &RewardedVideoPopup::showAdButton);
    }
    template <class V> static void Operations(V& v) { v("ShowRewardedVideo", &RewardedVideoPopup::ShowRewardedVideo); }

private:
    static bool IsOffered();
    void OpenOffer();
    void SetAdReady(bool ready);
    void RewardedVideoStateChanged(VideoAdPlacement placement);
    void RewardedVideoEnded(bool watched);

    engine::Ref<engine::Object> showAdButton;
    bool isLoaded = false;
    bool adWatched = false;
};

} // namespace game
