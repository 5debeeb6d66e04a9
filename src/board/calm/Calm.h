#pragma once

#include "board/FieldRule.h"

namespace game {

// Decides when the board has come to rest, and what the rest means: the next part of the level, the end of the moves,
// start bonuses that are due, or a board without a move, which is reshuffled up to three times.
class Calm : public FieldRule {
public:
    explicit Calm(GameField& field) : FieldRule(field) {}

    // Nothing moves and something could be played. `colorBombCheck`: a colour bomb at work doesn't count as moving.
    bool FieldIsCalm(bool colorBombCheck);
    bool NothingMoves(bool colorBombCheck) const;

    // Looks once the board has been left alone for a while; each call starts the wait anew.
    void CheckWithDelay(float delay = 0.5f);

    // A player who found a move isn't stuck, however soon after a reshuffle it came.
    void MoveMade() { shuffleCounter = 0; }

    // A goal of the level can still be served on this part.
    bool GoalsExist() const;

    void Update(float deltaTime);
    void Reset();
    void Check();

private:
    bool SomethingCanBePlayed() const;
    void CheckForMoves();

    double checkTime = 0; // 0: no check is due
    bool lastFieldStateIsCalm = false;
    int shuffleCounter = 0; // in a row, without a move
};

} // namespace game
