#pragma once

#include "engine/animation/Animator.h"
#include "foundation/buttons/ButtonComponent.h"

namespace game {

// A place in another player's garden that is marked by a cross. Whoever presses it digs there.
class StealingCross : public ButtonComponent {
public:
    void Show();
    void Hide() { Get<engine::Animator>()->SetTrigger("Hide"); }
    void OnClick() override;

    template <class V> static void Operations(V& v) {
        v("PlayShovelSound", &StealingCross::PlayShovelSound);
        v("Dug", &StealingCross::Dug);
    }

private:
    // The first stroke goes into the grass, the others into soft earth.
    void PlayShovelSound();
    void Dug();

    bool stealed = false;
    unsigned soundsCounter = 0;
};

} // namespace game
