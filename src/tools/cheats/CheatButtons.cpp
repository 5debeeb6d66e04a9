/*
 * Buttons for testers that run a console command, add spins, switch the tutorials, open the editor
 * scene or show the rating window. They pass the work on to other services and keep no state of
 * their own beyond their settings.
 */
#include "tools/cheats/CheatButtons.h"

#include "engine/Platform.h"
#include "engine/platform/Log.h"
#include "engine/scenes/Scenes.h"
#include "level/complete/RateUsWindowUtil.h"
#include "level/tutorial/TutorialManager.h"
#include "tools/cheats/CheatController.h"
#include "tools/cheats/ConsoleCommands.h"

namespace game {

static const engine::Register<CommandButton, AddSpinsButton, CheatTutorsButton, MetaEditorButton, RateUsButton> known;

void CommandButton::OnClick() {
    // A command that fails is logged together with its text; exceptions other than CommandError
    // pass through.
    try {
        engine::Log(ConsoleCommands::RunLine(command));
    } catch (const CommandError& error) {
        engine::LogError(command, ": ", error.what());
    }
}

void AddSpinsButton::OnClick() { CheatController::Instance().AddSpins(10); }

void CheatTutorsButton::Start() {
    ButtonComponent::Start();
    UpdateText();
}

void CheatTutorsButton::OnClick() {
    auto& preferences = *GetWorld().Get<engine::Platform>().preferences;
    // Stores the opposite of the present state: 1 while tutorials are on, 0 while they are off.
    preferences.SetInt(TutorialManager::TutorialIsOffKey, !TutorialManager::Instance().TutorsIsOff());
    preferences.Save();
    UpdateText();
}

void CheatTutorsButton::UpdateText() {
    // The state is asked for anew rather than flipped here, so the label shows what
    // TutorialManager reports.
    bool off = TutorialManager::Instance().TutorsIsOff();
    text->text = std::string("Tutors:") + (off ? "<color=red>OFF</color>" : "<color=green>ON</color>");
}

void MetaEditorButton::OnClick() { GetWorld().Get<engine::Scenes>().Load("EditorScene"); }

void RateUsButton::OnClick() {
    // Both answers are only logged, so the window can be tried out without further effects from
    // these callbacks.
    RateUsWindowUtil::ShowWindow([] { engine::Log("Decline"); }, [] { engine::Log("Rate"); });
}

} // namespace game
