/*
 * Estimates the result of a final blast without playing it. The remaining moves are treated as
 * bonuses, and the pieces, gathered chips and new bonuses are reported to the level; coins and
 * points go back to the caller.
 */
#include "level/complete/SkippedBlast.h"

#include <algorithm>

#include "level/complete/FinalBlast.h"

namespace game {

using enum GameItem;

// The list points into the field's `cellsData`, so it is good just as long as that container isn't
// rebuilt. CountPieces reads `itemData` unchecked and relies on this filter.
static CellList CellsInReach(GameField& field) {
    CellList cells;
    for (CellData& cell : field.Data().cellsData)
        if (CellIsValidForShuffle(&cell)) cells.push_back(&cell);
    return cells;
}

// Each bonus would take about six pieces with it.
static void CountPieces(GameField& field, const CellList& cells, int bonuses) {
    constexpr int PiecesOfABonus = 6;
    // 3 bonuses take 18 pieces, but with 10 cells in reach it's 10. The first cells of the list
    // are taken.
    size_t taken = std::min(static_cast<size_t>(PiecesOfABonus * bonuses), cells.size());
    for (size_t i = 0; i < taken; ++i) {
        const ItemData& item = *cells[i]->itemData;
        field.Level().CountGameItemKill(item.gameItem, item.itemColor, {}, 1, 0);
    }
}

static void CountGatheredByColorBombs(GameField& field) {
    const auto& cells = field.Data().cellsData;
    auto bombs = std::ranges::count_if(cells, [](const CellData& cell) { return cell.Holds(ColorBomb); });
    for (; bombs > 0; --bombs) {
        ItemColor color = field.colorBombs.GetItemColorForColorBomb();
        auto gathered = std::ranges::count_if(
            cells, [color](const CellData& cell) { return cell.itemData && cell.itemData->itemColor == color; });
        // Without this check, items that have no colour would match None and be reported as
        // gathered.
        if (color != ItemColor::None) field.Level().CountGameItemAffectedByRainbow({}, static_cast<int>(gathered));
    }
}

static int CountPoints(const GameField& field, int movesLeft) {
    ScoreCounter score;
    for (GameItem kind : {Airplane, LineHorizontal, LineVertical, Bomb, ColorBomb})
        score.CountFinalBlastBonuses(kind, field.bonuses.BonusesAmount(kind));
    score.CountFinalBlastMoves(movesLeft);
    return score.CurrentScore();
}

SkippedBlast CountSkippedBlast(GameField& field, int movesLeft) {
    // 3 bonuses on the board and 5 moves left make 8, which is also the number of coins.
    const int bonuses = field.bonuses.BonusesAmount() + movesLeft;
    const CellList cells = CellsInReach(field);
    // With 5 moves and 3 cells in reach, 3 new bonuses are reported.
    for (int i = 0; i < std::min<int>(movesLeft, static_cast<int>(cells.size())); ++i)
        field.Level().CountGameItemInit(FinalBlast::AnyBonus(field.GetWorld().random), {}, 1);
    CountPieces(field, cells, bonuses);
    CountGatheredByColorBombs(field);
    return {.coins = bonuses, .points = CountPoints(field, movesLeft)};
}

} // namespace game
