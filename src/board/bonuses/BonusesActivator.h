#pragma once

#include "board/FieldRule.h"

namespace game {

// Sets bonuses off, each once, and spreads their effect: which cells a bomb, a line or a dish hits, and when.
class BonusesActivator : public FieldRule {
public:
    explicit BonusesActivator(GameField& field) : FieldRule(field) {}

    // The bonus goes off after `delay`; nobody else can set it off meanwhile.
    void Activate(ItemData& bonus, float delay);
    void Activate(ItemData& bonus);
    // What was about to go off stays, as if nothing had set it off.
    void CancelActivations();

    // When a blast shakes a cell so far away, when its hit lands there, and when the cell is free again.
    struct Delays {
        float wave, hit, dataRemove;
    };
    Delays DelaysAt(float distance) const;

    // One hit of a bonus of this kind on a cell; `None` for the hammer.
    void HitCell(GameItem bonus, CellData& cell, float hitDelay, float dataRemoveDelay);

    void ActivateBomb(CellData& bonusCell, float explosionRadius, bool isRainbowMatch = false);
    // The whole board, from the nearest cells to the farthest.
    void ActivateBombOverBoard(CellData& bonusCell);
    void ActivateLine(CellData& bonusCell, bool horizontal, bool crossEffect, bool activateOnCarpet);
    void ActivateDish(ItemData& dish);

    // --- the end of a won level
    bool AllowToActivateBonus(const CellData& cell, GameItem kind = GameItem::None) const;
    bool HasAnyBonus() const { return BonusesAmount() > 0; }
    int BonusesAmount(GameItem kind = GameItem::None) const;
    void ActivateAllBonuses();

private:
    static constexpr float WallOffset = -0.1f; // a wall on the very edge of a blast stands

    // A blast that travels outwards from a place.
    struct Explosion {
        engine::Vec2 center;
        float radius = 0;
        bool wholeBoard = false;
        ItemData* source = nullptr; // it isn't hit by itself
        bool isRainbowMatch = false;
    };
    void GoOff(ItemData& bonus);
    void GoOffAsBomb(ItemData& bomb);
    void GoOffAsLine(ItemData& line);

    void Explode(const Explosion& explosion);
    void ExplodeInCell(const Explosion& explosion, CellData& cell, Delays delays);
    void HitWallsAround(engine::Vec2 center, float radius);
    float RadiusOfBoard(engine::Vec2 center) const;
    void PushItems(CellData& cell, float force, float rotateAngle, engine::Vec2 direction, float delay);
    void LineWave(CellData& cell, bool horizontal, float delay);
    bool IsUnderPlaid(const WallData& wall) const;

    std::vector<ItemData*> waiting; // set off, but not gone off yet
};

} // namespace game
