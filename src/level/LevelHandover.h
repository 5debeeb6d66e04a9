#pragma once

#include <array>
#include <optional>

#include "board/level/GameFieldSaveData.h"
#include "engine/World.h"
#include "playerdata/apicore/UserDataUtil.h"

namespace game {

// What is decided before the level scene opens: which level, how it enters, and the bonuses that the player brings
// along. It outlives the scene, so that the same level can be tried again.
struct LevelHandover : engine::Service {
    static LevelHandover& Instance() { return engine::World::Current().Get<LevelHandover>(); }

    std::optional<GameFieldSaveData> startFieldSaveData;
    bool fieldAppearanceDelay = true;       // false: no long entrance, for designers who try a level out
    bool editorPlayMode = false;            // from the level's end it goes back to the editor
    std::string levelPath;                  // of the level that is being edited
    bool stackBonusOverrideByCheat = false; // developers win in a row below its level, too
    bool stackBonusDisableByCheat = false;  // or never
    bool StackBonusesAvailable(const UserData& player) const {
        return !stackBonusDisableByCheat && UserDataUtil::StackBonusesAvailable(player, stackBonusOverrideByCheat);
    }
    // The bonus that a developer picked to put on the board, once.
    std::function<GameItem()> takePickedBonus = [] { return GameItem::None; };

    // A line, a bomb, a colour bomb. Any other index is nobody's.
    bool IsStartBoosterSelected(int index) const { return IsPack(index) && startBoosterSelected[index]; }
    void SetStartBoosterSelected(int index, bool selected) {
        if (IsPack(index)) startBoosterSelected[index] = selected;
    }
    void ClearStartBoosters() { startBoosterSelected = {}; }

private:
    static bool IsPack(int index) { return index >= 0 && index < 3; }
    std::array<bool, 3> startBoosterSelected{};
};

} // namespace game
