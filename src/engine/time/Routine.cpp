/*
 * Passes control between nested routines: awaiting one makes it the job's current, its end resumes
 * the caller, and Run continues whichever is current.
 */
#include "engine/time/Routine.h"

namespace engine {

Routine::Handle Routine::await_suspend(Handle caller) {
    RoutineJob* job = caller.promise().job;
    handle.promise().job = job;
    handle.promise().caller = caller;
    job->current = handle;
    return handle;
}

std::coroutine_handle<> Routine::Final::await_suspend(Handle ended) noexcept {
    Handle caller = ended.promise().caller;
    if (!caller) return std::noop_coroutine();
    ended.promise().job->current = caller;
    return caller;
}

bool RoutineJob::Run(const Clock& clock) {
    if (condition) {
        if (!condition()) return true;
        // Cleared before resuming, so a condition set meanwhile survives.
        condition = nullptr;
    }
    current.resume();
    if (routine.handle.done()) return false;
    due = clock.now + wait;
    return true;
}

} // namespace engine
