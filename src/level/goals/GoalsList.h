#pragma once

#include "engine/Signal.h"
#include "level/goals/GoalsListItem.h"

namespace game {

// The goals and moves of a level, and the panel that shows them. The board reports every collected piece here with the
// time that it needs to fly to its counter; the level ends by the flags that follow from that.
//
// There are several of these: the one beside the board keeps the books, the others show a copy of them before and after
// the level.
class GoalsList : public engine::Component {
public:
    void SetupGoals(const GameFieldSaveData& level);
    void ClearGoals();
    GoalsListItem* AddGoal(const Goal& goal, int count);
    // The entries of another list as they stand there.
    void CopyGoals(const GoalsList& originList);
    const std::vector<engine::Ref<GoalsListItem>>& Items() const { return items; }

    // --- goals
    // A negative count: that many more lie on the board now.
    void UpdateGoal(GameItem gameItem, ItemColor itemColor, int removedCount, float delay);
    void UpdateCoin(int coinsAmount) { UpdateGoal(GameItem::Coin, ItemColor::None, coinsAmount, 0); }
    int CoinsCount() const;
    // Whether such a piece is still wanted.
    bool ContainsGoal(GameItem gameItem, ItemColor itemColor) const;
    std::vector<GameItem> GetCurrentGoals() const;
    std::vector<Goal> GetUnassembledGoals() const;
    // In the world. False for what is no goal.
    bool GetGoalPosition(GameItem gameItem, ItemColor itemColor, engine::Vec2& position) const;

    bool CurrentGoalsComplete() const { return currentGoalsComplete; }
    bool VisualGoalsComplete() const { return visualGoalsComplete; } // the counters have caught up
    bool GoalFlying() const { return goalFlying; }
    bool AllGoalsAnimated() const;
    bool BonusLevel() const { return bonusLevel; }

    // --- moves
    int MovesLeft() const { return movesLeft; }
    void SetMovesLeft(int moves);
    bool MovesOut() const { return movesLeft <= 0; }
    void DecreaseMovesCount();
    void IncreaseMovesCount(int movesCount);
    void CheckMovesCountAnimation();
    bool finalBlast = false; // moves that turn into bonuses warn nobody

    // --- the final blast counts coins instead of goals
    void ShowCoin();
    void AnimateCoins(int amount);

    // Each entry flies to its counterpart below `mainGoalsContent`.
    void FlyGoals(engine::Object& mainGoalsContent);

    // A piece has landed, and with it perhaps the level is decided.
    engine::Signal<> decided;

    void OnEnable();

    template <class V> static void Fields(V& v) {
        v("movesTextAnimator", &GoalsList::movesTextAnimator);
        v("movesText", &GoalsList::movesText);
        v("movesDoneText", &GoalsList::movesDoneText);
        v("itemPrefab", &GoalsList::itemPrefab);
        v("coinsItemPrefab", &GoalsList::coinsItemPrefab);
        v("goalsContent", &GoalsList::goalsContent);
        v("goalsScale", &GoalsList::goalsScale);
        v("hiddenOnStart", &GoalsList::hiddenOnStart);
        v("showCount", &GoalsList::showCount);
    }

private:
    GoalsListItem* Find(GameItem gameItem, ItemColor itemColor) const;
    GoalsListItem* Make(const engine::Template& from, const Goal& goal, int count, bool hidden);
    engine::Routine Count(engine::Ref<GoalsListItem> item, int removedCount, float delay);
    engine::Routine Pick(engine::Ref<GoalsListItem> item, float delay);

    engine::Ref<engine::Animator> movesTextAnimator;
    engine::Ref<engine::Text> movesText;
    engine::Ref<engine::Text> movesDoneText;
    engine::Template itemPrefab;
    engine::Template coinsItemPrefab;
    engine::Ref<engine::Object> goalsContent;
    float goalsScale = 1;
    bool hiddenOnStart = false; // the entries show when the start goals have flown to them
    bool showCount = true;

    std::vector<engine::Ref<GoalsListItem>> items;
    int movesLeft = 0;
    bool bonusLevel = false;
    bool currentGoalsComplete = false;
    bool visualGoalsComplete = false;
    bool goalFlying = false;
};

} // namespace game
