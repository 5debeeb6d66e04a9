#pragma once

#include "foundation/screens/ScreenArgument.h"
#include "level/boosters/BoosterPicture.h"

namespace game {

struct RewardedVideoBoosterData {
    static constexpr ScreenType screen = ScreenType::RewardedVideoBoosterScreen;
    BoosterType booster = BoosterType::Hammer;
};

// "Watch this, get that": a film for a booster.
class RewardedVideoBoosterPopup : public ScreenWith<RewardedVideoBoosterData> {
public:
    void Fill(const RewardedVideoBoosterData& data) override;
    // The popup closes while the film runs.
    void ShowRewardedVideo();

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("rewardImage", &RewardedVideoBoosterPopup::rewardImage);
    }
    template <class V> static void Operations(V& v) {
        v("ShowRewardedVideo", &RewardedVideoBoosterPopup::ShowRewardedVideo);
    }

private:
    engine::Ref<BoosterPicture> rewardImage;
    BoosterType boosterType = BoosterType::Hammer;
};

} // namespace game
