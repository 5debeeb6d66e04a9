/*
 * Collects the kinds that a level can show, starting from a fixed list of chips and bonuses and
 * adding what the existing cells, the walls, the plaids and the goals bring in. Additions go
 * through one lambda that skips a kind already listed, so the result has no duplicates and keeps
 * the order of discovery.
 */
#include "board/level/GameFieldSaveData.h"

#include <algorithm>

#include "board/model/Kinds.h"

namespace game {

namespace {

using enum GameItem;

// What a cell has without a picture of its own. Bonuses and chips are always there.
constexpr KindSet Unseen = kinds::Bonuses | KindSet{ColorChip, Genarator, PortalOut};

bool DropsCoins(const CellSaveData& cell) {
    return std::ranges::any_of(cell.customGenerator.entries, [](const auto& entry) { return entry.gameItem == Coin; });
}

} // namespace

std::vector<GameItem> GameFieldSaveData::GetExistedItems() const {
    std::vector<GameItem> items{EmptyCell, ColorChip, LineHorizontal, LineVertical, LineBoth, Bomb,
                                BigBomb,   MegaBomb,  Rainbow,        ColorBomb,    Airplane};
    auto add = [&](GameItem kind) {
        if (std::ranges::find(items, kind) == items.end()) items.push_back(kind);
    };
    for (const Line& line : lines) {
        for (const CellSaveData& cell : line.cells) {
            if (!cell.exist) continue;
            for (const Kind& kind : KindTable)
                if (!Unseen.Has(kind.item) && LivesIn(cell, kind.item) > 0) add(kind.item);
            // Jelly is listed for a barrel even where no cell holds jelly at the start.
            if (cell.barrelOfHoney) add(Jelly);
            if (cell.portalInX >= 0) add(PortalOut);
            if (DropsCoins(cell)) add(Coin);
        }
    }
    if (!walls.empty()) add(Wall);
    if (!plaids.empty()) add(Plaid);
    // A goal may ask for a kind that no cell holds yet.
    for (const LevelGoal& goal : levelGoals.goals) add(goal.gameItem);
    return items;
}

} // namespace game
