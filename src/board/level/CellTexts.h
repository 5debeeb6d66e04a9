#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "board/model/GameItem.h"

// The few things of a cell that need more than a word: each travels as a short text inside an attribute.
// Empty means that the cell has none of it.
namespace game {

// What a generator with a list of its own drops: "0/loop:true/Red,Red,Bomb".
struct CustomGeneratorText {
    struct Entry {
        GameItem gameItem = GameItem::ColorChip; // `Genarator` stands for a chip of any colour
        ItemColor color = ItemColor::None;
        bool operator==(const Entry&) const = default;
    };
    bool present = false;
    int index = 0;
    bool loop = false;
    std::vector<Entry> entries;

    explicit operator bool() const { return present; }
    bool operator==(const CustomGeneratorText&) const = default;
};

// Four lamps, clockwise from the top left: "1:Red,None,Blue,Red". `None` is drawn when the board is built.
struct BulbsText {
    bool present = false;
    int index = 0;
    std::array<ItemColor, 4> colors{ItemColor::None, ItemColor::None, ItemColor::None, ItemColor::None};

    explicit operator bool() const { return present; }
    bool operator==(const BulbsText&) const = default;
};

// The path of a snail as steps to the right and up from its first cell: "0,0:1,0:1,1".
struct SnailText {
    struct Offset {
        int dx = 0;
        int dy = 0;
        bool operator==(const Offset&) const = default;
    };
    std::vector<Offset> path;

    explicit operator bool() const { return !path.empty(); }
    bool operator==(const SnailText&) const = default;
};

// Cells of one group get chips of one colour, drawn from those named: "2/Red,Blue".
struct ColorChipPatternText {
    bool present = false;
    int group = -1;
    std::vector<ItemColor> colors;

    explicit operator bool() const { return present; }
    bool operator==(const ColorChipPatternText&) const = default;
};

// False for a text of another form; names that mean nothing inside a list are skipped.
bool FromText(std::string_view text, CustomGeneratorText& value);
bool FromText(std::string_view text, BulbsText& value);
bool FromText(std::string_view text, SnailText& value);
bool FromText(std::string_view text, ColorChipPatternText& value);
void ToText(const CustomGeneratorText& value, std::string& out);
void ToText(const BulbsText& value, std::string& out);
void ToText(const SnailText& value, std::string& out);
void ToText(const ColorChipPatternText& value, std::string& out);

} // namespace game
