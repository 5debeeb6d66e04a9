/*
 * Leads to the popup that offers a booster for an advert. UpdateRewardButtonState calls
 * SelectBooster before it shows the button, so picture and offered type match by the time of a
 * tap.
 */
#include "level/boosters/GameRewardedBoosterButton.h"

#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/Screens.h"
#include "level/GameController.h"
#include "level/boosters/GameBoostersController.h"
#include "level/popups/RewardedVideoBoosterPopup.h"

namespace game {

static const engine::Register<GameRewardedBoosterButton, BoosterPicture> known;

void GameRewardedBoosterButton::OnClick() {
    if (!TutorialPort::Instance().AllowsContinue(Owner()) || !GameBoostersController::CanUseBoosters()) return;
    // CanUseBoosters has returned true, so a GameController exists here.
    if (GameController::Instance()->progress.GoalFlying()) return;
    Screens::Instance().ShowScreen(RewardedVideoBoosterData{selectedBooster}, true);
}

void GameRewardedBoosterButton::SelectBooster(BoosterType boosterType) {
    selectedBooster = boosterType;
    rewardedBooster->Show(boosterType);
}

} // namespace game
