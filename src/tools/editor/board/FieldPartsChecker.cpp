/*
 * Fits a rectangle around the existing cells of each part whenever the level changes, and hides
 * the line of a part that has none.
 */
#include "tools/editor/board/FieldPartsChecker.h"

#include "tools/editor/LevelEditor.h"
#include "tools/editor/board/EditorBoard.h"

namespace game {

static const engine::Register<FieldPartsChecker> known;

void FieldPartsChecker::Start() {
    LevelEditor::Instance()->changed.Connect(*this, [this] { Follow(); });
}

void FieldPartsChecker::Follow() {
    constexpr engine::Vec2 Outside{1, 1}; // of the middles of its outermost cells
    const EditorLevel& level = LevelEditor::Instance()->Level();
    for (int part = 0; part < static_cast<int>(lines.size()); ++part) {
        std::optional<engine::Rect> box;
        for (int cell = 0; cell < static_cast<int>(level.cells.size()); ++cell) {
            if (!level.Exists(cell) || level.cells[cell].part != part) continue;
            engine::Vec2 place = EditorBoard::PlaceOf(cell);
            // The first cell found starts the box, so that no other point, such as the origin,
            // gets into it.
            box = box.value_or(engine::Rect{place, place}).With({place, place});
        }
        lines[part]->visible = box.has_value();
        if (!box) continue;
        // Cell middles from x 2 to 6 give a line from 1 to 7.
        engine::Vec2 min = box->min - Outside, max = box->max + Outside;
        lines[part]->points = {min, {min.x, max.y}, max, {max.x, min.y}};
    }
}

} // namespace game
