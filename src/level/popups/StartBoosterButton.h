#pragma once

#include "engine/animation/Animator.h"
#include "foundation/buttons/ButtonComponent.h"

namespace game {

// A start bonus on the popup before a level: a press takes it along or leaves it here. One that is free for a while is
// always taken along, one that has run out can be bought.
class StartBoosterButton : public ButtonComponent {
public:
    void OnClick() override;

    void SetSelected(bool value);
    // Free at the moment: it glows, and there is nothing to tick.
    void SetEndless(bool value);

    int Index() const { return index; }
    bool IsSelected() const { return selected; }

    template <class V> static void Fields(V& v) {
        v("index", &StartBoosterButton::index);
        v("checkmark", &StartBoosterButton::checkmark);
        v("lockAnimator", &StartBoosterButton::lockAnimator);
    }

private:
    void SetGlow(bool on) { Owner().GetOrAdd<engine::Animator>().SetBool("Glow", on); }

    int index = 0; // a line, a bomb, a colour bomb
    engine::Ref<engine::Object> checkmark;
    engine::Ref<engine::Animator> lockAnimator;
    bool selected = false;
    bool endless = false;
};

} // namespace game
