#pragma once

#include <vector>

#include "board/model/GameItem.h"

namespace game {

// So many pieces of one kind to collect; 0 means all that lie on the board at the start.
struct LevelGoal {
    GameItem gameItem = GameItem::EmptyCell;
    ItemColor color = ItemColor::Blue;
    int count = 0;

    bool operator==(const LevelGoal&) const = default;

    template <class Visitor> static void Fields(Visitor& v) {
        v("gameItem", &LevelGoal::gameItem).AsElement();
        v("color", &LevelGoal::color).AsElement();
        v("count", &LevelGoal::count).AsElement();
    }
};

// What a level asks for, and in how many moves.
struct LevelGoals {
    int movesCount = 50;
    bool hard = false;
    std::vector<LevelGoal> goals;

    bool operator==(const LevelGoals&) const = default;

    const LevelGoal* GetLevelGoal(int index) const { return Has(index) ? &goals[index] : nullptr; }
    // Replaces the goal at `index`, or adds one at the end where there is none.
    void AddGoal(int index, const LevelGoal& goal) {
        if (Has(index)) {
            goals[index] = goal;
        } else {
            goals.push_back(goal);
        }
    }
    void RemoveGoal(int index) {
        if (Has(index)) goals.erase(goals.begin() + index);
    }
    // A level of coins is played for as many as the moves allow.
    bool IsBonusLevel() const {
        for (const LevelGoal& goal : goals)
            if (goal.gameItem == GameItem::Coin) return true;
        return false;
    }

    template <class Visitor> static void Fields(Visitor& v) {
        v("movesCount", &LevelGoals::movesCount).AsElement();
        v("hard", &LevelGoals::hard).AsElement();
        v("goals", &LevelGoals::goals).Xml("Goal");
    }

private:
    bool Has(int index) const { return index >= 0 && index < static_cast<int>(goals.size()); }
};

} // namespace game
