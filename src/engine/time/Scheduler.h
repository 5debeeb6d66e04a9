#pragma once

#include <functional>
#include <limits>
#include <vector>

#include "engine/Ref.h"
#include "engine/time/Clock.h"

namespace engine {

// Something that waits for its time: a delayed call, a routine, a tween. It ends with its owner.
struct Job : Living {
    using Function = void (*)(Living&);
    static constexpr double AtEndOfFrame = std::numeric_limits<double>::max();

    // True while there is more to do, at `due`.
    virtual bool Run(const Clock&) {
        function(*owner);
        return false;
    }
    // Ends it without a further call.
    void Stop();

    Living* owner = nullptr;
    Function function = nullptr; // the name by which a delayed call is cancelled
    double due = 0;
    uint64_t frame = 0; // made or last run in this frame, so not due again before the next
    bool endsWhenInactive = false;

private:
    friend class Scheduler;
    Job* next = nullptr; // of the same owner
    Job* previous = nullptr;
};

// Everything in the world that waits. Jobs that are due in one frame run in the order in which they were made.
class Scheduler {
public:
    explicit Scheduler(const Clock& clock) : clock(clock) {}
    ~Scheduler();

    void Invoke(Living& owner, Job::Function function, float delay);
    // Takes a job that is due after `delay`, or in the next frame.
    Job& Add(Living& owner, std::unique_ptr<Job> job, float delay);
    // Runs it at once for the first time.
    Job& Start(Living& owner, std::unique_ptr<Job> job);

    void Cancel(Living& owner, Job::Function function);
    void CancelCalls(Living& owner);
    void StopRoutines(Living& owner);
    void Drop(Living& owner);

    void RunDue();
    void RunEndOfFrame();

private:
    static constexpr double Never = std::numeric_limits<double>::infinity();

    template <class Condition> void EndWhere(Living& owner, Condition condition);
    void RunJob(size_t index);
    void Retire(size_t index);
    size_t FindDue(size_t from, size_t end) const;
    void Sweep();

    const Clock& clock;
    // In the order in which they were made. The times lie apart, because they are looked at in every frame.
    std::vector<std::unique_ptr<Job>> jobs;
    std::vector<double> dues;
    std::vector<std::unique_ptr<Job>> spareCalls; // delayed calls are made by the thousand
    size_t emptyPlaces = 0;
    bool sweepNeeded = false; // something was stopped from outside
    bool endOfFrameNeeded = false;
};

} // namespace engine
