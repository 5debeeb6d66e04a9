#pragma once

#include "board/targets/TargetSearch.h"

namespace game {

class FlyBonusActivator;

// Where an airplane flies to: an item, or a cell without one.
struct FlyTarget {
    ItemData* item = nullptr;
    CellData* cell = nullptr;

    explicit operator bool() const { return item || cell; }
};

// Chooses the target of an airplane that strikes by itself: something the level still wants, else an obstacle, else a
// chip, else any cell.
class FlyBonusSingleFieldChecker {
public:
    FlyBonusSingleFieldChecker(FieldData& fieldData, FlyBonusActivator& activator)
        : fieldData(fieldData), activator(activator) {}

    FlyTarget FindTargetForFlyBonus(const ItemData& plane, std::vector<Goal> goals);
    void Release(const FlyTarget& target);

    bool TargetsExists() const { return !flyBonusTargets.empty() || !flyBonusCellsAims.empty(); }
    void AddCoveredCells(CellMarks& covered);

private:
    // One request: what is covered by others, and what the search has learned of the board.
    struct Request {
        const ItemData& plane;
        CellMarks covered;
        TargetSearch search;
        std::vector<ItemData*> ignoredArtefacts;
    };

    std::vector<Goal> CheckFieldForGoals(Request& request, const std::vector<Goal>& goals);
    bool ArtefactNeedsHelp(Request& request, ItemData& artefact);
    FlyTarget FindTargetForGoal(Request& request, Goal goal);
    FlyTarget FindTargetForArtefact(Request& request);
    FlyTarget FindTargetForCarpet(Request& request);
    CellList GetCarpetCells(const ItemData& plane) const;
    CellData* FindObstacleForSnail(Request& request, const CellData& cell);
    bool IsAimedAt(const ItemData& item) const;

    FieldData& fieldData;
    FlyBonusActivator& activator;
    std::vector<ItemData*> flyBonusTargets;
    CellList flyBonusCellsAims;
};

} // namespace game
