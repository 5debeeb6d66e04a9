#pragma once

#include <memory>
#include <vector>

#include "engine/Component.h"
#include "meta/flow/IState.h"

namespace game {

// Shows the steps of a chain one after the other. More may be added while it runs.
class MetaStateMachine : public engine::Component {
public:
    // Whether steps are waiting. While only the last one still runs, the player may already go on.
    bool IsRunning() const { return !states.empty(); }
    // Nothing is shown and nothing waits.
    bool IsIdle() const { return states.empty() && !currentState; }

    // The player looks at the map itself, and not at a window above it.
    static bool MapIsSeen();

    // One of a class that already waits is not added again.
    void AddState(std::unique_ptr<IState> state);
    void ActivateMachine();
    void RunState();
    void CompleteChain();

    void Update();

    template <class V> static void Fields(V& v) { v("longestState", &MetaStateMachine::longestState); }

private:
    void Leave();

    // Whatever a step waits for may never come. The map must not stay locked for that.
    float longestState = 12;
    std::unique_ptr<IState> currentState;
    std::vector<std::unique_ptr<IState>> states;
    std::vector<std::unique_ptr<IState>> left; // their own functions may still be running
    float stateTime = 0;
};

} // namespace game
