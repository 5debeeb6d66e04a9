#pragma once

#include "board/FieldRule.h"

namespace game {

// The obstacles that do more than lose lives, each with a rule or two of its own: bulbs, columns, flasks, polaroids,
// mushrooms, compasses, idols, dishes, artefacts. Those with larger rules have a class: carpets, snails, plaids,
// growth.
class Obstacles : public FieldRule {
public:
    explicit Obstacles(GameField& field) : FieldRule(field) {}

    // Puts out a lamp of this colour, any lit one for `None`.
    void HitBulbs(CellData& cell, float delay, ItemColor itemColor);
    // An airplane strikes the lamp of the very cell; any other when that one is out.
    void HitBulbsByAirplane(CellData& cell, float delay);

    // A column loses its top cell.
    void HitColumn(ItemData& column, float delay);
    // A flask takes a colour, and matches like a chip from then on. `None`: any of the level.
    void SetFlaskColor(ItemData& flask, float delay, ItemColor color);
    // Polaroids never break: they take photos as long as the level wants some.
    void HitPolaroid(ItemData& polaroid, float delay);

    // Mushrooms of a group die together, once each has been hit.
    bool AllMushroomsWasHit(int groupId) const;
    void KillFlowers(int groupId);

    // After every move all compasses turn to where the first one points next.
    void TurnAllCompassesInLevel();

    // An idol with few lives left falls, a dish with a burning fuse goes off. Asked before the life is seen to go.
    void CheckLastBreak(ItemData& item);

    // An artefact on its exit is collected.
    bool CheckArtefactOut(ItemData& item);

private:
    void PutOut(BulbData& bulbs, int lamp, float delay, float showDelay);
    void DropColumn(ItemData& column, bool flies);
    void TurnCompass(ItemData& compass, float delay);

    CompassArrowDirection compassArrowDirection = CompassArrowDirection::None;
};

} // namespace game
