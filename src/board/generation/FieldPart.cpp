/*
 * Sorts a level's rows, walls and plaids by part index, opening a part when a row names a new
 * index; rows come first, so a wall or plaid whose index no row has is dropped.
 */
#include "board/generation/FieldPart.h"

#include <algorithm>

namespace game {

std::vector<FieldPart> SplitIntoParts(const GameFieldSaveData& level) {
    std::vector<FieldPart> parts;
    auto partOf = [&](int index) { return std::ranges::find(parts, index, &FieldPart::index); };
    for (const Line& line : level.lines) {
        if (partOf(line.fieldPartIndex) == parts.end()) parts.push_back({.index = line.fieldPartIndex});
        // Looked up again because push_back may have moved the parts.
        partOf(line.fieldPartIndex)->lines.push_back(line);
    }
    for (const WallSaveData& wall : level.walls)
        if (auto part = partOf(wall.fieldPartIndex); part != parts.end()) part->walls.push_back(wall);
    for (const PlaidSaveData& plaid : level.plaids)
        if (auto part = partOf(plaid.fieldPartIndex); part != parts.end()) part->plaids.push_back(plaid);
    return parts;
}

} // namespace game
