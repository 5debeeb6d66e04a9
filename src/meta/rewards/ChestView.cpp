/*
 * Holds the opening animation at time scale 0 while a waiting animation may loop on the track
 * above, and lets it run on Open, with the idle loop queued behind it.
 */
#include "meta/rewards/ChestView.h"

#include "engine/animation/Animator.h"

namespace game {

static const engine::Register<ChestView> known;

static constexpr int Waiting = 1; // the track above the lid's

void ChestView::OnEnable() {
    auto& entry = chest->Set(openAnimationName);
    entry.timeScale = 0;
    opening = entry;
    chest->Add(idleAnimationName, chest->Loop);
    if (!waitAnimationName.empty()) chest->Set(waitAnimationName, chest->Loop, Waiting);
}

void ChestView::Open() {
    if (opening) opening->timeScale = 1;
    chest->Clear(Waiting);
    // Clears away what the waiting animation left in the pose.
    chest->ResetPose();
}

void ChestView::Hide() {
    if (auto* animator = Get<engine::Animator>()) animator->SetTrigger("Hide");
}

} // namespace game
