#pragma once

#include "engine/scenes/Templates.h"
#include "foundation/base/Singleton.h"
#include "foundation/ports/AdsPort.h"
#include "level/boosters/GameBoosterActivationButton.h"
#include "level/boosters/GameRewardedBoosterButton.h"
#include "level/boosters/ReshuffleConfirmationWindow.h"

namespace game {

struct CellData;

// The boosters of a level: which one is being aimed, what it does, and that it is spent.
//
// A press on a booster's button selects it. The hammer and the two lines then wait for a place on the board, which the
// board's input tells; the hand asks first and mixes the whole board. A press beside the board puts the booster back.
// None of them costs a move.
class GameBoostersController : public SceneController<GameBoostersController> {
public:
    // Whether the board is at rest and the player may use something on it.
    static bool CanUseBoosters();

    // --- choosing
    // A second press on the same button puts the booster back.
    void ActivateBooster(GameBoosterActivationButton& newButton);
    void BoosterCancel();
    BoosterType SelectedBooster() const { return selectedBooster; }

    // --- at work
    // The hammer swings: nothing else until it strikes.
    bool BoosterActivated() const { return boosterActivated; }
    void BoosterStarted() { boosterActivated = true; }
    // It has done its work, and the player has one less.
    void BoosterUsed();
    void CreateHammerAnimation(engine::Vec2 position, std::function<void()> onHitAction);
    float ActivateLineBooster(CellData& selectedCell, bool horizontal);
    // A hand on a piece that may be moved anywhere.
    void CreateHandBooster(engine::Object& piece, float disappearTime);

    // --- one that is missing, for a film
    static bool CanWatchAd();
    void UpdateRewardButtonState(VideoAdPlacement placement, bool ready, bool soundNeed);
    // However it ended, the next film may offer another one.
    void RewardedVideoEnded();

    // "Opens at level 8", beside the button.
    void ShowBoosterUnavailableHint(int openLevel, const engine::Object& button);

    void Awake();
    void Start();
    void Update();

    template <class V> static void Fields(V& v);

private:
    void Select(BoosterType type, GameBoosterActivationButton* newButton);
    void SetButtonsInteractable(bool on);
    void SetDeactivateObjectsActive(bool on);
    void SetMask(bool on);

    void AskForReshuffle();
    void HideHandConfirmationWindow();
    void HandBoosterAppearance();
    void UseBooster(BoosterType type);
    BoosterType GetRandomBoosterForReward();

    engine::Ref<ReshuffleConfirmationWindow> confirmationWindow;
    engine::Ref<GameRewardedBoosterButton> gameRewardedBoosterButton;
    std::vector<engine::Ref<GameBoosterActivationButton>> boostersButtons;
    std::vector<engine::Ref<engine::Object>> objectsDeactivateOnConfirm;
    engine::Ref<engine::Object> unavailableHint;

    engine::Template fieldMask; // darkens what lies around the board
    engine::Template boosterHammerPrefab;
    engine::Template boosterHandPrefab;
    engine::Template boosterHorizontalLine, boosterHorizontalLineDownPart;
    engine::Template boosterVerticalLine, boosterVerticalLineDownPart;

    BoosterType selectedBooster = BoosterType::None;
    engine::Ref<GameBoosterActivationButton> button;
    engine::Ref<engine::Object> mask;
    bool boosterActivated = false;
    bool enableButtonsOnMouseUp = false; // so that the press that puts a booster back doesn't take another one
    BoosterType boosterForReward = BoosterType::None;
};

template <class V> void GameBoostersController::Fields(V& v) {
    using C = GameBoostersController;
    v("confirmationWindow", &C::confirmationWindow);
    v("gameRewardedBoosterButton", &C::gameRewardedBoosterButton);
    v("boostersButtons", &C::boostersButtons);
    v("objectsDeactivateOnConfirm", &C::objectsDeactivateOnConfirm);
    v("unavailableHint", &C::unavailableHint);
    v("fieldMask", &C::fieldMask);
    v("boosterHammerPrefab", &C::boosterHammerPrefab);
    v("boosterHandPrefab", &C::boosterHandPrefab);
    v("boosterHorizontalLine", &C::boosterHorizontalLine);
    v("boosterHorizontalLineDownPart", &C::boosterHorizontalLineDownPart);
    v("boosterVerticalLine", &C::boosterVerticalLine);
    v("boosterVerticalLineDownPart", &C::boosterVerticalLineDownPart);
}

} // namespace game
