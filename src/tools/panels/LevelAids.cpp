/*
 * Carries out the in-level developer controls: ending, mixing or changing the level, setting the
 * game speed, showing the frame rate and handing a picked bonus to the board. The speed lives in
 * `GameParameters`, where the buttons write it, while the labels read the world's clock. A picked
 * bonus waits in `GameDeveloperTools` until it is collected through the `takePickedBonus` hook of
 * `LevelHandover`, which is set at start and replaced on destruction.
 */
#include "tools/panels/LevelAids.h"

#include <cmath>

#include "board/input/InputManager.h"
#include "engine/input/Input.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/tuning/GameParameters.h"
#include "level/GameController.h"
#include "level/LevelHandover.h"
#include "playerdata/DataStorage.h"
#include "playerdata/UserDataManager.h"
#include "server/loading/SceneLoaderCanvas.h"
#include "tools/cheats/EnterLevel.h"
#include "tools/panels/ConfigControls.h"
#include "tools/panels/DeveloperTools.h"

namespace game {

static const engine::Register<LevelAidButton, ShowHideDeveloperToolsButton, TimeScaleUI, FPSText, GameDeveloperTools,
                              BonusPickButton>
    known;

// --- buttons

// Only on this device; the server goes on with the level it knows.
static void SwitchLevel(int by) {
    // `+=` stores the new number in the player's data before the level is entered: with 7 stored,
    // a step of -1 stores 6 and enters 6.
    int level = UserDataManager::UserData().gameLevel += by;
    EnterLevel(
        level, [] {}, ShowFileFailure);
}

void LevelAidButton::OnClick() {
    auto* level = GameController::Instance();
    switch (action) {
        case LevelAid::Win:
            if (level) level->LevelComplete();
            return;
        case LevelAid::Lose:
            if (level) level->ForceLevelLose();
            return;
        case LevelAid::Reshuffle:
            if (auto* field = GameController::ActiveGameField()) field->shuffle.Reshuffle();
            return;
        case LevelAid::Restart:
            GameParameters::Instance().timeScale = 1;
            return SceneLoaderCanvas::Instance().LoadScene(SceneName::Level);
        case LevelAid::PlayNextLevel:
            return SwitchLevel(1);
        case LevelAid::PlayPrevLevel:
            return SwitchLevel(-1);
    }
}

// --- panel

void ShowHideDeveloperToolsButton::Start() {
    ButtonComponent::Start();
    boosters = GetWorld().FindByName("BoosterPanel");
    SetToolsActive(DeveloperTools::WereOpened(GetWorld()));
}

void ShowHideDeveloperToolsButton::SetToolsActive(bool active) {
    // A running tutorial overrules the request, and the flag keeps the outcome, not the wish.
    // `OnClick` passes that outcome on, so a press during a tutorial is remembered as closed.
    developerToolsIsActive = active && !TutorialPort::Instance().isActive();
    developerTools->alpha = developerToolsIsActive ? 1 : 0;
    developerTools->interactable = developerTools->blocksRaycasts = developerToolsIsActive;
    if (boosters) boosters->SetActive(!developerToolsIsActive);
}

void ShowHideDeveloperToolsButton::OnClick() {
    SetToolsActive(!developerToolsIsActive);
    DeveloperTools::RememberOpened(GetWorld(), developerToolsIsActive);
}

// --- speed

void TimeScaleUI::Up() {
    float& speed = GameParameters::Instance().timeScale;
    // Steps by 0.1, but from anything below 0.1 goes straight to it: 0.05 becomes 0.1, not 0.15.
    speed = speed < 0.1f ? 0.1f : (speed * 100 + 10) / 100;
}

void TimeScaleUI::Down() {
    float& speed = GameParameters::Instance().timeScale;
    // The floor keeps the speed above zero: 0.1 would step to 0 and becomes 0.05 instead.
    speed = std::max((speed * 100 - 10) / 100, 0.05f);
}

void TimeScaleUI::Update() {
    constexpr int Middle = 2;
    if (GetWorld().Get<engine::Input>().Mouse().buttons[Middle].pressed) GameParameters::Instance().timeScale = 1;
    timeScaleText->text = TwoDecimals(GetWorld().clock.scale);
}

namespace {
struct FrameRate : engine::Service {
    bool shown = false;
};
} // namespace

void FPSText::Start() {
    ButtonComponent::Start();
    text->visible = GetWorld().Get<FrameRate>().shown;
}

void FPSText::OnClick() {
    if (++clickCounter >= 5) text->visible = GetWorld().Get<FrameRate>().shown = true;
}

void FPSText::Update() {
    const engine::Clock& clock = GetWorld().clock;
    // Divides the scale out to get real time: a delta of 0.03125 at scale 2 is a frame of
    // 0.015625, shown as 64. A stopped clock gives 0, which leaves the timer and the text as they
    // are.
    float frame = clock.scale > 0 ? clock.delta / clock.scale : 0;
    timer += frame;
    if (timer < updateTime || frame <= 0) return;
    timer = 0;
    text->text = "FPS: " + std::to_string(static_cast<int>(1 / frame));
}

// --- bonuses

void GameDeveloperTools::Start() {
    Show(GameItem::None);
    LevelHandover::Instance().takePickedBonus = [self = engine::Ref(*this)] {
        // Taking a bonus also clears the pick, so one press on a button yields one bonus. It is
        // copied first because the reset overwrites `selectedItem`.
        GameItem picked = self ? self->selectedItem : GameItem::None;
        if (picked != GameItem::None) self->ResetSelectedItem();
        return picked;
    };
}

void GameDeveloperTools::OnDestroy() {
    LevelHandover::Instance().takePickedBonus = [] { return GameItem::None; };
}

void GameDeveloperTools::Select(GameItem item) {
    Show(item);
    if (auto* input = GetWorld().Find<InputManager>()) input->UnselectCell();
}

void GameDeveloperTools::Show(GameItem item) {
    selectedItem = item;
    for (auto* button : Owner().GetAllBelow<BonusPickButton>(true)) button->ShowPicked(item);
}

void BonusPickButton::OnClick() { Owner().GetInParents<GameDeveloperTools>()->Select(item); }

} // namespace game
