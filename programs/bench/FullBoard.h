/*
 * Builds one fixed board for the benchmarks and a headless world that holds it. Game adds the
 * content before it generates the field, and Build may be called again to generate the same board
 * anew.
 */
#pragma once

#include "board/GameField.h"
#include "engine/scenes/Content.h"

namespace bench {

// The board that most levels come near to: nine by nine, five colours, rain from above, some ice and plates.
inline game::GameFieldSaveData FullBoard() {
    using namespace game;
    GameFieldSaveData level;
    for (ItemColor color : {ItemColor::Blue, ItemColor::Green, ItemColor::Red, ItemColor::Violet, ItemColor::Yellow})
        level.availableColors.colors.push_back({color, 10});
    for (int y = 0; y < 9; ++y) {
        game::Line& line = level.lines.emplace_back();
        for (int x = 0; x < 9; ++x) {
            CellSaveData& cell = line.cells.emplace_back();
            cell.generator = y == 0;
            // Ice lies at x = 1, 3, 5 and 7 of row 6; `bubble` is set in rows 7 and 8.
            cell.ice = y == 6 && x % 2;
            cell.bubble = y > 6;
        }
    }
    return level;
}

struct Game {
    engine::World world{engine::Headless, 1};
    game::GameField& field = world.Create("Board").Add<game::GameField>();

    Game() {
        world.Get<engine::Content>().AddFolder("content");
        Build();
    }
    void Build() {
        // Made once, so that a timed Build doesn't count the making of the record.
        static const game::GameFieldSaveData level = FullBoard();
        field.GenerateField({level.lines, level.walls, level.plaids}, level.availableColors);
    }
};

} // namespace bench
