#include "board/level/GameFieldSaveData.h"

#include <algorithm>

namespace game {

namespace {

using enum GameItem;

struct CellContent {
    bool present;
    GameItem kind;
};

// The kinds that one cell shows, in the order of its fields.
std::vector<CellContent> ContentsOf(const CellSaveData& cell) {
    return {
        {cell.blockerStatic > 0, BlockerStatic},
        {cell.blockerDynamic > 0, BlockerDynamic},
        {cell.barrelOfHoney, BarrelOfHoney},
        {cell.barrelOfHoney, Jelly},
        {cell.coconut > 0, Coconut},
        {cell.compass != CompassArrowDirection::None, Compass},
        {cell.coin != None, Coin},
        {cell.ground > 0, Ground},
        {cell.bush > 0, Bush},
        {cell.prill, Prill},
        {cell.jelly, Jelly},
        {cell.stone > 0, Stone},
        {cell.mushroom > 0, Flower},
        {cell.chain > 0, Chain},
        {cell.ice > 0, Ice},
        {cell.bubble > 0, Plate},
        {cell.cloud > 0, Cloud},
        {cell.artefact != None, Artefact},
        {cell.flask != None, Flask},
        {cell.artefactOut, ArtefactOut},
        {cell.portalInX >= 0, PortalIn},
        {cell.portalInX >= 0, PortalOut},
        {cell.log == 1, LogHorizontal},
        {cell.log == 2, LogVertical},
        {cell.dish > 0, Dish},
        {cell.idolHorizontal > 0, IdolHorizontal},
        {cell.idolVertical > 0, IdolVertical},
        {cell.idolBig > 0, IdolBig},
        {cell.shutter > 0, Shutter},
        {cell.column > 0, Column},
        {bool(cell.bulbs), Bulbs},
        {cell.polaroid != None, Polaroid},
        {bool(cell.snail), Snail},
        {cell.carpet, Carpet},
    };
}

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
            for (const CellContent& content : ContentsOf(cell))
                if (content.present) add(content.kind);
            if (DropsCoins(cell)) add(Coin);
        }
    }
    if (!walls.empty()) add(Wall);
    if (!plaids.empty()) add(Plaid);
    for (const LevelGoal& goal : levelGoals.goals) add(goal.gameItem);
    return items;
}

} // namespace game
