#pragma once

#include "tools/editor/model/Remover.h"

namespace game {

// How things come into a level: a click on an empty place puts a piece there, a further click on the same kind gives it
// one more life, joins it with its neighbours, or leads on to the next of a list.
class Placer {
public:
    explicit Placer(EditorLevel& level, EditHistory* history = nullptr)
        : level(level), history(history), remover(level, history) {}

    int part = 0; // what new cells belong to
    CompassArrowDirection compassDirection = CompassArrowDirection::Up;

    // What doesn't fit is left alone. A chip without a colour falls in any.
    void Place(int cell, GameItem kind, ItemColor color = ItemColor::None);
    // Exactly this, in every cell that it covers, in place of what can't stay there.
    void Put(EditorItem item);

    // Both in one part. False, and no portal, for ends that can't be joined.
    bool PlacePortals(int entrance, int exit);
    bool CanHoldPortal(int cell) const;
    // Both cells must belong to the part, and at least one exist.
    void PlaceWall(int cell1, int cell2, int ofPart);
    // Takes the place of every other blanket there.
    void PlacePlaid(int plaid, int corner1, int corner2);

    // It grows with the next click beside one of its ends. Null: a new one begins.
    const EditorItem* SelectedSnail() const;
    void UnselectSnail() { selectedPath.clear(); }

private:
    void Mark() {
        if (history) history->Mark();
    }
    void PlaceCell(int cell);
    void PlaceChip(int cell, ItemColor color);
    // For all kinds that have no rule of their own.
    void PlaceOrRaise(int cell, GameItem kind);
    void PlaceChain(int cell);
    void PlaceFlower(int cell);
    void PlacePrill(int cell);
    void PlaceLog(int cell, GameItem kind);
    void PlacePolaroid(int cell);
    void PlaceStrip(int cell, GameItem kind, int top, int bottom);
    void PlaceShutter(int cell);
    void PlaceColumn(int cell);
    void PlaceCompass(int cell);
    void PlaceSnail(int cell);
    void PlaceListed(int cell, GameItem kind);
    // The rows at which a blind or column that covers the cell begins and ends.
    std::pair<int, int> RowsOf(int cell, GameItem kind) const;
    bool HasRoom(const EditorItem& item) const;

    EditorLevel& level;
    EditHistory* history;
    Remover remover;
    std::vector<int> selectedPath; // where the selected snail was last; it may have been shortened since
};

// The numbers of the entries that generators, pattern chips or bulbs can follow, in the order of their list.
std::vector<int> ListNumbers(const LevelSheet& level, GameItem kind);

} // namespace game
