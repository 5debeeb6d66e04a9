/*
 * Mirrors the state of the open document: its name, unsaved changes, neighbours, undo and redo
 * counts, and parts. Follow redraws it on the editor's changed signal, while Update only turns key
 * presses into clicks on the undo and redo buttons.
 */
#include "tools/editor/panels/StatusPanel.h"

#include "engine/input/Input.h"
#include "foundation/localization/LocalizationService.h"

namespace game {

static const engine::Register<StatusPanel> known;

void StatusPanel::Start() {
    LevelEditor::Instance()->changed.Connect(*this, [this] { Follow(); });
}

// Ctrl Z and Ctrl Y, as everywhere.
void StatusPanel::Update() {
    auto& input = GetWorld().Get<engine::Input>();
    if (!input.KeyHeld(engine::Key::Control)) return;
    if (input.HotKeyPressed('z')) undo->Click();
    if (input.HotKeyPressed('y')) redo->Click();
}

void StatusPanel::ShowCount(engine::Button& button, size_t count) {
    button.interactable = count > 0;
    button.Owner().Find("Count")->GetBelow<engine::Text>(true)->text = std::to_string(count);
    button.Owner().Find("Count")->SetActive(count > 0);
}

void StatusPanel::Follow() {
    const LevelEditor& editor = *LevelEditor::Instance();
    const EditorDocument& desk = editor.Desk();
    name->text = desk.File().empty() ? Localize("Editor_NewLevel") : LevelIdOf(desk.File());
    unsaved->SetActive(desk.IsChanged());
    // Neighbours are looked up only when the file is another one. Where there is no neighbour,
    // NeighbourLevel gives back the same file, and the button is switched off.
    if (shownFile != desk.File()) {
        shownFile = desk.File();
        previous->interactable = NeighbourLevel(*shownFile, -1) != *shownFile;
        next->interactable = NeighbourLevel(*shownFile, 1) != *shownFile;
    }
    ShowCount(*undo, desk.history.UndoCount());
    ShowCount(*redo, desk.history.RedoCount());

    int count = desk.level.PartCount();
    for (int part = 0; part < static_cast<int>(parts->ChildCount()); ++part) {
        engine::Object& button = parts->Child(part);
        // The buttons for the parts exist beforehand and are shown as needed: with two parts, 0
        // and 1 are visible.
        button.SetActive(part < count);
        button.Find("Mark")->SetActive(part == editor.Part());
    }
    swap->interactable = count > 1;
    above->interactable = below->interactable = count < EditorLevel::MaxParts;
}

} // namespace game
