#pragma once

#include "board/FieldRule.h"

namespace game {

// A colour bomb takes one colour off the board. It marks everything of that colour that has come to rest, lets the rest
// of the board play on, marks what came up meanwhile, and only when nothing moves any more all marked items go at once.
// Together with another bonus it turns them into bonuses of that kind instead.
//
// While it runs nothing else matches and the player waits. Further colour bombs join the run with colours of their own.
class ColorBombActivator : public FieldRule {
public:
    explicit ColorBombActivator(GameField& field) : FieldRule(field) {}

    // Swapped with a coloured item; either may be the bomb.
    void ActivateColorBomb(ItemData& item1, ItemData& item2);
    // Alone: it takes the colour with most items.
    void ActivateColorBomb(ItemData& bomb);
    void ActivateColorBombCombo(ItemData& bomb, GameItem otherBonus);

    // The colour that a bomb would take now if it went off by itself.
    ItemColor GetItemColorForColorBomb();

    bool ColorBombActivated() const { return activated; }
    float ColorBombDestroyTimer() const { return colorBombDestroyTimer; }
    // Something is about to be hit; the next volley waits for it.
    void SetHitCellsMaxDelay(float delay) { hitCellsMaxDelay = std::max(hitCellsMaxDelay, delay); }

    void Update(float deltaTime);
    void Reset();

private:
    struct ColorBomb {
        ItemData* item;
        CellData* cell;
        ItemColor color;
        GameItem combo; // what the items of the colour turn into; `None` leaves them as they are
    };

    void Start(ItemData& bomb, ItemColor color, GameItem combo, ItemData* partner);
    engine::Routine Work(ColorBomb bomb, ItemData* partner);
    void FireVolley(const ColorBomb& bomb);
    void Mark(const ColorBomb& bomb, CellData& cell, float delay);
    void Convert(CellData& cell, GameItem kind);

    CellList GetCellsByColorForColorBomb(ItemColor color, bool restingOnly) const;

    void DestroyItemsAndColorBombs();
    void DestroyColorBombs();
    void EndRun();
    float HitMarkedItems();

    bool activated = false;
    int working = 0; // bombs that still look for items
    float hitCellsMaxDelay = 0;
    float colorBombDestroyTimer = 0;
    std::vector<ColorBomb> colorBombs;
    std::vector<ItemData*> hitItems;
    CellMarks convertedCells;
};

} // namespace game
