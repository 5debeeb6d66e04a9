#pragma once

#include <functional>
#include <vector>

#include "board/model/GameItem.h"
#include "engine/Math.h"
#include "playerdata/apicore/player/UserBoosters.h"

namespace game {

class GameField;
struct CellData;
struct ItemData;

// A kind of piece that the level collects.
struct Goal {
    GameItem gameItem = GameItem::None;
    ItemColor itemColor = ItemColor::None;
    bool operator==(const Goal&) const = default;
};

// What the board must know of the level it is part of, and what it reports to it: goals, moves, score, the outcome.
//
// The level controller implements it. A `GameField` takes the nearest component above it that is a LevelContext;
// without one it plays a level that never ends, which is what these defaults describe. Delays are the seconds until a
// collected piece reaches its counter. Positions are places in the world.
class LevelContext {
public:
    virtual ~LevelContext() = default;

    // --- where the level stands
    virtual bool GameOver() const { return false; }
    virtual bool LevelAppearanceComplete() const { return true; }
    virtual bool FieldAppearanceComplete() const { return true; }
    // The part that the player sees and plays.
    virtual bool IsActive(const GameField&) const { return true; }
    virtual bool FieldPartChangeInProcess() const { return false; }
    virtual bool FieldCalmWaitingForPartChange() const { return false; }

    // --- goals and moves
    // One with pieces left; the level files some kinds together, such as lines of both directions.
    virtual bool ContainsGoal(GameItem, ItemColor) const { return false; }
    virtual std::vector<GameItem> GetCurrentGoals() const { return {}; }
    virtual std::vector<Goal> GetUnassembledGoals() const { return {}; }
    // A negative count: that many more lie on the board now.
    virtual void UpdateGoal(GameItem, ItemColor, [[maybe_unused]] int removedCount, [[maybe_unused]] float delay) {}
    virtual bool CurrentGoalsComplete() const { return false; }
    virtual bool VisualGoalsComplete() const { return false; } // the counters have caught up
    virtual bool AllGoalsAnimated() const { return true; }
    virtual bool BonusLevel() const { return false; }
    virtual bool MovesOut() const { return false; }
    // The board itself then turns its compasses and arms the queued start bonuses.
    virtual void DecreaseMovesCount() {}

    // --- the outcome
    virtual void CheckActiveFieldPartForGoals() {}
    virtual void CheckActiveFieldPartForGoalsWithDelay() {}
    virtual void ChangeFieldPart() {}
    // All goals are met, or the moves of a bonus level are spent. Also reports the end to the analytics.
    virtual void LevelComplete() {}
    virtual void LevelLose([[maybe_unused]] bool shuffleLose) {}

    // --- score, live events and the player's counters
    virtual void CountPieceDestroy(GameItem, ItemColor, engine::Vec2 /*position*/, float /*delay*/) {}
    virtual void CountBonusDestroy(engine::Vec2 /*position*/) {}
    virtual void CountBonusComboDestroy(engine::Vec2 /*position*/) {}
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
