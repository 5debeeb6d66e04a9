#pragma once

#include <functional>
#include <vector>

#include "board/progress/LevelProgress.h"
#include "engine/Math.h"
#include "playerdata/apicore/player/UserBoosters.h"

namespace game {

class GameField;
struct CellData;
struct ItemData;

// What the board must know of the level it is part of, and what it reports to it. `progress` holds how the level
// stands; the rest depends on what is around the board.
//
// The level controller implements it. A `GameField` takes the nearest component above it that is a LevelContext;
// without one it plays a level that never ends, which is what these defaults describe. Positions are places in the
// world.
class LevelContext {
public:
    virtual ~LevelContext() = default;

    LevelProgress progress;

    // --- what is in view
    virtual bool LevelAppearanceComplete() const { return true; }
    virtual bool FieldAppearanceComplete() const { return true; }
    // The part that the player sees and plays.
    virtual bool IsActive(const GameField&) const { return true; }
    virtual bool FieldPartChangeInProcess() const { return false; }
    virtual bool FieldCalmWaitingForPartChange() const { return false; }

    // --- the next part, and the end
    virtual void CheckActiveFieldPartForGoals() {}
    virtual void CheckActiveFieldPartForGoalsWithDelay() {}
    virtual void ChangeFieldPart() {}
    // All goals are met, or the moves of a bonus level are spent. Also reports the end to the analytics.
    virtual void LevelComplete() { progress.Win(); }
    virtual void LevelLose([[maybe_unused]] bool shuffleLose) { progress.Lose(); }

    // --- score, live events and the player's counters
    void CountPieceDestroy(GameItem kind, ItemColor color, engine::Vec2 position, float delay) {
        ShowPoints(progress.score.CountPieceDestroy(kind), color, position, delay);
    }
    void CountBonusDestroy(engine::Vec2 position) {
        ShowPoints(progress.score.CountBonusDestroy(), ItemColor::None, position, 0);
    }
    void CountBonusComboDestroy(engine::Vec2 position) {
        ShowPoints(progress.score.CountBonusComboDestroy(), ItemColor::None, position, 0);
    }
    // What something was worth; 0 for what is worth nothing.
    virtual void ShowPoints(int /*points*/, ItemColor, engine::Vec2 /*position*/, float /*delay*/) {}
    virtual void CountGameItemInit(GameItem, engine::Vec2 /*position*/, int /*amount*/) {}
    virtual void CountGameItemKill(GameItem, ItemColor, engine::Vec2 /*position*/, int /*amount*/, float /*delay*/) {}
    virtual void CountGameItemAffectedByRainbow(engine::Vec2 /*position*/, int /*amount*/) {}
    virtual void CountBonusMade(GameItem) {}
    virtual void CountChipKill(ItemColor) {}
    // During the final blast a bonus that goes off sends a coin to the counter.
    virtual void BonusCoinFly(engine::Vec2 /*position*/) {}

    // --- boosters
    virtual BoosterType SelectedBooster() const { return BoosterType::None; }
    // Its action runs; further presses are none of its business.
    virtual bool BoosterActivated() const { return false; }
    virtual void BoosterStarted() {}
    // It has done its work: the player has one less.
    virtual void BoosterUsed() {}
    virtual void BoosterCancel() {}
    // Swings the hammer at a place in the world and calls back when it strikes.
    virtual void CreateHammerAnimation(engine::Vec2, std::function<void()> onHit) { onHit(); }
    // Fires through the cell's row or column; returns how long that takes.
    virtual float ActivateLineBooster(CellData&, [[maybe_unused]] bool horizontal) { return 0; }

    // --- developers
    // The kind that a developer picked to put on the board; it is picked once.
    virtual GameItem TakeSelectedItem() { return GameItem::None; }

    // --- tutorials: while one runs, only what its step names can be played
    virtual bool TutorialIsActive() const { return false; }
    virtual bool TutorialAllowsSwap(const CellData&, const CellData&) const { return true; }
    virtual bool TutorialAllowsTap(const CellData&) const { return true; }
    virtual bool TutorialAllowsTouch(const CellData&) const { return true; }
    // The cells that the step wants swapped; false when it names none at all.
    virtual bool GetTutorialSwipeCells(std::vector<const CellData*>&) const { return false; }
    virtual void NextTutorialStep() {}

    // --- the screen around the board
    virtual void ShowWinStackDog() {}
    virtual void ShowNoMovesHint() {}
    virtual void ShowHand(ItemData&, float /*time*/) {}
};

} // namespace game
