#pragma once

#include "engine/scenes/Templates.h"
#include "level/tutorial/Tutorial.h"

namespace game {

// The windows that are cut into the dark over cells of the board. They keep to the board, whatever the shape of the
// screen does to the canvas that they are on.
class TutorialWindows : public engine::Component {
public:
    struct Window {
        engine::Vec2 position; // of the cell, in the world
        CellMaskData mask;
    };

    // In place of those that are there. They open together, from their common middle.
    void HighlightCells(const std::vector<Window>& windows);
    void RemoveCellsHighlight();

    bool IsOpenAt(engine::Vec2 worldPoint) const;
    // Around all of them, in the world; null while there is none.
    const engine::Rect* Area() const { return cells.empty() ? nullptr : &area; }

    void Update() { Fit(); }

    template <class V> static void Fields(V& v) { v("cellMasks", &TutorialWindows::cellMasks); }

private:
    void Fit();

    std::vector<engine::Template> cellMasks; // one for each shape
    std::vector<engine::Vec2> cells;
    engine::Rect area;
    float opened = 1;
};

} // namespace game
