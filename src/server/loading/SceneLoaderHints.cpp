/*
 * Shows a random hint for a moment and moves through the panel states by timers. The curtain waits
 * on those states, so every path through showing and hiding has to end in the matching complete
 * call.
 */
#include "server/loading/SceneLoaderHints.h"

#include "engine/World.h"
#include "engine/animation/Animator.h"

namespace game {

static const engine::Register<SceneLoaderHints> known;

void SceneLoaderHints::Show() {
    constexpr float ReadingTime = 1;
    SetShowInProcess();
    CancelInvokes(); // the last hint may still be leaving
    // Set before the check for an empty list, so a panel without hints still becomes `Showed` and
    // the curtain doesn't wait forever.
    Invoke<&SceneLoaderHints::SetShowComplete>(ReadingTime);
    for (auto& hint : hints) hint->SetActive(false);
    if (hints.empty()) return;
    activeHint = GetWorld().random.Pick(hints);
    activeHint->SetActive(true);
    activeHint->Get<engine::Animator>()->SetBool("Show", true);
}

void SceneLoaderHints::Hide() {
    SetHideInProcess();
    if (activeHint) activeHint->Get<engine::Animator>()->SetBool("Show", false);
    // The panel counts as hidden at 0.1 seconds, which lets the curtain open, while the hint's
    // object stays on until 0.25 for its animation.
    Invoke<&SceneLoaderHints::SetHideComplete>(0.1f);
    Invoke<&SceneLoaderHints::DisableHint>(0.25f);
}

void SceneLoaderHints::DisableHint() {
    if (activeHint) activeHint->SetActive(false);
}

} // namespace game
