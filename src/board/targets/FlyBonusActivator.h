#pragma once

#include "board/LevelContext.h"
#include "board/targets/FlyBonusFieldChecker.h"
#include "board/targets/FlyBonusSingleFieldChecker.h"

namespace game {

// What airplanes need to know of the board: where to strike, and which places are taken by those already in the air.
class FlyBonusActivator {
public:
    explicit FlyBonusActivator(FieldData& fieldData);

    // For a plane that strikes by itself, that carries a line, that carries a bomb. Each remembers its target until
    // the plane lands.
    FlyTarget FindTargetForFlyBonus(const ItemData& plane, const std::vector<Goal>& goals) {
        return single.FindTargetForFlyBonus(plane, goals);
    }
    CellData* FindTargetForFlyBonusInLine(bool horizontal, const ItemData& plane, const std::vector<Goal>& goals) {
        return loaded.GetLineItemData(horizontal, plane, goals);
    }
    CellData* FindTargetForFlyBonusForBomb(const ItemData& plane, const std::vector<Goal>& goals) {
        return loaded.GetBombItemData(plane, goals);
    }

    bool AirplaneTargetsExist() const { return single.TargetsExists() || loaded.TargetsExists(); }
    // What the planes in the air will hit, and all that lies under plaids. New targets and growing jelly keep away.
    CellMarks FlyBonusIgnoredCells();

    FlyBonusSingleFieldChecker single;
    FlyBonusFieldChecker loaded;
};

} // namespace game
