#pragma once

#include "tools/editor/model/EditHistory.h"

namespace game {

// How things leave a level: by a right click, or because something else wants their place. What covers several cells is
// cut, shortened or taken away whole; both ends of a portal go together.
class Remover {
public:
    // Without a history nothing is remembered: a level that is being read.
    explicit Remover(EditorLevel& level, EditHistory* history = nullptr) : level(level), history(history) {}

    // A right click with this kind chosen. Hard pieces lose a life first; a tool or an empty cell takes everything, and
    // any bonus takes any other.
    void Delete(int cell, GameItem kind);
    // The kind leaves the cell; nothing happens where there is none.
    void Take(int cell, GameItem kind);
    // The kind leaves the whole level.
    void TakeAll(GameItem kind);
    // Whatever can't stay with this new piece.
    void MakeRoom(int cell, GameItem kind);

    void DeleteWall(int cell1, int cell2);
    void DeletePlaid(int plaid);

private:
    void Mark() {
        if (history) history->Mark();
    }
    void DeleteCell(int cell);
    bool LoseLife(int cell, GameItem kind);
    void Empty(int cell, GameItemLayer layer, GameItem onBehalfOf);
    void TakeWhole(const EditorItem& item);
    void Cut(int cell, const EditorItem& strip);
    void CutSnail(int cell, const EditorItem& snail, SnailLoses loses);

    EditorLevel& level;
    EditHistory* history;
};

// Changes a piece in every cell that it covers.
template <class Change> void ChangeItem(EditorLevel& level, const EditorItem& item, Change change) {
    EditorItem changed = item;
    change(changed);
    for (int cell : level.CellsOf(changed)) level.cells[cell].Set(changed);
}

} // namespace game
