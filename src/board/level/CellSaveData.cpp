/*
 * Fills cell records in code by handing each kind to the write function in its KindTable entry,
 * once the kind has proved to suit the call.
 */
#include "board/level/CellSaveData.h"

#include "board/model/Kinds.h"

namespace game {

using enum GameItem;

std::span<const PlainObstacle> PlainObstacles() {
    // Built at the first call and kept, so the returned span stays valid.
    static const std::vector<PlainObstacle> plain = [] {
        std::vector<PlainObstacle> found;
        for (const Kind& kind : KindTable)
            if (!kind.field.attribute.empty()) found.push_back({kind.field.attribute, kind.item});
        return found;
    }();
    return plain;
}

static void Write(CellSaveData& cell, GameItem item, int lives) { KindOf(item).field.write(cell, item, lives); }

CellSaveData& CellSaveData::AddItem(GameItem item) {
    const LevelField& field = KindOf(item).field;
    if (field.write && !field.countsLives && !kinds::Bonuses.Has(item)) Write(*this, item, 1);
    return *this;
}

CellSaveData& CellSaveData::AddItemWithLives(GameItem item, int lives) {
    // These would pass the test for lives but are set through calls of their own, such as AddChain
    // and AddShutter.
    constexpr KindSet ownOperation = kinds::Large | KindSet{Chain, Shutter};
    if (KindOf(item).field.countsLives && !ownOperation.Has(item)) Write(*this, item, lives);
    return *this;
}

CellSaveData& CellSaveData::AddIdol(GameItem item, int lives) {
    if (kinds::Idols.Has(item)) Write(*this, item, lives);
    return *this;
}

CellSaveData& CellSaveData::AddMushroom(int level, int group) {
    // Level 3 in group 2 gives 32, so the group has to stay within 0 to 9.
    mushroom = level * 10 + group;
    return *this;
}

} // namespace game
