#pragma once

#include "engine/text/Text.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/screens/ScreenBase.h"
#include "level/goals/GoalsList.h"

namespace game {

// The moves are out and something is still missing. Shows what, and offers to go on: for coins, or once in a level for
// a film. Each time in the same level costs more, and brings bonuses along.
class GameOverScreen : public ScreenBase {
public:
    void Show() override;

    // --- buttons
    void BuyContinue();
    void ShowAdForContinue();
    // Asks first whether the player really wants to leave.
    void CloseScreen();

    // Only who has never paid, and hasn't gone on with this level yet.
    static bool CanWatchAd();

    template <class V> static void Fields(V& v);
    template <class V> static void Operations(V& v) {
        v("BuyContinue", &GameOverScreen::BuyContinue);
        v("ShowAdForContinue", &GameOverScreen::ShowAdForContinue);
        v("CloseScreen", &GameOverScreen::CloseScreen);
    }

private:
    void ShowOffer();
    void ShowAdButton(bool on);
    void SetButtonInteractable(bool on);
    void RewardedVideoEnded(bool watched);
    void ContinueSuccess();

    engine::Ref<GoalsList> currentGoalsList; // what is missing
    engine::Ref<engine::Text> playButtonPriceText;
    engine::Ref<engine::Text> movesText;
    engine::Ref<engine::Text> addMovesText;
    engine::Ref<engine::Object> plusIcon; // moves + bonuses
    engine::Ref<engine::Object> rocketIcon;
    engine::Ref<engine::Object> airplaneIcon;
    engine::Ref<engine::Object> bombIcon;
    engine::Ref<engine::Object> colorBombIcon;
    engine::Ref<engine::Object> buyButton;
    engine::Ref<engine::Object> showAdButton;
    float buyButtonBesideAd = 0; // where it stands then; alone it is in the middle
    std::vector<engine::Ref<engine::Button>> screenButtons;
};

template <class V> void GameOverScreen::Fields(V& v) {
    ScreenBase::Fields(v);
    v("currentGoalsList", &GameOverScreen::currentGoalsList);
    v("playButtonPriceText", &GameOverScreen::playButtonPriceText);
    v("movesText", &GameOverScreen::movesText);
    v("addMovesText", &GameOverScreen::addMovesText);
    v("plusIcon", &GameOverScreen::plusIcon);
    v("rocketIcon", &GameOverScreen::rocketIcon);
    v("airplaneIcon", &GameOverScreen::airplaneIcon);
    v("bombIcon", &GameOverScreen::bombIcon);
    v("colorBombIcon", &GameOverScreen::colorBombIcon);
    v("buyButton", &GameOverScreen::buyButton);
    v("showAdButton", &GameOverScreen::showAdButton);
    v("buyButtonBesideAd", &GameOverScreen::buyButtonBesideAd);
    v("screenButtons", &GameOverScreen::screenButtons);
}

} // namespace game
