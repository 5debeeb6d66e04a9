#pragma once

#include "board/FieldRule.h"

namespace game {

// Two bonuses swapped with each other merge in the second cell and go off together, stronger than both.
class ComboMaker : public FieldRule {
public:
    explicit ComboMaker(GameField& field) : FieldRule(field) {}

    // Returns how long it takes until the combination goes off.
    float MakeCombo(CellData& swipedCell, CellData& targetCell);

private:
    enum class Combo { None, BothLines, BigBomb, BigLines, SuperBomb, ColorBomb, TwoAirplanes, Airplane };

    // The two bonuses on their way into the target's cell.
    struct Pair {
        ItemData* swiped;
        ItemData* target;
        CellData* cell;
        bool onCarpet;
        Side side; // on which the target lies

        ItemData& Get(GameItem kind) const { return swiped->Is(kind) ? *swiped : *target; }
        ItemData& Other(const ItemData& one) const { return &one == swiped ? *target : *swiped; }
    };

    static Combo FindCombo(GameItem kind1, GameItem kind2);
    void Merge(const Pair& pair, Combo combo);
    void Kill(ItemData& item, float dataRemoveDelay);
    // The one that acts stands in the target's cell.
    void PutIntoCell(ItemData& item, const Pair& pair);

    engine::Routine ActivateBothLines(Pair pair, float delay);
    engine::Routine ActivateBigBomb(Pair pair, float delay);
    engine::Routine ActivateBigLines(Pair pair, float delay);
    engine::Routine ActivateSuperBomb(Pair pair, float delay);
    engine::Routine ActivateColorBomb(Pair pair, float delay);
    engine::Routine ActivateTwoAirplanes(Pair pair, float delay);
    engine::Routine ActivateAirplane(Pair pair, float delay);
};

} // namespace game
