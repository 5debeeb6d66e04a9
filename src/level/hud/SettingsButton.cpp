/*
 * Opens and closes the menu through SetSettingsActive, which keeps the flag and the visible
 * content in step. A click toggles it, while Update looks each frame for a reason to close it.
 */
#include "level/hud/SettingsButton.h"

#include "engine/input/Input.h"
#include "engine/ui/pointer/PointerEvents.h"
#include "foundation/ports/TutorialPort.h"
#include "level/GameController.h"
#include "playerdata/UserDataManager.h"

namespace game {

static const engine::Register<SettingsButton> known;

void SettingsButton::Awake() {
    SetSettingsActive(false);
    exitButton->SetActive(UserDataManager::UserData().gameLevel > 1);
}

void SettingsButton::OnClick() {
    const GameController* level = GameController::Instance();
    // Only opening can be too late: an open menu may still be closed by a click.
    bool tooLate = level && !settingActive && (level->progress.CurrentGoalsComplete() || level->progress.GameOver());
    if (!tooLate && TutorialPort::Instance().AllowsContinue(Owner())) SetSettingsActive(!settingActive);
}

void SettingsButton::SetSettingsActive(bool active) {
    settingActive = active;
    settingsContent->SetActive(active);
}

bool SettingsButton::PointerIsOverMenu() const {
    auto& input = GetWorld().Get<engine::Input>();
    const engine::Object* under = GetWorld().Get<engine::PointerEvents>().ElementAt(input.Primary().position);
    // The button counts as part of the menu. Otherwise a press on it would close the menu and the
    // click that follows would open it again.
    return under && (under == &Owner() || under == settingsContent.Get() || under->IsBelow(*settingsContent));
}

void SettingsButton::Update() {
    ButtonComponent::Update();
    const GameController* level = GameController::Instance();
    Button().interactable = settingActive || !level || !level->progress.CurrentGoalsComplete();
    bool pressed = GetWorld().Get<engine::Input>().Primary().Button().pressed;
    bool ended = level && level->progress.GameOver();
    if (settingActive && (ended || (pressed && !PointerIsOverMenu()))) SetSettingsActive(false);
}

} // namespace game
