/*
 * Shows the lives as balloons and gaps and sells the missing ones. ShowLives sets the picture and
 * the flag full; SetBuying derives the button from full and buyInProcess, so both have to be up to
 * date when it runs. A successful request starts FillGaps, which inflates the balloons one by one
 * and then opens the popup before a level.
 */
#include "level/popups/BuyLivePopup.h"

#include "foundation/format/StringExtend.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/ports/AnalyticsPort.h"
#include "foundation/screens/Screens.h"
#include "foundation/sound/SoundSheduler.h"
#include "level/popups/Coins.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/GameConstants.h"
#include "playerdata/apicore/api/ShopReplies.h"
#include "playerdata/requests/Ask.h"

namespace game {

static const engine::Register<BuyLivePopup> known;

void BuyLivePopup::Show() {
    priceText->text = StringExtend::FormatThousands(GameConstants::livesPrice);
    ShowLives();
    ScreenBase::Show();
}

void BuyLivePopup::ShowLives() {
    int left = UserDataManager::UserData().userMetaGameData->lives;
    // Balloon and gap share a place, so gaps must be as long as lives. With five places and 3
    // lives, balloons 0 to 2 and gaps 3 and 4 are shown.
    for (size_t i = 0; i < lives.size(); ++i) {
        bool has = static_cast<int>(i) < left;
        lives[i]->SetActive(has);
        gaps[i]->SetActive(!has);
    }
    full = left >= static_cast<int>(lives.size());
    Say(*timerText, "LivesFull");
    // With lives missing the timer stays hidden until UpdateText brings a time.
    timer->SetActive(full);
    // Keeps the purchase state and only works the button out again for the new value of full.
    SetBuying(buyInProcess);
}

void BuyLivePopup::UpdateText(int64_t timeLeftLong) {
    // A time already past counts as 0, and parts of a second are dropped: 61999 ms gives 61
    // seconds.
    int seconds = static_cast<int>(std::max<int64_t>(timeLeftLong, 0) / 1000);
    Say(*timerText, "TimeUntilLife", StringExtend::GetTimerString(seconds));
    timer->SetActive(true);
}

void BuyLivePopup::SetBuying(bool buying) {
    buyInProcess = buying;
    buyButton->interactable = !buying && !full;
}

void BuyLivePopup::Close() {
    // While the request is open the popup can't be closed this way.
    if (!buyInProcess) Screens::Instance().CloseCurrentScreen();
}

void BuyLivePopup::BuyLives() {
    if (buyInProcess || full) return;
    if (!HasCoins(GameConstants::livesPrice)) return ShowBank(false);
    SetBuying(true);
    Ask<APIBuyLiveMessage>(
        {APIPaths::BUY_LIVES}, *this, [this](const auto&) { Run(FillGaps()); },
        [this](const APIReply& reply) {
            SetBuying(false);
            ShowFailure(reply);
        });
}

// One balloon after the other, and the player can go on.
engine::Routine BuyLivePopup::FillGaps() {
    constexpr float Next = 0.25f, Look = 0.4f;
    AnalyticsPort::Instance().buyForGold("lives");
    // Set before SetBuying(false), which would otherwise switch the buy button on again. Close
    // works from here on.
    full = true;
    SetBuying(false);
    for (size_t i = 0; i < lives.size(); ++i) {
        // Balloons already there cost no time: two gaps take 2 * 0.25 + 0.4 = 0.9 seconds.
        if (lives[i]->IsActiveSelf()) continue;
        gaps[i]->SetActive(false);
        lives[i]->SetActive(true);
        SoundSheduler::Play("r_map_goose_balloon_inflate_snd");
        co_await engine::Seconds(Next);
    }
    co_await engine::Seconds(Look);
    Screens::Instance().ShowScreen(ScreenType::PlayMeta, false);
}

} // namespace game
