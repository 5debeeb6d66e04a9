#pragma once

#include "board/FieldRule.h"

namespace game {

// A plaid lies over a rectangle of cells until it has been given its number of chips of one colour.
class Plaids : public FieldRule {
public:
    explicit Plaids(GameField& field) : FieldRule(field) {}

    // A chip counts for every plaid of its colour. True when one took it.
    bool UpdatePlaidsData(ItemColor itemColor, int count, float delay);
    // Rolls the plaid up after `delay`; its cells are free when that is done.
    void Destroy(PlaidData& plaid, float delay);
    // Those that nothing on the board could ever fill.
    void DestroySatisfied();
    // Their goals swing freely once the level is there.
    void UpdatePlaidGoalConstraints();

private:
    engine::Routine RollUp(PlaidData& plaid, float delay);
};

} // namespace game
