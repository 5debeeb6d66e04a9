/*
 * Sorts a tap on a booster's square: it is ignored, kept for a moment, or answered with a hint, a
 * selection or the shop, depending on the board, the unlock level and the stock. The choice itself
 * lives in GameBoostersController, which calls back into SetSelected and SetInteractable. The
 * listener on the same object reads the booster type from the button and redraws number and lock
 * when user data changes or a flying reward lands.
 */
#include "level/boosters/GameBoosterActivationButton.h"

#include "engine/ui/Canvas.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/Screens.h"
#include "foundation/sound/SoundSheduler.h"
#include "level/LevelHandover.h"
#include "level/boosters/GameBoostersController.h"
#include "level/popups/BuyBoosterPopup.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/rewards/FlightTarget.h"
#include "playerdata/rewards/PendingRewards.h"

namespace game {

static const engine::Register<GameBoosterActivationButton, GameBoosterUpdateListener> known;

// The last pieces of a move may still be settling when the player is ready.
void GameBoosterActivationButton::Update() {
    ButtonComponent::Update();
    if (patience <= 0) return;
    patience -= GetWorld().clock.delta;
    // Once past the tutorial check, OnClick sets patience back to 0, so a kept press goes through
    // once.
    if (GameBoostersController::CanUseBoosters()) OnClick();
}

void GameBoosterActivationButton::OnClick() {
    constexpr float Patience = 1;
    auto* boosters = GameBoostersController::Instance();
    if (!boosters || !TutorialPort::Instance().AllowsContinue(Owner())) return;
    const BoosterStock& stock = UserDataManager::Instance().boosters;
    bool chosen = boosters->SelectedBooster() == boosterType;
    // The chosen booster isn't held back by a busy board, so that it can still be put back.
    bool tooEarly = !chosen && !GameBoostersController::CanUseBoosters();
    patience = tooEarly ? Patience : 0;
    if (tooEarly) return;
    if (!stock.BoosterUnlocked(boosterType)) {
        boosters->ShowBoosterUnavailableHint(stock.GetBoosterUnlockLevel(boosterType), Owner());
        lockIcon->SetTrigger("Animate");
        SoundSheduler::Play("m3_wrong_match_snd");
    } else if (stock.GetBoosterAmount(boosterType) > 0 || LevelHandover::Instance().editorPlayMode) {
        boosters->ActivateBooster(*this);
    } else {
        Screens::Instance().ShowScreen(BuyBoosterData{boosterType}, true);
    }
}

void GameBoosterActivationButton::SetSelected(bool on) {
    // Needs on and off in turn: a second "on" would store the blank tint as the resting one. The
    // tint matters because ActivateBooster disables the chosen button along with the rest.
    if (on) restingTint = std::exchange(Button().disabledTint, engine::Color{});
    if (!on) Button().disabledTint = restingTint;
    Owner().GetOrAdd<engine::Animator>().SetBool("Glow", on);
    if (auto* canvas = Get<engine::Canvas>()) canvas->SetOverrideSorting(on);
    if (particles) particles->SetActive(on);
}

// --- the number on it

static RewardType RewardOf(BoosterType type) {
    switch (type) {
        case BoosterType::Hand:
            return RewardType::BoosterHand;
        case BoosterType::HorizontalLine:
            return RewardType::BoosterHorizontalLine;
        case BoosterType::VerticalLine:
            return RewardType::BoosterVerticalLine;
        default:
            return RewardType::BoosterHammer;
    }
}

void GameBoosterUpdateListener::Start() {
    if (auto* target = Owner().GetBelow<FlightTarget>(true))
        target->landed.Connect(*this, [this](int, int) { UpdateBoostersCount(); });
}

void GameBoosterUpdateListener::UpdateBoostersCount() {
    const BoosterStock& stock = UserDataManager::Instance().boosters;
    bool unlocked = stock.BoosterUnlocked(Booster());
    int flying = PendingRewards::Instance().GetRewardAmount(RewardOf(Booster()));
    // With 3 in stock and 1 still on its way this shows 2.
    ShowAmount(stock.GetBoosterAmount(Booster()) - flying, unlocked);
    ShowLock(unlocked, stock.GetBoosterUnlockLevel(Booster()));
}

} // namespace game
