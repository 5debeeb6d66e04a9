/*
 * Lets a cross be dug once after each Show: the press starts the digging on the parent screen, and
 * Dug reports its end there.
 */
#include "meta/hud/StealingCross.h"

#include "foundation/sound/SoundSheduler.h"
#include "meta/hud/OtherPlayerScreen.h"

namespace game {

static const engine::Register<StealingCross> known;

void StealingCross::Show() {
    stealed = false;
    Get<engine::Animator>()->SetTrigger("Show");
}

void StealingCross::OnClick() {
    auto* screen = Owner().GetInParents<OtherPlayerScreen>();
    // BeginDigging comes last, so a cross already used never asks the screen again. If the screen
    // refuses, the cross can still be pressed.
    if (stealed || !screen || !screen->BeginDigging()) return;
    stealed = true;
    soundsCounter = 0;
    Get<engine::Animator>()->SetTrigger("Steal");
}

void StealingCross::PlayShovelSound() { SoundSheduler::Play(soundsCounter++ == 0 ? "map_shovel_snd" : "m3_swap_snd"); }

void StealingCross::Dug() {
    if (auto* screen = Owner().GetInParents<OtherPlayerScreen>()) screen->EndDigging(Owner());
}

} // namespace game
