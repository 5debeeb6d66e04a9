#pragma once

#include "board/FieldRule.h"

namespace game {

// Mixes the board when the player has no move left, or when the player asks for it with the hand booster.
class ShuffleController : public FieldRule {
public:
    explicit ShuffleController(GameField& field) : FieldRule(field) {}

    // No move is left: the player is told, then the items trade places.
    void Reshuffle();
    // At once, and the bonuses take part.
    void BonusShuffle();

    bool shuffleInProcess = false;

private:
    void Shuffle(bool bonusShuffle);
    void ShuffleEnd();
};

} // namespace game
