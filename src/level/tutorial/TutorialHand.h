#pragma once

#include "engine/animation/Animator.h"
#include "foundation/widgets/AnimatedUI.h"
#include "level/tutorial/Tutorial.h"

namespace game {

// Points at something and shows what to do there. The place is asked for every frame, so it stays right when the window
// changes or what it points at moves.
class TutorialHand : public engine::Component {
public:
    using Place = std::function<engine::Vec2()>; // in the world

    struct Gesture {
        TutorialPointerMode mode = TutorialPointerMode::Pointer;
        float rotation = 0;
        bool mirror = false;
    };

    void Show(Place place, const Gesture& gesture, float delay);
    void Hide();
    void OnEnable() { ShowMode(); }
    void Update();

    template <class V> static void Fields(V& v) { v("handContainer", &TutorialHand::handContainer); }

private:
    void ShowMode() { handContainer->SetInt("Mode", static_cast<int>(mode)); }
    void Appear();

    engine::Ref<engine::Animator> handContainer; // plays the gestures
    TutorialPointerMode mode = TutorialPointerMode::Pointer;
    Place place;
};

} // namespace game
