/*
 * Makes a mask for each given cell below this object, then holds the object over the middle of
 * those cells while they grow to full size. `HighlightCells` sets `cells`, `area` and `opened`,
 * and `Fit` turns them into a position and a scale again and again.
 */
#include "level/tutorial/TutorialWindows.h"

#include "engine/ui/Canvas.h"

namespace game {

using engine::Rect;
using engine::Vec2;

static const engine::Register<TutorialWindows> known;

// A cell is one unit wide in the world: the middle {3, 2} gives {2.5, 1.5} to {3.5, 2.5}.
static Rect CellAt(Vec2 middle) { return {middle - Vec2{0.5f, 0.5f}, middle + Vec2{0.5f, 0.5f}}; }

void TutorialWindows::HighlightCells(const std::vector<Window>& windows) {
    constexpr float OpeningTime = 0.35f;
    RemoveCellsHighlight();
    if (windows.empty()) return;
    // Cells at {1, 1} and {3, 1} give an area from {0.5, 0.5} to {3.5, 1.5}; its center is {2, 1},
    // so the masks stand one unit to the left and right of it.
    area = CellAt(windows.front().position);
    for (const Window& window : windows) area = area.With(CellAt(window.position));
    for (const auto& [position, mask] : windows) {
        // Noted before the mask is made, so a cell counts as open even when its template makes
        // nothing.
        cells.push_back(position);
        engine::Object* made = cellMasks.at(static_cast<size_t>(mask.window)).Make(GetWorld(), &Owner());
        if (!made) continue;
        made->SetLocalPosition(position - area.Center());
        made->SetLocalRotation(mask.rotation);
    }
    opened = 0;
    // Without this the new masks could be seen at the old scale before the animation begins.
    Fit();
    Animate(OpeningTime, [this](float t) { opened = t; }).By(engine::Ease::QuadOut);
}

void TutorialWindows::RemoveCellsHighlight() {
    cells.clear();
    Owner().DestroyChildrenNow();
}

bool TutorialWindows::IsOpenAt(Vec2 worldPoint) const {
    return std::ranges::any_of(cells, [&](Vec2 cell) { return CellAt(cell).Contains(worldPoint); });
}

void TutorialWindows::Fit() {
    if (cells.empty()) return;
    Owner().SetPosition(area.Center());
    // Takes the canvas's own scale out again: on a canvas scaled by 0.5 the open windows get 2,
    // and a cell stays one unit wide.
    Owner().SetLocalScale(opened / Owner().GetInParents<engine::Canvas>()->Scale());
}

} // namespace game
