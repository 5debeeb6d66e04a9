/*
 * Builds one row per chip colour, with an icon and a stepper, and keeps both in step with the
 * level. Data runs in a circle: the stepper's signal writes the new weight through the editor's
 * Edit, and the editor's changed signal reads the weight back into the row.
 */
#include "tools/editor/panels/ColorsPanel.h"

#include "engine/ui/Image.h"
#include "items/config/GameConfiguration.h"
#include "tools/editor/model/LevelLists.h"
#include "tools/editor/panels/PieceButton.h"

namespace game {

static const engine::Register<ColorsPanel> known;

void ColorsPanel::Start() {
    LevelEditor& editor = *LevelEditor::Instance();
    for (const Piece& chip : AllChips()) {
        engine::Object& made = *row.Make(GetWorld(), &Owner());
        made.name = "Weight" + std::string(engine::EnumName(chip.color));
        auto* icon = made.Find("Icon")->Get<engine::Image>();
        auto* weight = made.Get<Stepper>();
        icon->sprite = GameConfiguration::GetSprite(chip.item, chip.color);
        // The colour is copied into the handlers, because they run long after the loop's chip is
        // gone.
        weight->changed.Connect(*this, [&editor, color = chip.color](int to) {
            editor.Edit([=](EditorDocument& desk) { SetColorWeight(desk.level, color, to); });
        });
        editor.changed.Connect(*this, [&editor, icon, weight, color = chip.color] {
            constexpr float Faded = 0.4f;
            int shown = editor.Level().WeightOf(color);
            weight->Show(shown);
            icon->color.a = shown > 0 ? 1 : Faded;
        });
    }
}

} // namespace game
