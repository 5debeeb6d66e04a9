#pragma once

#include <string>

#include "board/match/CombinationPatterns.h"

namespace game {

// Something the player could do: swap two neighbours, or tap a bonus.
struct Move {
    CellData* originCell = nullptr;
    CellData* replacingCell = nullptr;    // none for a bonus that is tapped
    CellList combinationCells;            // what the match would take
    GameItem bonus = GameItem::EmptyCell; // what it would make; `None` for a pair of bonuses

    std::string ToString() const;
};

// What a swap does: nothing, or take these cells and perhaps make a bonus.
struct SwapResult {
    bool acts = false;
    CellList cellsForRemove;
    GameItem bonus = GameItem::EmptyCell;

    explicit operator bool() const { return acts; }
};

// Finds what the player can do on a board. Hints, reshuffles and the building of boards all ask it.
class MoveSearch {
public:
    MoveSearch(FieldData& fieldData, const CombinationPatterns& patterns) : fieldData(fieldData), patterns(patterns) {}

    // Whether the item of `originCell` acts once it stands in `replacingCell`, and that one's item here.
    SwapResult HasCombinationAfterMove(CellData& originCell, CellData& replacingCell);
    // Whether the swap is open to the player and acts.
    SwapResult CheckMoveForMatch(CellData& originCell, CellData* replacingCell);

    std::vector<Move> GetExistMoves();
    // The same question with a yes or no; much quicker.
    bool MovesExist();
    // A match lies on the board that nobody has taken yet. Groups of three are left to those who settle last.
    bool MatchExist();

    // The best hint first: matches that make a bonus, pairs of bonuses, plain matches in any order, bonuses to tap.
    void SortMoves(std::vector<Move>& moves);

private:
    enum class Verdict { Acts, Fails, DependsOnMatch };

    bool CanOffer(const CellData& cell) const;
    bool CanReplace(const CellData* cell) const;
    Verdict JudgeSwap(const CellData& originCell, const CellData& replacingCell) const;
    // The group that the origin's item joins on the other side. The list is only good until the next call.
    const CellList& GroupAfterMove(CellData& originCell, CellData& replacingCell);

    FieldData& fieldData;
    const CombinationPatterns& patterns;
    CellList group;
};

// Which of two bonuses is worth more.
int GetBonusPriority(GameItem bonus);

} // namespace game
