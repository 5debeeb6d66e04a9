/*
 * Holds a deadline that the effects of a move push back; when Update finds it passed, the
 * obstacles get their turn. A new move brings that turn forward through SpeedUpControllersTimer.
 */
#include "board/swaps/PlayerMove.h"

#include <utility>

#include "board/GameField.h"

namespace game {

void PlayerMove::Reset() {
    updateControllersTime = 0;
    fieldAfterPlayerMove = updateTimeStoppedByAirplane = false;
}

void PlayerMove::UpdateControllersTime(float delay) {
    // The deadline only moves later: if it is 10.8, a call at 10.1 with a delay of 0.6 would give
    // 10.7 and changes nothing.
    updateControllersTime = std::max(updateControllersTime, field.GetWorld().clock.now + delay);
}

void PlayerMove::ResetControllersTime(bool stoppedByAirplane) {
    updateTimeStoppedByAirplane = stoppedByAirplane;
    updateControllersTime = 0;
}

void PlayerMove::SpeedUpControllersTimer() {
    if (updateControllersTime > 0 || updateTimeStoppedByAirplane) {
        ResetControllersTime(false);
        UpdateControllers();
    }
    // Set last, because UpdateControllers clears the flag on behalf of the move before.
    fieldAfterPlayerMove = true;
}

void PlayerMove::Update() {
    if (updateControllersTime <= 0 || field.GetWorld().clock.now < updateControllersTime) return;
    if (field.colorBombs.ColorBombActivated())
        return UpdateControllersTime(std::max(field.colorBombs.ColorBombDestroyTimer(), 0.f) + Rest);
    ResetControllersTime(false);
    UpdateControllers();
}

void PlayerMove::UpdateControllers() {
    if (!Level().FieldAppearanceComplete()) return;
    if (std::exchange(fieldAfterPlayerMove, false)) {
        field.growth.UpdateJelly();
        field.growth.UpdateBushes();
        field.snails.CheckAllSnailsForOpenCloseState(0.3f);
    }
    updateTimeStoppedByAirplane = false;
}

} // namespace game
