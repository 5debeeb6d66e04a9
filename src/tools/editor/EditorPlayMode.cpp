/*
 * Covers the way from the editor into a played level and back. The switch keeps the test mode in
 * the preferences, and EditorFiles::Play copies it into LevelHandover; the result screen takes the
 * level's path from that same handover. WayBackToEditor listens for loaded scenes and puts a
 * button into the game scene that loads the editor again.
 */
#include "tools/editor/EditorPlayMode.h"

#include <algorithm>

#include "engine/Platform.h"
#include "engine/platform/Log.h"
#include "engine/scenes/Scenes.h"
#include "engine/scenes/Templates.h"
#include "foundation/localization/LocalizationService.h"
#include "level/GameController.h"
#include "level/LevelHandover.h"
#include "playerdata/UserDataManager.h"
#include "tools/editor/model/LevelFolder.h"

namespace game {

static const engine::Register<PlayModeToggle, ToEditorButton, EditorPlayModeWinPopup> known;

static constexpr const char* TestModeKey = "EditorPlayMode";

bool PlayModeToggle::IsOn(engine::World& world) {
    // The mode counts as on until something is stored.
    return world.Get<engine::Platform>().preferences->GetInt(TestModeKey, 1) != 0;
}

void PlayModeToggle::Start() {
    ButtonComponent::Start();
    Show();
}

void PlayModeToggle::OnClick() {
    auto& remembered = *GetWorld().Get<engine::Platform>().preferences;
    // Show reads the stored value back, so it has to come after this.
    remembered.SetInt(TestModeKey, !IsOn(GetWorld()));
    remembered.Save();
    Show();
}

void PlayModeToggle::Show() { Owner().Find("Mark")->SetActive(IsOn(GetWorld())); }

void ToEditorButton::OnClick() { GetWorld().Get<engine::Scenes>().Load("EditorScene"); }

WayBackToEditor::WayBackToEditor(engine::World& world) {
    world.Get<engine::Scenes>().loaded.Connect(*this, [&world](const std::string& scene) {
        if (scene != "GameScene") return;
        if (engine::Object* frame = world.FindScene(scene)->FindBelow("Frame"))
            world.Get<engine::Templates>().Make("editor/ToEditorButton", frame);
    });
}

void EditorPlayModeWinPopup::Show() {
    ScreenBase::Show();
    std::string path = LevelHandover::Instance().levelPath;
    // One kind of separator for LevelIdOf and the log, whichever the path came with.
    std::ranges::replace(path, '\\', '/');
    std::string moves = std::to_string(UserDataManager::Instance().gameCounters.step);
    levelText->text = path.empty() ? Localize("Editor_NewLevel") : "Level: " + LevelIdOf(path);
    movesText->text = "Moves: " + moves;
    const auto* level = GameController::Instance();
    // Level and moves are already filled in; without a controller the outcome and score keep their
    // old texts.
    if (!level) return;
    bool won = level->progress.GetOutcome() == LevelProgress::Outcome::Won;
    outcome->text = Localize(won ? "Editor_Won" : "Editor_Lost");
    scoreText->text = "Score: " + std::to_string(level->progress.score.CurrentScore());
    if (won) engine::Log("Level: ", path, " win moves: ", moves);
}

} // namespace game
