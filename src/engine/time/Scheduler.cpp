#include "engine/time/Scheduler.h"

#include <algorithm>
#include <typeinfo>
#include <utility>

namespace engine {

void Job::Stop() {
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
    for (Entry& entry : entries) entry.job->Stop();
}

Job& Scheduler::Add(Living& owner, std::unique_ptr<Job> made, float delay) {
    Job& job = *made;
    job.owner = &owner;
    job.due = clock.now + std::max(delay, 0.f);
    job.frame = clock.frame;
    job.next = owner.firstJob;
    if (job.next) job.next->previous = &job;
    owner.firstJob = &job;
    entries.push_back({job.due, std::move(made)});
    return job;
}

Job& Scheduler::Start(Living& owner, std::unique_ptr<Job> made) {
    size_t index = entries.size();
    Job& job = Add(owner, std::move(made), 0);
    RunEntry(index);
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

void Scheduler::RunEntry(size_t index) {
    Job& job = *entries[index].job;
    job.frame = clock.frame;
    if (!job.Run(clock)) job.Stop();
    entries[index].due = job.due;
    endOfFrameNeeded |= job.due == Job::AtEndOfFrame;
}

// Takes an ended job away; its place stays empty until many are.
void Scheduler::Retire(Entry& entry) {
    if (typeid(*entry.job) == typeid(Job)) spareCalls.push_back(std::move(entry.job));
    entry = {Never, nullptr};
    ++emptyPlaces;
}

void Scheduler::RunDue() {
    bool stopped = std::exchange(sweepNeeded, false);
    // What is made while these run waits for the next frame.
    for (size_t i = 0, count = entries.size(); i < count; ++i) {
        if (entries[i].due > clock.now) continue;
        Job& job = *entries[i].job;
        if (job.IsAlive() && job.frame != clock.frame) RunEntry(i);
        if (!job.IsAlive()) Retire(entries[i]);
    }
    if (stopped || sweepNeeded || emptyPlaces > 32 + entries.size() / 4) Sweep();
}

void Scheduler::RunEndOfFrame() {
    if (!std::exchange(endOfFrameNeeded, false)) return;
    std::vector<size_t> waiting;
    for (size_t i = 0; i < entries.size(); ++i)
        if (entries[i].job && entries[i].due == Job::AtEndOfFrame) waiting.push_back(i);
    for (size_t index : waiting)
        if (entries[index].job->IsAlive()) RunEntry(index);
    Sweep();
}

void Scheduler::Sweep() {
    sweepNeeded = false;
    for (Entry& entry : entries)
        if (entry.job && !entry.job->IsAlive()) Retire(entry);
    std::erase_if(entries, [](const Entry& entry) { return !entry.job; });
    emptyPlaces = 0;
}

} // namespace engine
