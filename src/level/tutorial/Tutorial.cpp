/*
 * Turns board cells and cell masks into words parted by blanks and back, so that text such as "5 2
 * RoundOneSide 180" can stand for a mask.
 */
#include "level/tutorial/Tutorial.h"

namespace game {

using engine::ParseNumber;
using engine::PrintNumber;

static bool ReadCell(const std::vector<std::string_view>& words, BoardCell& cell) {
    return words.size() >= 2 && ParseNumber(words[0], cell.x) && ParseNumber(words[1], cell.y);
}

bool FromText(std::string_view text, BoardCell& cell) {
    auto words = engine::Split(text, ' ');
    return words.size() == 2 && ReadCell(words, cell);
}

void ToText(const BoardCell& cell, std::string& out) {
    PrintNumber(cell.x, out);
    out += ' ';
    PrintNumber(cell.y, out);
}

bool FromText(std::string_view text, CellMaskData& mask) {
    auto words = engine::Split(text, ' ');
    // Only the cell is required. "5 2" leaves window and rotation as the mask had them, Square and
    // 0 in a fresh one; a fifth word is refused.
    if (words.size() > 4 || !ReadCell(words, mask.cell)) return false;
    if (words.size() > 2 && !engine::TextTypeOf<CellWindow>().FromText(&mask.window, words[2])) return false;
    return words.size() < 4 || ParseNumber(words[3], mask.rotation);
}

void ToText(const CellMaskData& mask, std::string& out) {
    ToText(mask.cell, out);
    out += ' ';
    out += engine::EnumName(mask.window);
    out += ' ';
    PrintNumber(mask.rotation, out);
}

} // namespace game
