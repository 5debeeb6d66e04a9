#pragma once

namespace game {

// What the board tells the picture of a cell. Each call does nothing by itself; see ItemView.
class CellView {
public:
    virtual ~CellView() = default;

    virtual void Select() {}
    virtual void Unselect() {}
    // A hit reaches the cell after `delay`.
    virtual void Highlight([[maybe_unused]] float delay) {}
    // Part of the hint that is shown.
    virtual void HelpHighlight() {}
    virtual void StopHelpHighlight() {}
    // An item starts to fall out of it; clouds stir.
    virtual void ItemFallingOnCellView() {}
};

} // namespace game
