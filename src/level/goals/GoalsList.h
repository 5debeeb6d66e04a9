#pragma once

#include "board/progress/LevelProgress.h"
#include "level/goals/GoalsListItem.h"

namespace game {

// The panel that shows what a level asks for, and in how many moves. The one beside the board follows the level while
// it is played; others show the goals before it begins or as they stand when it has ended.
class GoalsList : public engine::Component {
public:
    // From now on shows the moves, and what becomes of the goals.
    void Follow(LevelProgress& progress);
    // What a level asks for that nobody has begun.
    void SetupGoals(const GameFieldSaveData& level);
    // The goals as they stand.
    void CopyGoals(const LevelProgress& progress);
    // Only those that aren't reached.
    void CopyMissing(const LevelProgress& progress);
    void ClearGoals();

    // In the world. False for what is no goal.
    bool GetGoalPosition(GameItem gameItem, ItemColor itemColor, engine::Vec2& position) const;

    // The final blast counts coins instead of goals.
    void ShowCoin();
    // Counts up to an amount of coins.
    void AnimateCoins(int amount);

    // Each entry flies to its counterpart below `mainGoalsContent`.
    void FlyGoals(engine::Object& mainGoalsContent);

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
    GoalsListItem* Make(const engine::Template& from, const GoalProgress& goal, bool hidden);
    void ShowMoves(const LevelProgress& progress);

    engine::Ref<engine::Animator> movesTextAnimator;
    engine::Ref<engine::Text> movesText;
    engine::Ref<engine::Text> movesDoneText;
    engine::Template itemPrefab;
    engine::Template coinsItemPrefab;
    engine::Ref<engine::Object> goalsContent;
    float goalsScale = 1;
    bool hiddenOnStart = false; // the entries show when the start goals have flown to them
    bool showCount = true;

    std::vector<engine::Ref<GoalsListItem>> items; // in the order of the level's goals
};

} // namespace game
