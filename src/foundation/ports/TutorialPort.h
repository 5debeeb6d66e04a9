#pragma once

#include "engine/World.h"

namespace game {

// While a tutorial is running, only what it points at may be pressed.
struct TutorialPort : engine::Service {
    static TutorialPort& Instance() { return engine::World::Current().Get<TutorialPort>(); }

    std::function<bool()> isActive = [] { return false; };
    // Whether the object itself carries one of the tutorial's markers: the light on it, or the stronger one that lets
    // the tutorial go on.
    std::function<bool(const engine::Object&)> isHighlighted = [](const engine::Object&) { return false; };
    std::function<bool(const engine::Object&)> isContinue = [](const engine::Object&) { return false; };

    bool AllowsHighlighted(const engine::Object& object) const { return !isActive() || isHighlighted(object); }
    bool AllowsContinue(const engine::Object& object) const { return !isActive() || isContinue(object); }
    bool AllowsBelowHighlighted(const engine::Object& object) const;
};

inline bool TutorialPort::AllowsBelowHighlighted(const engine::Object& object) const {
    if (!isActive()) return true;
    for (const engine::Object* above = &object; above; above = above->Parent())
        if (isHighlighted(*above)) return true;
    return false;
}

} // namespace game
