#pragma once

#include "engine/World.h"

namespace game {

// The places that have a tutorial for players who come there at the right level.
ENUM(TutorialType, Meta, Game, Attack, Stealing, PlayScreen, ManualActivation)

// While a tutorial is running, only what it points at may be pressed.
struct TutorialPort : engine::Service {
    static TutorialPort& Instance() { return engine::World::Current().Get<TutorialPort>(); }

    // Starts the one that waits for this place, if there is any.
    std::function<void(TutorialType)> showTutorial = [](TutorialType) {};
    // Its place is left, whatever the player has seen of it.
    std::function<void()> cancelTutorial = [] {};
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
