/*
 * Answers what the player can do by trying each swap on the real board data and undoing it.
 * JudgeSwap settles the cases that need no match; for the others GroupAfterMove collects the
 * colour group, and the patterns decide whether it counts. GetExistMoves builds full moves from
 * this, MovesExist stops at the first, and SortMoves ranks a finished list. The search shares one
 * group list between calls, so a result must be used or copied before the next search.
 */
#include "board/match/Moves.h"

#include <algorithm>
#include <utility>

namespace game {

using enum GameItem;

// All four directions are needed, because a swap is judged only for the origin's item. The
// partner's item gets its turn when the loop reaches its own cell.
static constexpr std::array Partners{std::pair{1, 0}, std::pair{-1, 0}, std::pair{0, 1}, std::pair{0, -1}};

std::string Move::ToString() const {
    auto place = [](const CellData* cell) {
        return cell ? std::to_string(cell->x) + "," + std::to_string(cell->y) : std::string();
    };
    return "Origin: " + place(originCell) + ", replacing: " + place(replacingCell) +
           ", bonus: " + std::string(engine::EnumName(bonus));
}

// Airplane is fixed at 2; the other bonuses rank by their enum value.
int GetBonusPriority(GameItem bonus) { return bonus == Airplane ? 2 : static_cast<int>(bonus); }

bool MoveSearch::CanOffer(const CellData& cell) const {
    return cell.exist && cell.itemData && !cell.Holds(kinds::Immovable) && !cell.Blocked();
}

// Unlike CanOffer this accepts a cell without an item, so something can be moved into an empty
// cell.
bool MoveSearch::CanReplace(const CellData* cell) const {
    return cell && cell->exist && !cell->Holds(kinds::Immovable) && !cell->Blocked();
}

MoveSearch::Verdict MoveSearch::JudgeSwap(const CellData& originCell, const CellData& replacingCell) const {
    if (!originCell.itemData) return Verdict::Fails;
    const ItemData& item = *originCell.itemData;
    const ItemData* partner = replacingCell.itemData;
    if (item.IsBonus() || (partner && partner->IsBonus())) {
        // A colour bomb needs a colour to clear, or another bonus.
        auto colorless = [](const ItemData& other) { return !other.IsBonus() && other.itemColor == ItemColor::None; };
        // A bonus moved into an empty cell has no partner and still acts. A colour bomb beside a
        // colourless item that is no bonus falls through and is judged like a plain swap.
        bool nothingToClear =
            partner && ((item.Is(ColorBomb) && colorless(*partner)) || (partner->Is(ColorBomb) && colorless(item)));
        if (!nothingToClear) return Verdict::Acts;
    }
    return fieldData.GetWall(&originCell, &replacingCell) ? Verdict::Fails : Verdict::DependsOnMatch;
}

const CellList& MoveSearch::GroupAfterMove(CellData& originCell, CellData& replacingCell) {
    group.clear();
    // Only the two cells' pointers are exchanged; the items' own records keep their old place. The
    // second swap must run on every path, or the trial would stay on the board. The origin must
    // hold an item, which JudgeSwap has checked for both callers.
    std::swap(originCell.itemData, replacingCell.itemData);
    CellMarks checkedCells;
    fieldData.FindAdjacent(&replacingCell, replacingCell.itemData->itemColor, checkedCells, group, false, false);
    std::swap(originCell.itemData, replacingCell.itemData);
    return group;
}

SwapResult MoveSearch::HasCombinationAfterMove(CellData& originCell, CellData& replacingCell) {
    Verdict verdict = JudgeSwap(originCell, replacingCell);
    // A swap that acts through a bonus reports no cells, so a hint for it shows the swipe alone.
    if (verdict != Verdict::DependsOnMatch) return {verdict == Verdict::Acts, {}, EmptyCell};

    const CellList& matched = GroupAfterMove(originCell, replacingCell);
    if (matched.size() < 2) return {};
    MatchedPattern match = patterns.FindMatchedPattern(matched, fieldData);
    if (!match) return {};
    return {true, std::move(match.matchedCells), match.pattern->bonus};
}

SwapResult MoveSearch::CheckMoveForMatch(CellData& originCell, CellData* replacingCell) {
    if (!CanReplace(replacingCell)) return {};
    // `None` instead of `EmptyCell` sets a pair apart from a swap that makes nothing.
    if (originCell.IsBonus() && replacingCell->IsBonus()) return {true, {}, None};
    return HasCombinationAfterMove(originCell, *replacingCell);
}

std::vector<Move> MoveSearch::GetExistMoves() {
    std::vector<Move> moves;
    for (CellData& cell : fieldData.cellsData) {
        if (!CanOffer(cell)) continue;
        if (cell.IsBonus()) {
            // A bonus is listed as one tap and never as the origin of a swap. Its swap with a chip
            // turns up when that chip is the origin.
            moves.push_back({&cell, nullptr, {}, EmptyCell});
            continue;
        }
        for (auto [dx, dy] : Partners) {
            CellData* partner = fieldData.Neighbour(cell, dx, dy);
            if (SwapResult result = CheckMoveForMatch(cell, partner))
                moves.push_back({&cell, partner, std::move(result.cellsForRemove), result.bonus});
        }
    }
    return moves;
}

bool MoveSearch::MovesExist() {
    for (CellData& cell : fieldData.cellsData) {
        if (!CanOffer(cell)) continue;
        // Any free bonus can be tapped, which settles the question before a swap is tried.
        if (cell.IsBonus()) return true;
        for (auto [dx, dy] : Partners) {
            CellData* partner = fieldData.Neighbour(cell, dx, dy);
            if (!CanReplace(partner)) continue;
            Verdict verdict = JudgeSwap(cell, *partner);
            if (verdict == Verdict::Acts) return true;
            if (verdict == Verdict::Fails) continue;
            const CellList& matched = GroupAfterMove(cell, *partner);
            // Asking for the pattern alone is enough for a yes or no; the matched cells are not
            // worked out.
            if (matched.size() >= 2 && patterns.FindPattern(CombinationMatrix(matched))) return true;
        }
    }
    return false;
}

bool MoveSearch::MatchExist() {
    constexpr size_t SmallestGroup = 4;
    for (CellData& cell : fieldData.cellsData) {
        if (!cell.itemData || cell.itemData->placeholder) continue;
        CellMarks checkedCells;
        group.clear();
        // An item on the move ends the search in its direction and is not added, so the group
        // holds only items at rest.
        fieldData.FindAdjacent(&cell, cell.itemData->itemColor, checkedCells, group, true, false);
        if (group.size() < SmallestGroup) continue;
        int inColumn = 1;
        int inRow = 1;
        for (size_t i = 1; i < group.size(); ++i) {
            // Runs are counted along the list in the order the search visited the cells. A column
            // searched from its top gives y = 2, 3, 4, 5 with the same x, so inColumn reaches 3 at
            // the third cell.
            inColumn = group[i]->x == group[i - 1]->x ? inColumn + 1 : 1;
            inRow = group[i]->y == group[i - 1]->y ? inRow + 1 : 1;
            if (inColumn == 3 || inRow == 3) return true;
        }
    }
    return false;
}

void MoveSearch::SortMoves(std::vector<Move>& moves) {
    auto isPair = [](const Move& move) {
        return move.replacingCell && move.originCell->IsBonus() && move.replacingCell->IsBonus();
    };
    // The order of these names is the sort order, so moving one changes which hint comes first.
    enum Class { MakesBonus, Pair, Plain, Tap, ChipWithBonus };
    auto classOf = [&](const Move& move) {
        // A pair carries `None`, which also differs from `EmptyCell`, and would land here without
        // the second test.
        if (move.bonus != EmptyCell && !isPair(move)) return MakesBonus;
        if (!move.replacingCell) return Tap;
        if (isPair(move)) return Pair;
        return move.originCell->IsBonus() || move.replacingCell->IsBonus() ? ChipWithBonus : Plain;
    };
    auto worth = [&](const Move& move) {
        switch (classOf(move)) {
            case MakesBonus:
                return GetBonusPriority(move.bonus);
            case Tap:
            case Pair:
                return GetBonusPriority(move.originCell->itemData->gameItem);
            default:
                return 0;
        }
    };
    // The stable sort keeps the shuffled order among equals. The shuffle draws from the board's
    // own random, so an extra call can change what is drawn later.
    fieldData.random.Shuffle(moves); // equals come in any order
    std::ranges::stable_sort(moves, [&](const Move& a, const Move& b) {
        // Worth is negated because smaller pairs come first: within a class, priority 4 gives -4
        // and goes ahead of priority 2 with -2.
        return std::pair{classOf(a), -worth(a)} < std::pair{classOf(b), -worth(b)};
    });
}

} // namespace game
