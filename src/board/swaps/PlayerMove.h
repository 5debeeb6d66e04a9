#pragma once

#include "board/FieldRule.h"

namespace game {

// The player's last move, until everything that it set off is over. Then the obstacles have their turn: jelly grows,
// candles light up again and snails look around. Whoever starts something that belongs to the move says how long it
// takes.
class PlayerMove : public FieldRule {
public:
    explicit PlayerMove(GameField& field) : FieldRule(field) {}

    // So long after its last effect a move is over.
    static constexpr float Rest = 0.6f;

    // A move begins. What the last one left to do is done now.
    void SpeedUpControllersTimer();
    // The move isn't played out for so many seconds more.
    void UpdateControllersTime(float delay);
    // Nobody knows how long yet: an airplane is in the air.
    void ResetControllersTime(bool stoppedByAirplane);

    bool fieldAfterPlayerMove = false;        // from the start of a move until it is played out
    bool updateTimeStoppedByAirplane = false; // the last plane to land will start the clock again

    void Update();
    void Reset();

private:
    void UpdateControllers();

    double updateControllersTime = 0; // 0 while nothing is left to do
};

} // namespace game
