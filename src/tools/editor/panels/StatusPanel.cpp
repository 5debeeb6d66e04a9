#include "tools/editor/panels/StatusPanel.h"

#include "foundation/localization/LocalizationService.h"

namespace game {

static const engine::Register<StatusPanel> known;

void StatusPanel::Start() {
    LevelEditor::Instance()->changed.Connect(*this, [this] { Follow(); });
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
    ShowCount(*undo, desk.history.UndoCount());
    ShowCount(*redo, desk.history.RedoCount());

    int count = desk.level.PartCount();
    for (int part = 0; part < static_cast<int>(parts->ChildCount()); ++part) {
        engine::Object& button = parts->Child(part);
        button.SetActive(part < count);
        button.Find("Mark")->SetActive(part == editor.Part());
    }
    swap->interactable = count > 1;
    above->interactable = below->interactable = count < EditorLevel::MaxParts;
}

} // namespace game
