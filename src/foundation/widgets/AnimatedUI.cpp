/*
 * Plays a panel in and out through one animator flag, with a timer that can call the hiding.
 */
#include "foundation/widgets/AnimatedUI.h"

#include "engine/animation/Animator.h"

namespace game {

static const engine::Register<AnimatedUI> known;

void AnimatedUI::Show() {
    // A timer left from an earlier `Show` would otherwise hide the panel too soon.
    CancelInvoke<&AnimatedUI::Hide>();
    Owner().SetActive(false);
    Owner().SetActive(true);
    Get<engine::Animator>()->SetBool("Show", true);
    if (hideDelay > 0) Invoke<&AnimatedUI::Hide>(hideDelay);
}

void AnimatedUI::Hide() {
    if (Owner().IsActive()) Get<engine::Animator>()->SetBool("Show", false);
}

bool AnimatedUI::IsShown() const { return Owner().IsActive() && Get<engine::Animator>()->Parameter("Show") > 0; }

} // namespace game
