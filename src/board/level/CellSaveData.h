#pragma once

#include <span>

#include "board/level/CellTexts.h"

namespace game {

// An obstacle that a level file describes by its lives alone, in an attribute of its own.
struct PlainObstacle {
    std::string_view attribute;
    GameItem kind;
};
std::span<const PlainObstacle> PlainObstacles();

// One cell of a level file: a field for each thing that a cell can hold. A field at its default means that the cell
// has none of it, and is left out of the file. Numbers are lives unless they say otherwise.
struct CellSaveData {
    bool exist = true;
    bool generator = false;
    bool barrelOfHoney = false;
    int blockerStatic = 0;
    int blockerDynamic = 0;
    CompassArrowDirection compass = CompassArrowDirection::None;
    GameItem coin = GameItem::None;
    int ground = 0;
    int bush = 0;
    bool prill = false; // hidden in the ground
    bool jelly = false;
    int stone = 0;
    int mushroom = 0; // two digits: lives, group
    int chain = 0;
    int chainVariant = 0;
    int ice = 0;
    int bubble = 0; // a plate
    int cloud = 0;
    GameItem bonus = GameItem::None;
    ItemColor itemColor = ItemColor::None;
    GameItem artefact = GameItem::None;
    GameItem polaroid = GameItem::None;
    GameItem flask = GameItem::None;
    bool artefactOut = false;
    static constexpr int NoPortal = -1;
    int portalInX = NoPortal; // where what falls out of this cell comes back
    int portalInY = NoPortal;
    int portalOutX = NoPortal; // the entrance that leads here
    int portalOutY = NoPortal;
    int log = 0; // 1 lies, 2 stands
    int dish = 0;
    int idolHorizontal = 0;
    int idolVertical = 0;
    int idolBig = 0;
    int shutter = 0; // also its height
    int column = 0;  // one less than its height
    CustomGeneratorText customGenerator;
    BulbsText bulbs;
    SnailText snail;
    ColorChipPatternText randomColorChipPattern;
    bool randomColorChip = false;
    bool carpet = false;
    std::array<int, MaxGameItems> plainLives{}; // of plain obstacles, by their kind

    CellSaveData() = default;
    explicit CellSaveData(bool exist) : exist(exist) {}
    bool operator==(const CellSaveData&) const = default;

    int& Lives(GameItem plain) { return plainLives[static_cast<size_t>(plain)]; }
    int Lives(GameItem plain) const { return plainLives[static_cast<size_t>(plain)]; }

    // For building levels in code; each returns the same record. Kinds that don't fit change nothing.
    CellSaveData& AddItem(GameItem item);
    CellSaveData& AddItemWithLives(GameItem item, int lives);
    CellSaveData& AddIdol(GameItem item, int lives);
    CellSaveData& AddMushroom(int level, int group);
    CellSaveData& AddLog(bool horizontal) { return log = horizontal ? 1 : 2, *this; }
    CellSaveData& AddChain(int level) { return chain = level, *this; }
    CellSaveData& SetSpriteVariant(int spriteVariant) { return chainVariant = spriteVariant, *this; }
    CellSaveData& AddBonus(GameItem bonusType) { return bonus = bonusType, *this; }
    CellSaveData& AddChip(ItemColor color) { return itemColor = color, *this; }
    CellSaveData& AddCompass(CompassArrowDirection direction) { return compass = direction, *this; }
    CellSaveData& AddDish(int lives) { return dish = lives, *this; }
    CellSaveData& AddShutter(int lives) { return shutter = lives, *this; }
    CellSaveData& AddColumn(int lives) { return column = lives, *this; }
    CellSaveData& AddPortalIn(int x, int y) { return portalInX = x, portalInY = y, *this; }
    CellSaveData& AddPortalOut(int x, int y) { return portalOutX = x, portalOutY = y, *this; }
    CellSaveData& AddSnail(SnailText path) { return snail = std::move(path), *this; }
    CellSaveData& AddBulb(BulbsText lamps) { return bulbs = lamps, *this; }
    CellSaveData& AddCustomGenerator(CustomGeneratorText list) { return customGenerator = std::move(list), *this; }
    CellSaveData& AddColorChipPattern(ColorChipPatternText colors) {
        return randomColorChipPattern = std::move(colors), *this;
    }
    CellSaveData& AddRandomColorChip() { return randomColorChip = true, *this; }

    template <class Visitor> static void Fields(Visitor& v) {
        using Cell = CellSaveData;
        v("exist", &Cell::exist);
        v("generator", &Cell::generator);
        v("barrelOfHoney", &Cell::barrelOfHoney);
        v("blockerStatic", &Cell::blockerStatic);
        v("blockerDynamic", &Cell::blockerDynamic);
        for (const PlainObstacle& plain : PlainObstacles())
            v(plain.attribute, &Cell::plainLives, static_cast<size_t>(plain.kind));
        v("compass", &Cell::compass);
        v("coin", &Cell::coin);
        v("ground", &Cell::ground);
        v("bush", &Cell::bush);
        v("prill", &Cell::prill);
        v("jelly", &Cell::jelly);
        v("stone", &Cell::stone);
        v("mushroom", &Cell::mushroom);
        v("chain", &Cell::chain);
        v("chainVariant", &Cell::chainVariant);
        v("ice", &Cell::ice);
        v("bubble", &Cell::bubble);
        v("cloud", &Cell::cloud);
        v("bonus", &Cell::bonus);
        v("chipColor", &Cell::itemColor);
        v("artefact", &Cell::artefact);
        v("polaroid", &Cell::polaroid);
        v("flask", &Cell::flask);
        v("artefactOut", &Cell::artefactOut);
        v("portalInX", &Cell::portalInX);
        v("portalInY", &Cell::portalInY);
        v("portalOutX", &Cell::portalOutX);
        v("portalOutY", &Cell::portalOutY);
        v("log", &Cell::log);
        v("dish", &Cell::dish);
        v("idolHorizontal", &Cell::idolHorizontal);
        v("idolVertical", &Cell::idolVertical);
        v("idolBig", &Cell::idolBig);
        v("shutter", &Cell::shutter);
        v("column", &Cell::column);
        v("customGenerator", &Cell::customGenerator);
        v("bulb", &Cell::bulbs);
        v("snail", &Cell::snail);
        v("randomColorChipPattern", &Cell::randomColorChipPattern);
        v("randomColorChip", &Cell::randomColorChip);
        v("carpet", &Cell::carpet);
    }
};

} // namespace game
