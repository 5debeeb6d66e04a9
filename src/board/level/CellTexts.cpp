/*
 * Converts the compound attributes of a cell between level file text and structs, with a FromText
 * and a ToText for each. Reading resets the value first, accepts empty text as nothing there, and
 * returns false when the text has the wrong shape. Writing adds nothing for an absent value, so
 * absence survives a round trip.
 */
#include "board/level/CellTexts.h"

#include "engine/fields/Text.h"

namespace game {

using engine::EnumFromName;
using engine::EnumName;
using engine::ParseNumber;
using engine::Split;

namespace {

// What a generator's list may name besides chip colours; other kinds are dropped when it is read.
constexpr KindSet CustomGenerated{GameItem::Bomb,           GameItem::BigBomb,      GameItem::MegaBomb,
                                  GameItem::LineHorizontal, GameItem::LineVertical, GameItem::LineBoth,
                                  GameItem::Airplane,       GameItem::Coin,         GameItem::Genarator};

template <class List, class Print> void Join(const List& list, char separator, std::string& out, Print print) {
    bool first = true;
    for (const auto& entry : list) {
        if (!first) out += separator;
        first = false;
        print(entry);
    }
}

bool ReadNumber(std::string_view text, int& value) { return ParseNumber(text, value); }

} // namespace

bool FromText(std::string_view text, CustomGeneratorText& value) {
    value = {};
    if (text.empty()) return true;
    auto parts = Split(text, '/');
    // "2/loop:true/Bomb,Coin" gives index 2, a loop and two entries. The middle part must start
    // with "loop:", and whatever follows other than "true" means no loop.
    if (parts.size() != 3 || !ReadNumber(parts[0], value.index) || !parts[1].starts_with("loop:")) return false;
    value.present = true;
    value.loop = parts[1] == "loop:true";
    for (std::string_view name : Split(parts[2], ',')) {
        auto color = EnumFromName<ItemColor>(name);
        auto kind = EnumFromName<GameItem>(name);
        // A colour stands for a chip and is tried before the kinds. A name that fits neither is
        // skipped without failing, so the list can come out shorter than the text.
        if (color && *color != ItemColor::None) {
            value.entries.push_back({GameItem::ColorChip, *color});
        } else if (kind && CustomGenerated.Has(*kind)) {
            value.entries.push_back({*kind, ItemColor::None});
        }
    }
    return true;
}

void ToText(const CustomGeneratorText& value, std::string& out) {
    if (!value.present) return;
    out += std::to_string(value.index) + "/loop:" + (value.loop ? "true/" : "false/");
    Join(value.entries, ',', out, [&](const CustomGeneratorText::Entry& entry) {
        // Chips go out under their colour alone, which is how the reader recognises them.
        out += entry.gameItem == GameItem::ColorChip ? EnumName(entry.color) : EnumName(entry.gameItem);
    });
}

bool FromText(std::string_view text, BulbsText& value) {
    value = {};
    if (text.empty()) return true;
    auto parts = Split(text, ':');
    if (parts.size() != 2 || !ReadNumber(parts[0], value.index)) return false;
    auto names = Split(parts[1], ',');
    // The colours have fixed places, so a missing, extra or unknown name fails the whole text
    // instead of being skipped.
    if (names.size() != value.colors.size()) return false;
    for (size_t i = 0; i < names.size(); ++i) {
        auto color = EnumFromName<ItemColor>(names[i]);
        if (!color) return false;
        value.colors[i] = *color;
    }
    // Assigns and returns at once: `present` turns true only when all the colours were read.
    return value.present = true;
}

void ToText(const BulbsText& value, std::string& out) {
    if (!value.present) return;
    out += std::to_string(value.index) + ":";
    Join(value.colors, ',', out, [&](ItemColor color) { out += EnumName(color); });
}

// "0,1:1,1" gives the offsets (0, 1) and (1, 1). There is no `present` here, as an empty path
// means no snail. After a failure the pairs read so far remain in the path, so the result has to
// be checked.
bool FromText(std::string_view text, SnailText& value) {
    value = {};
    if (text.empty()) return true;
    for (std::string_view pair : Split(text, ':')) {
        auto numbers = Split(pair, ',');
        SnailText::Offset offset;
        if (numbers.size() != 2 || !ReadNumber(numbers[0], offset.dx) || !ReadNumber(numbers[1], offset.dy))
            return false;
        value.path.push_back(offset);
    }
    return true;
}

void ToText(const SnailText& value, std::string& out) {
    Join(value.path, ':', out,
         [&](SnailText::Offset offset) { out += std::to_string(offset.dx) + "," + std::to_string(offset.dy); });
}

bool FromText(std::string_view text, ColorChipPatternText& value) {
    value = {};
    if (text.empty()) return true;
    auto parts = Split(text, '/');
    if (parts.size() != 2 || !ReadNumber(parts[0], value.group)) return false;
    for (std::string_view name : Split(parts[1], ',')) {
        auto color = EnumFromName<ItemColor>(name);
        // Unlike the bulbs, unknown names and None are left out, and the pattern counts as present
        // even if no colour remains.
        if (color && *color != ItemColor::None) value.colors.push_back(*color);
    }
    return value.present = true;
}

void ToText(const ColorChipPatternText& value, std::string& out) {
    if (!value.present) return;
    out += std::to_string(value.group) + "/";
    Join(value.colors, ',', out, [&](ItemColor color) { out += EnumName(color); });
}

} // namespace game
