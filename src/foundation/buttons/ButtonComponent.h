#pragma once

#include "engine/World.h"
#include "engine/ui/widgets/Button.h"

namespace game {

// Base of every button that does something in code: a class says what in `OnClick`.
class ButtonComponent : public engine::Component {
public:
    // Clicks it from the keyboard; for the tools of developers and level designers.
    virtual engine::Key HotKey() const { return {}; }
    virtual void OnClick() {}

    void Start();
    void Update();

protected:
    engine::Button& Button() const { return Owner().GetOrAdd<engine::Button>(); }
};

} // namespace game
