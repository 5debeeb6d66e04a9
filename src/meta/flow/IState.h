#pragma once

#include <functional>
#include <string>

#include "engine/Ref.h"

namespace game {

// One step of what the map shows the player who comes back to it: a reward that flies, a new land, an event that wants
// to be joined. It does its work in `Enter` and then, now or later, calls one of its two ways out.
class IState : public engine::Living {
public:
    virtual std::string Name() const = 0;
    virtual void Enter() = 0;

    std::function<void()> stateComplete; // the next step, please
    std::function<void()> completeChain; // and nothing that was to follow
};

} // namespace game
