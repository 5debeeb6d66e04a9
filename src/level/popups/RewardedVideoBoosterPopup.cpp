/*
 * Trades a rewarded video for a booster. Fill keeps the booster type, ShowRewardedVideo starts the
 * film and closes the popup, and the callback at the film's end sends the request for the booster
 * if it was watched.
 */
#include "level/popups/RewardedVideoBoosterPopup.h"

#include "foundation/ports/AdsPort.h"
#include "foundation/ports/AnalyticsPort.h"
#include "foundation/screens/Screens.h"
#include "level/boosters/GameBoostersController.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/ShopReplies.h"
#include "playerdata/requests/Ask.h"

namespace game {

static const engine::Register<RewardedVideoBoosterPopup> known;

void RewardedVideoBoosterPopup::Fill(const RewardedVideoBoosterData& data) {
    boosterType = data.booster;
    rewardImage->Show(boosterType);
}

// The player has earned it, wherever they are by now.
static void VideoEnded(BoosterType booster, bool watched) {
    // The controller hears of the end even if the film wasn't watched; the report and the request
    // below depend on that.
    if (auto* boosters = GameBoostersController::Instance()) boosters->RewardedVideoEnded();
    if (!watched) return engine::LogError("RewardedVideoWatchedError ", engine::EnumName(VideoAdPlacement::Meta));
    AnalyticsPort::Instance().adWatched("REWARD_BOOSTER");
    Ask<APIBuyBoostersMessage>({APIPaths::REWARDED_VIDEO_BOOSTER, {{"booster", static_cast<int>(booster)}}});
}

void RewardedVideoBoosterPopup::ShowRewardedVideo() {
    // Copies the booster type instead of capturing the popup, which is closed below and may be
    // gone when the film ends.
    AdsPort::Instance().showRewarded(VideoAdPlacement::Meta,
                                     [booster = boosterType](bool watched) { VideoEnded(booster, watched); });
    Screens::Instance().CloseCurrentScreen();
}

} // namespace game
