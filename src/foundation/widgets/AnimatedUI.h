#pragma once

#include "engine/World.h"

namespace game {

// A hint or panel that comes and goes with the flag "Show" of its animator. The animation that hides it ends with
// `AnimatedUI.OnHide`, or switches the object off itself.
class AnimatedUI : public engine::Component {
public:
    // Whatever it is doing, it comes anew.
    void Show();
    void Hide();
    void OnHide() { Owner().SetActive(false); }
    // No longer once it begins to leave.
    bool IsShown() const;

    template <class V> static void Fields(V& v) { v("hideDelay", &AnimatedUI::hideDelay); }
    template <class V> static void Operations(V& v) {
        v("Show", &AnimatedUI::Show);
        v("Hide", &AnimatedUI::Hide);
        v("OnHide", &AnimatedUI::OnHide);
    }

private:
    float hideDelay = 0; // it leaves by itself after this time; 0: never
};

} // namespace game
