/*
 * Turns clock time into steps up to 1, with the current round's beginning in `start` and the next
 * moment to run in `due`.
 */
#include "engine/time/Tween.h"

namespace engine {

bool Tween::Run(const Clock& clock) {
    if (start < 0) start = due + std::max(delay, 0.f); // `due` still is the moment it was made
    if (clock.now < start) {
        due = start;
        return true;
    }
    if (!begun) {
        begun = true;
        if (first) first();
        if (!IsAlive()) return false;
    }
    double passed = clock.now - start;
    due = clock.now;
    if (duration > 0 && passed < duration) {
        if (step) step(Shape(static_cast<float>(passed / duration)));
        return true;
    }
    if (step) step(Shape(1));
    if (!IsAlive()) return false;
    if (times == 0 || --times > 0) {
        // Counted from the planned end, so rounds don't drift: after 2.0 with 0.3 seconds comes
        // 2.3, even if this frame is at 2.31.
        start = duration > 0 ? start + duration : clock.now;
        return true;
    }
    if (then) then();
    return false;
}

} // namespace engine
