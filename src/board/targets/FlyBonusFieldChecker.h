#pragma once

#include "board/targets/TargetSearch.h"

namespace game {

class FlyBonusActivator;

// Chooses where an airplane drops a line or a bomb: where it takes most of what the level still wants, then where it
// opens the way of an artefact, then where it breaks most obstacles.
class FlyBonusFieldChecker {
public:
    FlyBonusFieldChecker(FieldData& fieldData, FlyBonusActivator& activator);

    // Null only on a board without a cell to hit.
    CellData* GetLineItemData(bool horizontal, const ItemData& plane, std::vector<Goal> goals);
    CellData* GetBombItemData(const ItemData& plane, std::vector<Goal> goals);
    void ReleaseLine(CellData* target) {
        std::erase_if(lineTargets, [&](auto& line) { return line.cell == target; });
    }
    void ReleaseBomb(CellData* target);

    bool TargetsExists() const { return !lineTargets.empty() || !bombTargets.empty(); }
    void AddCoveredCells(CellMarks& covered) const;

    static constexpr float BombRadius = 2.4f;

private:
    struct LineTarget {
        CellData* cell;
        bool horizontal;
    };
    // A place to strike and what it would bring.
    struct Candidate {
        CellList cells; // those the plane may fly to
        int goals = 0;
        int blockers = 0;
        int artefacts = 0;
        int artefactBonus = 0; // for those that serve artefacts best
    };
    // What one request knows of the board.
    struct Request {
        const ItemData& plane;
        CellMarks covered;
        TargetSearch search;
        std::vector<Goal> goals;
        CellMarks blockers;
        CellMarks blockedArtefacts;
        CellMarks firstStretch; // of the artefacts' ways, with the first thing that closes them
        CellMarks laterStretch;
        std::vector<const ItemData*> ignoredItems; // large items count once

        bool Wants(GameItem kind) const;
    };

    Request Prepare(const ItemData& plane, std::vector<Goal> goals, CellMarks& covered);
    int AddAmount(Request& request, const CellData& cell, Goal goal) const;
    bool Qualifies(const Request& request, const CellData& cell, Goal goal, bool anyFlower) const;

    Candidate ScoreLine(Request& request, const CellList& line) const;
    Candidate ScoreReach(Request& request, const CellList& line, size_t index, bool horizontal) const;
    Candidate ScoreBomb(Request& request, CellData& center) const;
    int CountCarpet(const Request& request, const CellList& line, size_t index) const;

    CellData* Choose(Request& request, std::vector<Candidate> candidates, bool wholeLines) const;
    CellData* GetCellWithGoal(const Request& request, const CellList& cells) const;
    CellData* GetFallback(const ItemData& plane) const;

    FieldData& fieldData;
    FlyBonusActivator& activator;
    std::vector<CellList> horizontalLines;
    std::vector<CellList> verticalLines;
    std::vector<CellList> bombCells; // by the index of the centre
    std::vector<LineTarget> lineTargets;
    CellList bombTargets;
};

} // namespace game
