#pragma once

#include <vector>

#include "board/progress/GoalRules.h"
#include "board/progress/ScoreCounter.h"

namespace game {

// How far one goal is. It counts twice: `currentCountLeft` changes when the board gives a piece up, `animatedCountLeft`
// when the piece has flown to its counter; the player sees the second. Coins are counted up and never enough.
struct GoalProgress {
    Goal goal;
    GoalPicture picture; // as which it is shown
    int wanted = 0;      // at the start
    int currentCountLeft = 0;
    int animatedCountLeft = 0;

    bool IsCoins() const { return goal.gameItem == GameItem::Coin; }
    bool IsWanted() const { return IsCoins() || currentCountLeft > 0; }
    bool IsSeenWanted() const { return IsCoins() || animatedCountLeft > 0; }
    int Collected() const { return IsCoins() ? currentCountLeft : wanted - currentCountLeft; }
};

// How a level stands: what is still to be collected, the moves, the score, and how it ended. This is the one record of
// it, with or without screens: the board reports to it, the panel shows it, and whoever helps the player changes it.
//
// Collected pieces need time to fly to their counters, so its owner calls `Update` in each frame. Then nothing depends
// on who is looking: a level is also decided behind another screen.
class LevelProgress {
public:
    enum class Outcome { Open, Won, Lost };
    static constexpr int Endless = 1'000'000; // moves of a board that belongs to no level

    void Begin(const GameFieldSaveData& level);
    void Update(float seconds);

    // --- goals
    const std::vector<GoalProgress>& Goals() const { return goals; }
    void AddGoal(const Goal& goal, int count) { AddGoal(goal, {goal.gameItem}, count); }
    void AddGoal(const Goal& goal, GoalPicture picture, int count);
    // The board gave up pieces that arrive after `delay`. A negative count: that many more lie on the board now.
    void UpdateGoal(GameItem gameItem, ItemColor itemColor, int removedCount, float delay);
    // None for what the level doesn't count. It files some kinds together, such as lines of both directions.
    const GoalProgress* Find(GameItem gameItem, ItemColor itemColor) const;
    // Whether such a piece is still wanted.
    bool ContainsGoal(GameItem gameItem, ItemColor itemColor) const;
    std::vector<GameItem> GetCurrentGoals() const;
    std::vector<Goal> GetUnassembledGoals() const;

    bool CurrentGoalsComplete() const;
    bool VisualGoalsComplete() const; // and every piece has arrived
    bool AllGoalsAnimated() const;    // no counter lags behind
    bool GoalFlying() const { return !flights.empty(); }

    // --- coins; a level of coins is played until the moves are out
    bool BonusLevel() const { return bonusLevel; }
    int CoinsCount() const;
    void SetCoinsCount(int amount);

    // --- moves
    int MovesLeft() const { return movesLeft; }
    int MovesDone() const { return movesDone; }
    bool MovesOut() const { return movesLeft <= 0; }
    void SetMovesLeft(int moves);
    void IncreaseMovesCount(int moves) { SetMovesLeft(movesLeft + moves); }
    void DecreaseMovesCount();

    // --- score
    ScoreCounter score;

    // --- the end; false when the level had ended before
    Outcome GetOutcome() const { return outcome; }
    bool GameOver() const { return outcome != Outcome::Open; }
    bool Win() { return End(Outcome::Won); }
    bool Lose() { return End(Outcome::Lost); } // also by leaving
    // A lost level goes on with more moves.
    void Continue(int moves);
    // The moves that are left turn into bonuses, and coins are counted instead of goals.
    void BeginFinalBlast();
    bool IsFinalBlast() const { return finalBlast; }

    // --- for who shows it. Goals are named by their place in the list.
    engine::Signal<size_t, int, float> goalCollected; // so many, which arrive after so many seconds
    engine::Signal<size_t, int> goalLanded;
    engine::Signal<> movesChanged;

private:
    struct Flight {
        size_t goal;
        int count;
        float secondsLeft;
    };
    size_t IndexOf(GameItem gameItem, ItemColor itemColor) const;
    void Land(size_t index, int count);
    bool End(Outcome with);

    std::vector<GoalProgress> goals;
    std::vector<Flight> flights;
    int movesLeft = Endless;
    int movesDone = 0;
    bool bonusLevel = false;
    bool finalBlast = false;
    Outcome outcome = Outcome::Open;
};

} // namespace game
