#pragma once

#include <map>
#include <memory>
#include <unordered_set>

#include "board/generation/FieldPart.h"
#include "board/match/CombinationPatterns.h"

namespace game {

// Builds the board of one part: everything that the level places, and chips for the rest. Chips that would match at
// once are recoloured, and a board without a move is built again. What the level itself spells out stays as it is.
class FieldGenerator {
public:
    FieldGenerator(const FieldPart& part, const AvailableColors& colors, const CombinationPatterns& patterns,
                   bool sheddingOnStart = true)
        : part(part), colors(colors), patterns(patterns), sheddingOnStart(sheddingOnStart) {}

    // The same seed gives the same board. The part must have passed `CheckLevel`.
    std::unique_ptr<FieldData> Generate(uint64_t seed);

private:
    void BuildModel(uint64_t seed);
    void PlaceObstacles(CellData& cell, const CellSaveData& saved);
    void SpreadLargeItems();
    void PlaceWallsAndPlaids();
    void PlaceItems(CellData& cell, const CellSaveData& saved);
    void PlaceLayers(CellData& cell, const CellSaveData& saved);
    void PlaceRandomChips();
    void CoverWithPlaids();

    ItemColor GroupColor(const ColorChipPatternText& pattern);
    std::array<ItemColor, 4> LightBulbs(std::array<ItemColor, 4> lamps);
    bool BreakMatches();
    bool Recolor(const CellList& matched);
    void ReplaceItem(CellData& cell, ItemData& item);

    template <class T = ItemData> T& Place(GameItem kind, CellData& cell, int lives = 1);
    template <class Visit> void ForEachCell(Visit visit);

    const FieldPart& part;
    const AvailableColors& colors;
    const CombinationPatterns& patterns;
    bool sheddingOnStart;

    std::unique_ptr<FieldData> field;
    std::unordered_set<const ItemData*> levelItems; // placed by the level, never recoloured
    std::map<int, ItemColor> groupColors;
};

// Chips that a plaid of this colour could still get.
int CountPlaidGoals(const FieldData& fieldData, ItemColor color);

} // namespace game
