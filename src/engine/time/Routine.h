#pragma once

#include <coroutine>
#include <functional>
#include <utility>

#include "engine/time/Scheduler.h"

namespace engine {

class RoutineJob;

// Work that goes on over many frames, written as one function:
//
//     Routine StartBonuses::Place() {
//         Create(bonus, cell);
//         co_await Seconds(0.3f);
//         co_await ShowCharacter(); // another routine
//     }
//
// `Run(Place())` runs it at once up to its first wait. It ends with its component, and when its object is switched off.
// Parameters are copied into the routine; references must outlive it.
class [[nodiscard]] Routine {
public:
    struct promise_type {
        RoutineJob* job = nullptr;
        std::coroutine_handle<promise_type> caller;

        Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        auto final_suspend() noexcept { return Final{}; }
        void return_void() {}
        void unhandled_exception() { throw; }
    };
    using Handle = std::coroutine_handle<promise_type>;

    explicit Routine(Handle handle) : handle(handle) {}
    Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, nullptr)) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine() {
        if (handle) handle.destroy();
    }

    // Waiting for another routine: it takes this one's place until it is done.
    bool await_ready() const { return !handle || handle.done(); }
    Handle await_suspend(Handle caller);
    void await_resume() const {}

private:
    friend class RoutineJob;
    struct Final {
        bool await_ready() noexcept { return false; }
        std::coroutine_handle<> await_suspend(Handle ended) noexcept;
        void await_resume() noexcept {}
    };

    Handle handle;
};

class RoutineJob : public Job {
public:
    explicit RoutineJob(Routine routine) : routine(std::move(routine)) {
        endsWhenInactive = true;
        current = this->routine.handle;
        current.promise().job = this;
    }

    bool Run(const Clock& clock) override;

private:
    friend class Routine;
    friend struct Wait;

    Routine routine;
    Routine::Handle current; // the innermost one
    std::function<bool()> condition;
    double wait = 0; // from now, or AtEndOfFrame
};

struct Wait {
    double seconds = 0;
    std::function<bool()> condition;

    bool await_ready() const { return false; }
    void await_suspend(Routine::Handle handle) {
        RoutineJob& job = *handle.promise().job;
        job.wait = seconds;
        job.condition = std::move(condition);
    }
    void await_resume() const {}
};

// At least until the next frame, also for 0 and less.
inline Wait Seconds(float seconds) { return {seconds > 0 ? seconds : 0, {}}; }
inline Wait NextFrame() { return {}; }
// After everything in this frame has moved and been drawn.
inline Wait EndOfFrame() { return {Job::AtEndOfFrame, {}}; }
// Asked once a frame, first in the next one.
//
// GCC 12 destroys what a lambda written behind `co_await` holds twice. In a condition capture by reference: the
// routine's own variables last as long as it does. Give any other lambda or plain record with texts or pointers in it a
// name before you pass it on.
template <class Condition> Wait Until(Condition&& condition) {
    static_assert(std::is_lvalue_reference_v<Condition> || std::is_trivially_destructible_v<Condition>,
                  "capture by reference");
    return {0, std::forward<Condition>(condition)};
}

} // namespace engine
