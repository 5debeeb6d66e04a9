/*
 * Lets a player whose attempt has run out buy a way on in the same level. One shared counter,
 * gameCounters.buyExtra, drives the offer: price, moves and bonuses are looked up by it, and an ad
 * may pay only while it is 0. Coins and a watched ad both end in ContinueSuccess, which gives out
 * the goods, returns to the level and raises the counter, so the next Show makes the next offer.
 */
#include "level/over/GameOverScreen.h"

#include <algorithm>

#include "foundation/events/Events.h"
#include "foundation/format/StringExtend.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/ports/AdsPort.h"
#include "foundation/ports/AnalyticsPort.h"
#include "foundation/screens/Screens.h"
#include "foundation/sound/SoundSheduler.h"
#include "level/GameController.h"
#include "level/over/ContinueOffer.h"
#include "level/over/ExitConfirmationScreen.h"
#include "level/popups/Coins.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/PriceUtils.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/ShopReplies.h"
#include "playerdata/requests/Ask.h"

namespace game {

static const engine::Register<GameOverScreen> known;

// Returns a reference, so that ContinueSuccess can raise the stored count itself.
static int& Continues() { return UserDataManager::Instance().gameCounters.buyExtra; }

void GameOverScreen::Show() {
    ScreenBase::Show();
    // ContinueSuccess leaves the buttons off, so a second offer in the same level needs them
    // switched on here.
    SetButtonInteractable(true);
    UniversalEventBus::EventBus().Post(M3CharacterEvent(M3CharacterEventType::Show));
    if (const GameController* level = GameController::Instance()) currentGoalsList->CopyMissing(level->progress);
    ShowOffer();
    ShowAdButton(CanWatchAd() && AdsPort::Instance().rewardedAvailable(VideoAdPlacement::GetContinue));
}

void GameOverScreen::ShowOffer() {
    using enum GameItem;
    const int moves = PriceUtils::GetContinueMoves(Continues());
    playButtonPriceText->text = StringExtend::FormatThousands(PriceUtils::GetContinuePrice(Continues()));
    movesText->text = "+" + std::to_string(moves);
    Say(*addMovesText, "AddMovesToContinue", moves);

    const auto bonuses = GetStartBoosters(Continues(), GetWorld().random);
    // Tells whether at least one of the bonuses is of these kinds. An icon stands for a kind, not
    // a number: two bombs still light one bomb icon, and either line lights the rocket.
    auto comes = [&](KindSet kinds) {
        return std::ranges::any_of(bonuses, [kinds](GameItem bonus) { return kinds.Has(bonus); });
    };
    plusIcon->SetActive(!bonuses.empty());
    rocketIcon->SetActive(comes(kinds::Lines));
    airplaneIcon->SetActive(comes({Airplane}));
    bombIcon->SetActive(comes({Bomb}));
    colorBombIcon->SetActive(comes({ColorBomb}));
}

void GameOverScreen::ShowAdButton(bool on) {
    showAdButton->SetActive(on);
    // Only x changes; y stays as laid out. Without the ad button the buy button returns to x = 0.
    buyButton->SetAnchoredPosition({on ? buyButtonBesideAd : 0, buyButton->AnchoredPosition().y});
}

void GameOverScreen::SetButtonInteractable(bool on) {
    for (const auto& button : screenButtons) button->interactable = on;
}

void GameOverScreen::CloseScreen() { Screens::Instance().ShowScreen(ExitConfirmationData{.fromLevel = false}, true); }

// --- going on

void GameOverScreen::BuyContinue() {
    // Checked before the buttons go off, so whoever comes back from the shop can press them again.
    if (!HasCoins(PriceUtils::GetContinuePrice(Continues()))) return ShowBank(true);
    SetButtonInteractable(false);
    Ask<APIBuyBoostersMessage>(
        {APIPaths::BUY_CONTINUE_MOVES, {{"continue_counter", Continues()}}}, *this,
        [this](const auto&) { ContinueSuccess(); },
        [this](const APIReply& reply) {
            // Only a failure gives the buttons back; after a success the screen is left.
            SetButtonInteractable(true);
            ShowFailure(reply);
        });
}

bool GameOverScreen::CanWatchAd() {
    constexpr int FirstLevel = 2;
    const UserData& player = UserDataManager::UserData();
    return Continues() == 0 && player.gameLevel >= FirstLevel && player.userStat->payAmount == 0;
}

void GameOverScreen::ShowAdForContinue() {
    SetButtonInteractable(false);
    // The film may outlast this screen, so the callback holds a Ref and does nothing once the
    // screen is gone.
    AdsPort::Instance().showRewarded(VideoAdPlacement::GetContinue, [self = engine::Ref(*this)](bool watched) {
        if (self) self->RewardedVideoEnded(watched);
    });
}

void GameOverScreen::RewardedVideoEnded(bool watched) {
    // The ad button goes whether or not the film was watched to the end; the next Show decides
    // about it afresh.
    ShowAdButton(false);
    if (watched) return ContinueSuccess();
    SetButtonInteractable(true);
}

// The counter must rise last: bonuses, the analytics name and the moves all belong to the offer
// just taken. The first time they use 0 and report "Continue0"; only then does the counter become
// 1, which also rules out another ad.
void GameOverScreen::ContinueSuccess() {
    GameController& level = *GameController::Instance();
    StartBonuses& bonuses = GameController::ActiveGameField()->startBonuses;
    const std::vector<GameItem> free = GetStartBoosters(Continues(), GetWorld().random);
    for (GameItem bonus : free) bonuses.AddStartBooster(bonus);
    if (!free.empty()) bonuses.CreateStartBonuses();

    AnalyticsPort::Instance().buyForGold("Continue" + std::to_string(Continues()));
    level.ContinueLevel(PriceUtils::GetContinueMoves(Continues()));
    Screens::Instance().ShowScreen(ScreenType::MainGame, true);
    ++Continues();
    // Sent after the counter has risen, so listeners find the new count.
    UserDataManager::Instance().SendDataUpdatedEvent();
    SoundSheduler::Play("r_m3_rebuy_snd");
}

} // namespace game
