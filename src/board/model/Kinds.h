#pragma once

#include <array>

#include "board/level/CellSaveData.h"
#include "foundation/tuning/GameParameters.h"

namespace game {

// Where a piece lies: it is the item of its cell, a layer over or under that item, or no piece of a cell at all.
enum class Slot { Item, Chain, Ice, Cloud, Jelly, Shutter, Plate, Carpet, Elsewhere };

// How firmly it stands. Each holds all that those before it do.
enum class Hold {
    Free,   // the player pushes it, and it falls
    Heavy,  // it falls, but can't be pushed
    Fixed,  // it stays in its place and stops what falls
    Rooted, // and nothing slips past it while it breaks
};

// The lives with which the editor puts a piece down, and to how many further clicks raise it.
struct LivesRange {
    int first = 1;
    int most = 1;
};

// How a level file writes a piece into a cell. `read` gives its lives there, 0 for none.
struct LevelField {
    int (*read)(const CellSaveData&, GameItem) = nullptr;
    void (*write)(CellSaveData&, GameItem, int lives) = nullptr;
    bool countsLives = false;
    std::string_view attribute; // of a piece without a member of its own in `CellSaveData`
};

// A field that holds the lives, a flag, or the name of the kind.
template <auto Member> constexpr LevelField Field() {
    using Value = std::remove_reference_t<decltype(std::declval<CellSaveData>().*Member)>;
    if constexpr (std::is_same_v<Value, GameItem>) {
        return {[](const CellSaveData& cell, GameItem) { return int(cell.*Member != GameItem::None); },
                [](CellSaveData& cell, GameItem kind, int lives) { cell.*Member = lives ? kind : GameItem::None; }};
    } else {
        return {[](const CellSaveData& cell, GameItem) { return int(cell.*Member); },
                [](CellSaveData& cell, GameItem, int lives) { cell.*Member = Value(lives); },
                std::is_same_v<Value, int>};
    }
}
// An attribute of this name with the lives: all that a plain obstacle needs.
constexpr LevelField Attribute(std::string_view name) {
    return {[](const CellSaveData& cell, GameItem kind) { return cell.Lives(kind); },
            [](CellSaveData& cell, GameItem kind, int lives) { cell.Lives(kind) = lives; }, true, name};
}
// One that only needs to be recognised: the editor fills it with more than lives.
constexpr LevelField Read(int (*read)(const CellSaveData&, GameItem)) { return {read}; }

// What the rules, the level file and the editor know of one kind of piece.
struct Kind {
    GameItem item = GameItem::None;
    LevelField field;
    Slot slot = Slot::Item;
    Hold hold = Hold::Free;
    CellSize size; // to the right and down from its own cell; blinds and columns see `SizeOf`
    LivesRange lives;
    GameItem goal = GameItem::None; // the goal that it counts for, where that isn't its own
    int pieces = 1;                 // it counts for so many
    bool bonus = false;             // goes off
    bool obstacle = false;          // is in the way until its lives are gone
    bool hitFromBeside = false;     // by a match next door
    bool breaksOnLanding = false;   // when the hit lands; others already know when it will
    bool fliesToGoal = false;       // its picture does; others break where they are
    float GameParameters::*removeDelay = &GameParameters::chipDataRemoveDelay; // until its cell is free

    constexpr GameItem Goal() const { return goal == GameItem::None ? item : goal; }
};

// One row for each kind. A plain obstacle such as the coconut is all here: with a row, a name in `GameItem` and a
// template in content/templates/Assets/GameItems it can be placed, hit, collected and aimed at. Where a level file puts
// two items into one cell, the upper row wins.
constexpr auto KindTable = [] {
    using enum GameItem;
    using Cell = CellSaveData;
    using Tuning = GameParameters;
    constexpr LevelField bonus{
        [](const Cell& cell, GameItem kind) { return int(cell.bonus == kind); },
        [](Cell& cell, GameItem kind, int lives) { cell.bonus = lives ? kind : GameItem::None; }};
    // clang-format off
    return std::to_array<Kind>({
        // --- obstacles that stay where they are
        {.item = Polaroid, .field = Field<&Cell::polaroid>(), .hold = Hold::Rooted, .obstacle = true,
         .hitFromBeside = true},
        {.item = Bush, .field = Field<&Cell::bush>(), .hold = Hold::Rooted, .lives = {1, 2}, .obstacle = true,
         .hitFromBeside = true, .removeDelay = &Tuning::bushDataRemoveDelay},
        {.item = IdolBig, .field = Field<&Cell::idolBig>(), .hold = Hold::Rooted, .size = {2, 2}, .lives = {3, 5},
         .obstacle = true, .hitFromBeside = true, .breaksOnLanding = true, .fliesToGoal = true},
        {.item = IdolVertical, .field = Field<&Cell::idolVertical>(), .hold = Hold::Rooted, .size = {1, 2},
         .lives = {3, 5}, .goal = IdolBig, .obstacle = true, .hitFromBeside = true, .breaksOnLanding = true,
         .fliesToGoal = true},
        {.item = IdolHorizontal, .field = Field<&Cell::idolHorizontal>(), .hold = Hold::Rooted, .size = {2, 1},
         .lives = {3, 5}, .goal = IdolBig, .obstacle = true, .hitFromBeside = true, .breaksOnLanding = true,
         .fliesToGoal = true},
        {.item = Dish, .field = Field<&Cell::dish>(), .hold = Hold::Rooted, .size = {2, 2}, .lives = {5, 5},
         .obstacle = true, .hitFromBeside = true, .breaksOnLanding = true},
        {.item = LogHorizontal, .field = Read([](const Cell& cell, GameItem) { return int(cell.log == 1); }),
         .hold = Hold::Rooted, .obstacle = true, .hitFromBeside = true, .removeDelay = &Tuning::logDataRemoveDelay},
        {.item = LogVertical,
         .field = Read([](const Cell& cell, GameItem) { return int(cell.log != 0 && cell.log != 1); }),
         .hold = Hold::Rooted, .obstacle = true, .hitFromBeside = true, .removeDelay = &Tuning::logDataRemoveDelay},
        {.item = Flower, .field = Read([](const Cell& cell, GameItem) { return cell.mushroom / 10; }),
         .hold = Hold::Fixed, .lives = {2, 2}, .obstacle = true, .hitFromBeside = true,
         .removeDelay = &Tuning::flowerDataRemoveDelay},
        {.item = Stone, .field = Field<&Cell::stone>(), .hold = Hold::Fixed, .lives = {3, 3}, .obstacle = true,
         .fliesToGoal = true, .removeDelay = &Tuning::stoneDataRemoveDelay},
        {.item = BlockerStatic, .field = Field<&Cell::blockerStatic>(), .hold = Hold::Rooted, .lives = {1, 3},
         .obstacle = true, .hitFromBeside = true, .removeDelay = &Tuning::boxDataRemoveDelay},
        {.item = Column, .field = Field<&Cell::column>(), .hold = Hold::Rooted, .obstacle = true,
         .hitFromBeside = true, .removeDelay = &Tuning::columnDataRemoveDelay},
        {.item = Bulbs, .field = Read([](const Cell& cell, GameItem) { return cell.bulbs ? 4 : 0; }),
         .hold = Hold::Rooted, .size = {2, 2}, .lives = {4, 4}, .pieces = 4, .obstacle = true, .hitFromBeside = true,
         .removeDelay = &Tuning::bulbsDataRemoveDelay},
        {.item = Snail, .field = Read([](const Cell& cell, GameItem) { return int(bool(cell.snail)); }),
         .hold = Hold::Rooted, .obstacle = true, .removeDelay = &Tuning::snailDataRemoveDelay},

        // --- obstacles that fall
        {.item = Coconut, .field = Attribute("coconut"), .lives = {1, 2}, .obstacle = true},
        {.item = Ground, .field = Field<&Cell::ground>(), .hold = Hold::Heavy, .lives = {1, 3}, .obstacle = true,
         .hitFromBeside = true, .breaksOnLanding = true, .removeDelay = &Tuning::groundDataRemoveDelay},
        {.item = BarrelOfHoney, .field = Field<&Cell::barrelOfHoney>(), .goal = Jelly, .obstacle = true,
         .hitFromBeside = true},

        // --- what the player plays with and collects
        {.item = Coin, .field = Field<&Cell::coin>(), .hitFromBeside = true, .fliesToGoal = true,
         .removeDelay = &Tuning::cookieDataRemoveDelay},
        {.item = Flask, .field = Field<&Cell::flask>(), .fliesToGoal = true},
        {.item = Artefact, .field = Field<&Cell::artefact>(), .fliesToGoal = true},
        {.item = LineHorizontal, .field = bonus, .goal = LineVertical, .bonus = true},
        {.item = LineVertical, .field = bonus, .bonus = true},
        {.item = LineBoth, .field = bonus, .goal = LineVertical, .bonus = true},
        {.item = SmallBomb, .field = bonus, .bonus = true},
        {.item = Bomb, .field = bonus, .bonus = true},
        {.item = BigBomb, .field = bonus, .bonus = true},
        {.item = MegaBomb, .field = bonus, .bonus = true},
        {.item = Rainbow, .field = bonus, .bonus = true},
        {.item = ColorBomb, .field = bonus, .bonus = true},
        {.item = Airplane, .field = bonus, .bonus = true},
        {.item = ColorChip,
         .field = Read([](const Cell& cell, GameItem) {
             return int(cell.itemColor != ItemColor::None || cell.randomColorChipPattern);
         }),
         .fliesToGoal = true},

        // --- obstacles that make room for a chip
        {.item = Compass,
         .field = Read([](const Cell& cell, GameItem) { return int(cell.compass != CompassArrowDirection::None); }),
         .obstacle = true, .hitFromBeside = true, .breaksOnLanding = true, .fliesToGoal = true,
         .removeDelay = &Tuning::compassDataRemoveDelay},
        {.item = BlockerDynamic, .field = Field<&Cell::blockerDynamic>(), .lives = {1, 3}, .obstacle = true,
         .hitFromBeside = true, .removeDelay = &Tuning::cookieDataRemoveDelay},

        // --- layers
        {.item = Chain, .field = Field<&Cell::chain>(), .slot = Slot::Chain, .lives = {1, 2},
         .removeDelay = &Tuning::chainDataRemoveDelay},
        {.item = Ice, .field = Field<&Cell::ice>(), .slot = Slot::Ice, .lives = {1, 2},
         .removeDelay = &Tuning::iceDataRemoveDelay},
        {.item = Plate, .field = Field<&Cell::bubble>(), .slot = Slot::Plate, .lives = {1, 2}},
        {.item = Cloud, .field = Field<&Cell::cloud>(), .slot = Slot::Cloud, .lives = {1, 2}, .hitFromBeside = true,
         .removeDelay = &Tuning::cloudDataRemoveDelay},
        {.item = Jelly, .field = Field<&Cell::jelly>(), .slot = Slot::Jelly,
         .removeDelay = &Tuning::jellyDataRemoveDelay},
        {.item = Shutter, .field = Field<&Cell::shutter>(), .slot = Slot::Shutter, .breaksOnLanding = true,
         .removeDelay = &Tuning::shutterDataRemoveDelay},
        {.item = Carpet, .field = Field<&Cell::carpet>(), .slot = Slot::Carpet},

        // --- what belongs to a cell, to an item or to several cells
        {.item = Prill, .field = Field<&Cell::prill>(), .slot = Slot::Elsewhere, .fliesToGoal = true},
        {.item = ArtefactOut, .field = Field<&Cell::artefactOut>(), .slot = Slot::Elsewhere},
        {.item = PortalIn, .field = Read([](const Cell& cell, GameItem) { return int(cell.portalInX >= 0); }),
         .slot = Slot::Elsewhere},
        {.item = PortalOut, .field = Read([](const Cell& cell, GameItem) { return int(cell.portalOutX >= 0); }),
         .slot = Slot::Elsewhere},
        {.item = Genarator, .field = Field<&Cell::generator>(), .slot = Slot::Elsewhere},
        {.item = Wall, .slot = Slot::Elsewhere, .removeDelay = &Tuning::wallDataRemoveDelay},
        {.item = Plaid, .slot = Slot::Elsewhere},
        {.item = EmptyCell, .slot = Slot::Elsewhere},

        // --- tools of the editor
        {.item = Eraser, .slot = Slot::Elsewhere},
        {.item = CustomGenerator, .slot = Slot::Elsewhere},
        {.item = ColorChipPattern, .slot = Slot::Elsewhere},
    });
    // clang-format on
}();

// The row of a kind. `None` has that of a bare cell.
constexpr const Kind& KindOf(GameItem item) {
    constexpr auto rows = [] {
        std::array<uint8_t, MaxGameItems> places{};
        for (size_t row = 0; row < KindTable.size(); ++row) places[static_cast<int>(KindTable[row].item)] = row;
        return places;
    }();
    return KindTable[rows[item == GameItem::None ? 0 : static_cast<int>(item)]];
}

// The lives with which a level file puts the piece into a cell; 0 for none.
inline int LivesIn(const CellSaveData& cell, GameItem item) {
    const LevelField& field = KindOf(item).field;
    return field.read ? field.read(cell, item) : 0;
}

// The cells that a piece covers, to the right and down from its own. Shutters and columns grow with their lives.
constexpr CellSize SizeOf(GameItem item, int lives) {
    if (item == GameItem::Shutter) return {1, lives};
    if (item == GameItem::Column) return {1, lives + 1};
    return KindOf(item).size;
}

// Sets of kinds that the rules ask about again and again.
namespace kinds {
using enum GameItem;

template <class Wanted> constexpr KindSet Where(Wanted wanted) {
    KindSet found{};
    for (const Kind& kind : KindTable)
        if (wanted(kind)) found.Add(kind.item);
    return found;
}

constexpr KindSet Lines{LineHorizontal, LineVertical, LineBoth};
constexpr KindSet Logs{LogHorizontal, LogVertical};
constexpr KindSet Idols{IdolHorizontal, IdolVertical, IdolBig};
constexpr KindSet Bonuses = Where([](const Kind& kind) { return kind.bonus; });
constexpr KindSet Obstacles = Where([](const Kind& kind) { return kind.obstacle; });
// What stands in several cells at once.
constexpr KindSet Large = Where([](const Kind& kind) { return kind.size != CellSize(); }) | KindSet{Column};
// What can't be the item of a cell.
constexpr KindSet Layers = Where([](const Kind& kind) { return kind.slot != Slot::Item; });

constexpr KindSet StaticBlockers = Where([](const Kind& kind) { return kind.hold >= Hold::Rooted; });
// What the drop rules treat as a floor.
constexpr KindSet Closed = Where([](const Kind& kind) { return kind.hold >= Hold::Fixed; });
// What the player can't push.
constexpr KindSet Immovable = Where([](const Kind& kind) { return kind.hold >= Hold::Heavy; });
// A stone and a flask join them by their lives.
constexpr KindSet HitByNeighbours = Where([](const Kind& kind) { return kind.hitFromBeside; });

// What a reshuffle leaves in place, with and without the bonuses taking part.
constexpr KindSet FixedInBonusShuffle = Obstacles | KindSet{Artefact};
constexpr KindSet FixedInShuffle = FixedInBonusShuffle | Bonuses | KindSet{Coin};
} // namespace kinds

} // namespace game
