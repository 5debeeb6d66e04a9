#pragma once

#include "engine/ui/Canvas.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/widgets/MouseDownHandler.h"

namespace game {

// Lights an element of the interface for as long as a step of a tutorial lasts: it is lifted above the dark, and may be
// pressed.
class TutorialHighlightedUI : public engine::Component {
public:
    virtual void Begin() { Lift(); }
    // Leaves the element as it was.
    virtual void End() { Lower(); }

    // Into the light, and back to its place while something else lies above the tutorial.
    void Lift();
    void Lower();

protected:
    virtual int Order() const;

private:
    engine::Ref<engine::Canvas> canvas; // while it is lifted
    bool canvasCreated = false;
    bool lastOverride = false;
    engine::Sorting lastSorting;
};

// The element with which the tutorial goes on. It answers only after a moment, so that a hasty tap doesn't skip what
// the player has not yet seen.
class TutorialContinueUI : public TutorialHighlightedUI {
public:
    float interactionDelay = 0;

    void Begin() override;
    void End() override;
    void Update();

protected:
    int Order() const override;

private:
    void Lock();
    void Unlock();
    void Continue();

    engine::Ref<engine::Button> button;
    engine::Ref<MouseDownHandler> mouseDownHandler;
    engine::Color restingTint;
    bool locked = false;
};

} // namespace game
