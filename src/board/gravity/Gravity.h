#pragma once

#include "board/FieldRule.h"

namespace game {

// Lets items fall, settle and rest, and fills the board from its generators. An item falls from cell to cell, faster
// the further it has come; once it has rested for a moment it looks for its match, so one fall leads to the next.
class Gravity : public FieldRule {
public:
    explicit Gravity(GameField& field) : FieldRule(field) {}

    void FixedUpdate(float deltaTime);
    // Generators fill their cells.
    void Update();

    void StartFall(ItemData& item);
    void StartFallWithDelay(ItemData& item, float delay);
    // After a reshuffle or a colour bomb: everything looks for its way down.
    void DropField(float delay);

    // While something else moves an item.
    void Disable(ItemData& item);
    void Enable(ItemData& item);
    void FallAfterDelay(ItemData& item, float delay);

    // The item will look for its match again when it next rests.
    void ResetMatchFinding(ItemData& item);
    void ResetMatchFinding(ItemData& item, float delay);
    void ResetDoneWaiters(ItemData& item);

    // The ground that it carried falls by itself from now on.
    void ClearDependents(ItemData& carrier);

    // Nothing may drop into the cell for some time.
    void BlockGenerator(CellData& cell, float blockTime);
    ItemData& GenerateItem(CellData& generatorCell, float fallingDistanceOnGeneration);

private:
    void Step(ItemData& item, float deltaTime);
    void Idle(ItemData& item, float deltaTime);
    void Fall(ItemData& item, float deltaTime);
    void Settle(ItemData& item, float deltaTime);

    bool CanFallOn(const ItemData& item) const;
    engine::Vec2 CalculateNewPosition(const ItemData& item, const CellData& target, float deltaTime) const;
    void EnterCell(ItemData& item, CellData& next);
    void Teleport(ItemData& item, CellData& exit);
    void Land(ItemData& item);
    void ResetDiagonalFall(ItemData& item);
    void SetChipPosition(ItemData& item, engine::Vec2 position, float deltaTime);
    float SpeedAfter(float fallingDistance) const;
    float SpeedFactor(const ItemData& item) const;

    // Ground that lies on ground falls with it as one block.
    void UpdateDependentGravities(ItemData& carrier);
    void UpdateDependentsPositions(ItemData& carrier);
};

} // namespace game
