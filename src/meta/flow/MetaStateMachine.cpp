/*
 * Runs a queue of steps one at a time. AddState appends a step, ActivateMachine starts the first
 * if none runs, and the running step moves the chain on through the callbacks that RunState gave
 * it. A step that is done is parked in left until the next Update, since it is often still
 * executing when it reports.
 */
#include "meta/flow/MetaStateMachine.h"

#include <algorithm>

#include "engine/World.h"
#include "engine/platform/Log.h"
#include "foundation/screens/Screens.h"

namespace game {

static const engine::Register<MetaStateMachine> known;

void MetaStateMachine::AddState(std::unique_ptr<IState> state) {
    if (std::ranges::any_of(states, [&](const auto& other) { return other->Name() == state->Name(); }))
        return engine::LogWarning("State Meta.MetaStateMachine.", state->Name(), " already exists. Overwriting.");
    states.push_back(std::move(state));
}

void MetaStateMachine::ActivateMachine() {
    if (!currentState) RunState();
}

void MetaStateMachine::Leave() {
    stateTime = 0;
    if (currentState) left.push_back(std::move(currentState));
}

void MetaStateMachine::RunState() {
    Leave();
    if (states.empty()) return;
    // The step leaves the queue before it is entered, so states holds only those that wait, even
    // if Enter comes back into RunState at once.
    currentState = std::move(states.front());
    states.erase(states.begin());
    IState& entered = *currentState;
    // A late call of a step that has been left must not end the one that runs now.
    auto whileItRuns = [this, &entered](void (MetaStateMachine::*go)()) {
        return [this, &entered, go] {
            if (currentState.get() == &entered) (this->*go)();
        };
    };
    // Both callbacks must be set before Enter, because many steps complete inside it.
    entered.stateComplete = whileItRuns(&MetaStateMachine::RunState);
    entered.completeChain = whileItRuns(&MetaStateMachine::CompleteChain);
    entered.Enter();
}

void MetaStateMachine::CompleteChain() {
    Leave();
    for (auto& state : states) left.push_back(std::move(state));
    states.clear();
}

bool MetaStateMachine::MapIsSeen() {
    const Screens& screens = Screens::Instance();
    return screens.CurrentScreen() == ScreenType::MainMeta && screens.ActivePopupsCount() == 0;
}

void MetaStateMachine::Update() {
    left.clear();
    if (!currentState) return;
    // A window that the player reads keeps the time from running.
    if (MapIsSeen()) stateTime += GetWorld().clock.delta;
    if (stateTime < longestState) return;
    engine::LogWarning(currentState->Name(), " waited too long");
    RunState();
}

} // namespace game
