#include "Referee.h"

#include <algorithm>

#include "board/generation/FieldPart.h"
#include "level/goals/GoalRules.h"

namespace game {

void Referee::Begin(const GameFieldSaveData& level, int movesAllowed) {
    moves = movesAllowed;
    bonusLevel = level.levelGoals.IsBonusLevel();
    for (const LevelGoal& goal : level.levelGoals.goals) {
        goals.push_back({GoalKey(goal.gameItem, goal.color), WantedPieces(level, goal)});
    }
    for (const FieldPart& part : SplitIntoParts(level)) {
        fields.push_back(&Owner().AddChild("GameField").Add<GameField>());
        fields.back()->GenerateField(part, level.availableColors);
    }
}

// --- parts

void Referee::CheckActiveFieldPartForGoals() {
    if (partIsDone || current + 1 >= fields.size() || Active().calm.GoalsExist()) return;
    partIsDone = true;
    Active().calm.CheckWithDelay();
}

void Referee::ChangeFieldPart() {
    partIsDone = false;
    ++current;
    Active().calm.CheckWithDelay();
}

// --- goals

bool Referee::ContainsGoal(GameItem kind, ItemColor color) const {
    Goal key = GoalKey(kind, color);
    return std::ranges::any_of(
        goals, [&](const Wanted& wanted) { return wanted.goal == key && (wanted.left > 0 || kind == GameItem::Coin); });
}

std::vector<GameItem> Referee::GetCurrentGoals() const {
    std::vector<GameItem> kinds;
    for (const Wanted& wanted : goals)
        if (wanted.left > 0) kinds.push_back(wanted.goal.gameItem);
    return kinds;
}

std::vector<Goal> Referee::GetUnassembledGoals() const {
    std::vector<Goal> open;
    for (const Wanted& wanted : goals)
        if (wanted.left > 0 || wanted.goal.gameItem == GameItem::Coin) open.push_back(wanted.goal);
    return open;
}

void Referee::UpdateGoal(GameItem kind, ItemColor color, int removedCount, float) {
    if (GameOver()) return;
    auto wanted = std::ranges::find(goals, GoalKey(kind, color), &Wanted::goal);
    if (wanted == goals.end()) return;
    if (kind == GameItem::Coin)
        coins += removedCount;
    else
        wanted->left = std::max(wanted->left - removedCount, 0);
    won = !bonusLevel && std::ranges::all_of(goals, [](const Wanted& goal) { return goal.left == 0; });
}

void Referee::CountPieceDestroy(GameItem kind, ItemColor, engine::Vec2, float) {
    if (kind == GameItem::ColorChip) score += 50;
}

} // namespace game
