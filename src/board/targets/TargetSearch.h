#pragma once

#include "board/LevelContext.h"
#include "board/model/FieldData.h"

namespace game {

// Looks over the board for what is worth hitting. One search serves one target request: while it runs it collects the
// groups of mushrooms that stand in the way of other goals, and then aims at those.
class TargetSearch {
public:
    TargetSearch(FieldData& fieldData, const CellMarks& ignoredCells)
        : fieldData(fieldData), ignoredCells(ignoredCells) {}

    // A random piece that counts for the goal, or null.
    ItemData* GetRandomItemData(Goal goal, const CellMarks& ignored);
    // What to hit so that some snail gets on.
    ItemData* GetRandomDataForSnail();
    std::vector<ItemData*> GetArtefacts() const;
    // The colours that plaids want, where they aren't goals already.
    std::vector<Goal> GetPlaidsTargets(const std::vector<Goal>& goals) const;

    // The cells that an artefact must still fall through, in order.
    CellList GetCellsUnderArtefact(CellData& cell);

    struct Survey {
        CellList blockers;
        CellList chipsAndBonuses;
    };
    Survey CheckFieldForBlockedCellsAndChips();
    // An obstacle, else a chip or bonus, else null.
    CellData* GetRandomCellForFlyBonus();

    bool WantsFlower(const ItemData& flower) const;
    bool HasFlowerGroups() const { return !flowerGroups.empty(); }
    void ResetFlowerGroups() { flowerGroups.clear(); }

private:
    void AddFlowerGroup(const ItemData& flower);
    bool IsCandidate(const ItemData& item, Goal goal);
    void WalkColumn(int x, int y, CellList& path, CellMarks& visited);
    void WalkAround(const CellData& hole, CellList& path, CellMarks& visited);

    FieldData& fieldData;
    const CellMarks& ignoredCells;
    std::vector<int> flowerGroups;
};

// A strike on the piece here isn't lost: a column is hit at its head, a mushroom once, and a cracked stone falls apart
// by itself.
bool TakesStrike(const ItemData& piece, const CellData& cell);
// A strike here opens what lies under the item.
bool OpensGround(const CellData& cell);
// A snail whose body is here and that a hit would move.
bool CanStrikeSnail(const CellData& cell);
// A cell where nothing gets on without being hit.
bool IsClosedForArtefact(const CellData& cell);
// Any cell in play but the given one; that one when there is no other.
CellData& GetRandomExistedCell(FieldData& fieldData, CellData& ignoredCell);

} // namespace game
