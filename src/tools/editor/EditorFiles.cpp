/*
 * Moves levels between files and the editor's desk, and hands the desk's level to the game scene.
 * Opening a file and stepping to a neighbour both pass through Leave, which goes on at once when
 * nothing is changed and otherwise waits for an answer. Work that has to wait for a dialog travels
 * along as a callback. A loaded level is announced with LevelReplaced, a saved one with `changed`.
 */
#include "tools/editor/EditorFiles.h"

#include "board/level/LevelFile.h"
#include "engine/fields/DataError.h"
#include "engine/scenes/Scenes.h"
#include "foundation/dialogs/InfoWindow.h"
#include "foundation/localization/LocalizationService.h"
#include "items/config/GameItemsLoader.h"
#include "level/LevelHandover.h"
#include "tools/editor/EditorPlayMode.h"
#include "tools/editor/model/LevelConversion.h"

namespace game {

using engine::Path;

static const engine::Register<EditorFiles> known;

void EditorFiles::Update() {
    // Checked anew at each update, so the interface wakes by itself when the last dialog closes.
    // An answered question no longer counts, even while `question` still refers to it.
    bool asked = GetWorld().Find<engine::FileDialog>() || (question && !question->IsAnswered()) ||
                 InfoWindow::Instance().IsShow();
    editor->interactable = !asked && !pictures->IsActive();
}

// --- to another level

void EditorFiles::Leave(Then then) {
    // The first answer goes on through Save, so only after the file is written; the second goes on
    // without saving.
    if (!LevelEditor::Instance()->Desk().IsChanged()) return then();
    question = ConfirmDialogueManager::Instance().ShowConfirmDialogue(
        "Сохранить текущие изменения?", "Да", "Нет", [this, then] { Save(then); }, then, true);
}

void EditorFiles::New() {
    auto begin = [] {
        LevelEditor::Instance()->Desk().New();
        LevelEditor::Instance()->LevelReplaced();
    };
    // Doesn't go through Leave: this question offers no saving, only to lose the changes or to
    // stay.
    if (!LevelEditor::Instance()->Desk().IsChanged()) return begin();
    question = ConfirmDialogueManager::Instance().ShowConfirmDialogue(
        "Создать новый уровень? Несохраненные изменения будут потеряны", begin, {}, false);
}

void EditorFiles::Open() {
    Leave([this] { AskFile(engine::FileWish::Open, "Open File", [this](const Path& path) { OpenFile(path); }); });
}

void EditorFiles::GoTo(int step) {
    Leave([this, step] {
        const Path here = LevelEditor::Instance()->Desk().File();
        Path next = NeighbourLevel(here, step);
        // The same path back means there is nothing to step to, and the level isn't read again.
        if (next != here) OpenFile(next);
    });
}

void EditorFiles::OpenFile(const Path& path) {
    try {
        LevelEditor::Instance()->Desk().Open(path);
    } catch (const engine::DataError& error) {
        return ShowTrouble(error.what());
    }
    LevelEditor::Instance()->LevelReplaced();
}

void EditorFiles::AskFile(engine::FileWish wish, const std::string& title, std::function<void(const Path&)> then) {
    const Path& file = LevelEditor::Instance()->Desk().File();
    auto& dialogs = GetWorld().Get<engine::FileDialogs>();
    Path folder = file.parent_path();
    // Only when neither the level's file nor an earlier dialog gives a folder.
    if (folder.empty() && dialogs.lastFolder.empty()) folder = "content/Levels/Main"; // the game's own
    engine::FileQuestion asked{wish, title, "xml", wish == engine::FileWish::Save ? "Level_" : "", folder};
    // The answer can come when this component is gone, and `then` holds a bare `this`, so `self`
    // is checked first. An empty path ends the chain: nothing that waited for the file happens.
    dialogs.ask(asked, [self = engine::Ref(*this), then](const Path& path) {
        if (self && !path.empty()) then(path);
    });
}

void EditorFiles::ShowTrouble(const std::string& trouble) { InfoWindow::Instance().Show(Localize("Error"), trouble); }

// --- saving

void EditorFiles::Save(Then then) {
    const Path file = LevelEditor::Instance()->Desk().File();
    if (!file.empty()) return SaveTo(file, then);
    AskFile(engine::FileWish::Save, "Save level", [this, then](const Path& path) { SaveTo(path, then); });
}

void EditorFiles::SaveAs() {
    AskFile(engine::FileWish::Save, "Save level", [this](const Path& path) { SaveTo(path, {}); });
}

void EditorFiles::SaveTo(const Path& path, const Then& then) {
    constexpr float NoticeTime = 2;
    // Returning here drops `then`, so a level that couldn't be written isn't replaced by the next
    // one.
    if (!LevelEditor::Instance()->Desk().Save(path))
        return ShowTrouble(Localize("Editor_NotSaved") + "\n" + path.string());
    notice->SetActive(true);
    // Drops the hiding planned by an earlier save. Saving again after 1.5 seconds would otherwise
    // hide the new notice after half a second instead of two.
    CancelInvokes();
    After(NoticeTime, [this] { notice->SetActive(false); });
    LevelEditor::Instance()->changed();
    if (then) then();
}

// --- playing

void EditorFiles::Play() {
    EditorDocument& desk = LevelEditor::Instance()->Desk();
    GameFieldSaveData level = ToSaveData(desk.level);
    try {
        // Checked before the handover is touched, so a level with errors leaves it as it was.
        CheckLevel(level, LevelIdOf(desk.File()));
    } catch (const engine::DataError& error) {
        return ShowTrouble(error.what());
    }
    // Has to come before the scene changes: LevelEditor::Start looks for this copy when it finds a
    // fresh desk.
    desk.KeepUnsaved();
    auto& handover = LevelHandover::Instance();
    handover.levelPath = desk.File().string();
    handover.fieldAppearanceDelay = false;
    handover.editorPlayMode = PlayModeToggle::IsOn(GetWorld());
    handover.startFieldSaveData = level;
    GameItemsLoader::Instance().FillItemsCache(
        level.GetExistedItems(), {}, [&world = GetWorld()] { world.Get<engine::Scenes>().Load("GameScene"); });
}

} // namespace game
