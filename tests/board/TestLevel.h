#pragma once

#include <fstream>
#include <functional>
#include <sstream>

#include "board/generation/FieldGenerator.h"
#include "board/level/LevelFile.h"

// Boards drawn as text. A letter is a chip of that colour (Blue, Green, Red, Violet, Yellow, Orange), a dot an empty
// cell, a hash a hole, and everything else what `more` makes of it.
namespace game {

inline const CombinationPatterns& TestPatterns() {
    static const CombinationPatterns patterns = [] {
        std::ifstream file("content/board/patterns.json");
        std::stringstream text;
        text << file.rdbuf();
        return CombinationPatterns::FromJson(text.str(), "patterns.json");
    }();
    return patterns;
}

inline GameFieldSaveData DrawLevel(const std::vector<std::string>& rows,
                                   const std::function<void(char, CellSaveData&)>& more = {}) {
    GameFieldSaveData level;
    for (ItemColor color : {ItemColor::Blue, ItemColor::Green, ItemColor::Red, ItemColor::Violet, ItemColor::Yellow})
        level.availableColors.colors.push_back({color, 10});
    constexpr std::string_view letters = "BGRVYO";
    for (const std::string& row : rows) {
        Line& line = level.lines.emplace_back();
        for (char letter : row) {
            CellSaveData& cell = line.cells.emplace_back(letter != '#');
            size_t color = letters.find(letter);
            if (color != std::string_view::npos)
                cell.itemColor = static_cast<ItemColor>(color);
            else if (more && letter != '#' && letter != '.')
                more(letter, cell);
        }
    }
    return level;
}

inline std::unique_ptr<FieldData> Build(const GameFieldSaveData& level, uint64_t seed = 1) {
    FieldPart part{level.lines, level.walls, level.plaids};
    return FieldGenerator(part, level.availableColors, TestPatterns()).Generate(seed);
}

// The board back as text; a star is any item without a colour.
inline std::string Draw(const FieldData& field) {
    std::string text;
    for (const CellData& cell : field.cellsData) {
        if (cell.x == 0 || cell.y == 0 || cell.x == field.fieldWidth - 1 || cell.y == field.fieldHeight - 1) continue;
        if (!cell.exist)
            text += '#';
        else if (!cell.itemData)
            text += '.';
        else if (cell.itemData->itemColor == ItemColor::None)
            text += '*';
        else
            text += "BGRVYO"[static_cast<int>(cell.itemData->itemColor)];
        if (cell.x == field.fieldWidth - 2) text += '/';
    }
    return text;
}

} // namespace game
