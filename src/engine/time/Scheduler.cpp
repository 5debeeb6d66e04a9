/*
 * Runs jobs when their time comes and ends them on request. `jobs` holds the jobs and `dues`,
 * index for index, their times, so the search for due jobs reads plain numbers only. Stopping a
 * job just ends it and unlinks it from its owner's list; it keeps its place until Retire or Sweep,
 * so indexes stay valid while running jobs make or stop others.
 */
#include "engine/time/Scheduler.h"

#include <algorithm>
#include <typeinfo>
#include <utility>

namespace engine {

void Job::Stop() {
    // A second pass would find `previous` null and empty the owner's list, losing its other jobs.
    if (!IsAlive()) return;
    EndLife();
    if (previous)
        previous->next = next;
    else if (owner)
        owner->firstJob = next;
    if (next) next->previous = previous;
    next = previous = nullptr;
}

Scheduler::~Scheduler() {
    for (auto& job : jobs)
        if (job) job->Stop();
}

Job& Scheduler::Add(Living& owner, std::unique_ptr<Job> made, float delay) {
    Job& job = *made;
    job.owner = &owner;
    job.due = clock.now + std::max(delay, 0.f);
    job.frame = clock.frame;
    job.next = owner.firstJob;
    if (job.next) job.next->previous = &job;
    owner.firstJob = &job;
    dues.push_back(job.due);
    jobs.push_back(std::move(made));
    return job;
}

Job& Scheduler::Start(Living& owner, std::unique_ptr<Job> made) {
    size_t index = jobs.size();
    // The run may add jobs and make `jobs` grow; index and reference still hold, since the vector
    // only moves pointers.
    Job& job = Add(owner, std::move(made), 0);
    RunJob(index);
    sweepNeeded |= !job.IsAlive(); // not taken away yet: the caller is given it
    return job;
}

void Scheduler::Invoke(Living& owner, Job::Function function, float delay) {
    std::unique_ptr<Job> call;
    if (spareCalls.empty()) {
        call = std::make_unique<Job>();
    } else {
        call = std::move(spareCalls.back());
        spareCalls.pop_back();
        call->Revive();
    }
    call->function = function;
    Add(owner, std::move(call), delay);
}

template <class Condition> void Scheduler::EndWhere(Living& owner, Condition condition) {
    for (Job* job = owner.firstJob; job;) {
        // Read first, because Stop clears the links.
        Job* next = job->next;
        if (condition(*job)) {
            job->Stop();
            sweepNeeded = true;
        }
        job = next;
    }
}

void Scheduler::Cancel(Living& owner, Job::Function function) {
    EndWhere(owner, [&](const Job& job) { return job.function == function; });
}

void Scheduler::CancelCalls(Living& owner) {
    EndWhere(owner, [](const Job& job) { return job.function != nullptr; });
}

void Scheduler::StopRoutines(Living& owner) {
    EndWhere(owner, [](const Job& job) { return job.endsWhenInactive; });
}

void Scheduler::Drop(Living& owner) {
    EndWhere(owner, [](const Job&) { return true; });
}

void Scheduler::RunJob(size_t index) {
    Job& job = *jobs[index];
    job.frame = clock.frame;
    if (!job.Run(clock)) job.Stop();
    // Run may have changed `due`, and FindDue sees only this copy.
    dues[index] = job.due;
    endOfFrameNeeded |= job.due == Job::AtEndOfFrame;
}

// Takes an ended job away; its place stays empty until many are.
void Scheduler::Retire(size_t index) {
    // Exactly Job: a subclass kept here would come back from Invoke with its own Run.
    if (typeid(*jobs[index]) == typeid(Job)) spareCalls.push_back(std::move(jobs[index]));
    jobs[index] = nullptr;
    // Infinity lies above AtEndOfFrame too, so neither RunDue nor RunEndOfFrame picks an empty
    // place.
    dues[index] = Never;
    ++emptyPlaces;
}

// Compared in pairs, so that the processor needn't wait for one comparison to begin the next.
static double EarliestOfEight(const double* due) {
    double a = std::min(due[0], due[1]), b = std::min(due[2], due[3]);
    double c = std::min(due[4], due[5]), d = std::min(due[6], due[7]);
    return std::min(std::min(a, b), std::min(c, d));
}

// Most jobs sleep, so they are passed over eight at a time.
size_t Scheduler::FindDue(size_t from, size_t end) const {
    while (from + 8 <= end && EarliestOfEight(&dues[from]) > clock.now) from += 8;
    while (from < end && dues[from] > clock.now) ++from;
    // With 20 places and only number 13 due, the first loop stops at 8 and the second walks on to
    // 13. `end` means that nothing is due.
    return from;
}

void Scheduler::RunDue() {
    bool stopped = std::exchange(sweepNeeded, false);
    // What is made while these run waits for the next frame.
    size_t count = jobs.size();
    for (size_t i = FindDue(0, count), next; i < count; i = next) {
        next = FindDue(i + 1, count);
        if (next < count) __builtin_prefetch(jobs[next].get()); // they lie anywhere in memory
        Job& job = *jobs[i];
        if (job.IsAlive() && job.frame != clock.frame) RunJob(i);
        if (!job.IsAlive()) Retire(i);
    }
    // Closing gaps moves both arrays, so it waits for a stop or for many gaps: with 400 places,
    // for more than 132.
    if (stopped || sweepNeeded || emptyPlaces > 32 + count / 4) Sweep();
}

void Scheduler::RunEndOfFrame() {
    if (!std::exchange(endOfFrameNeeded, false)) return;
    // Collected beforehand, so a job that asks for the end of the frame again waits for the next
    // one.
    std::vector<size_t> waiting;
    for (size_t i = 0; i < jobs.size(); ++i)
        if (dues[i] == Job::AtEndOfFrame) waiting.push_back(i);
    for (size_t index : waiting)
        if (jobs[index]->IsAlive()) RunJob(index);
    Sweep();
}

void Scheduler::Sweep() {
    sweepNeeded = false;
    for (size_t i = 0; i < jobs.size(); ++i)
        if (jobs[i] && !jobs[i]->IsAlive()) Retire(i);
    // Retire marks a place in both arrays, so both erasures take the same indexes; a live job must
    // not be due at infinity.
    std::erase_if(jobs, [](const auto& job) { return !job; });
    std::erase(dues, Never);
    emptyPlaces = 0;
}

} // namespace engine
