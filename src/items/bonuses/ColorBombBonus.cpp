/*
 * Adds light, sound and growth to a bonus while it works. Activation and merging both go through
 * Charge, but only activation starts the looping sound and sets `works`. That flag then lets
 * Update end the show early, or PlayDeath close it with a sound of its own.
 */
#include "items/bonuses/ColorBombBonus.h"

#include "foundation/sound/SoundSheduler.h"
#include "items/bonuses/AirplaneLoopSoundController.h"
#include "items/config/GameConfiguration.h"

namespace game {

using engine::SkeletonAnimation;

static const engine::Register<ColorBombBonus> known;

static constexpr float LargestSize = 1.4f;

void ColorBombBonus::Charge(float fromSize) {
    constexpr float Time = 0.5f;
    // Comes first, since a Formed still pending would reset the layer and start an idle animation
    // over the charge.
    StopForming();
    SetSpritesLayer({engine::SortingLayer::Effects, 11});
    Animate(Time, [this, fromSize](float t) {
        // The size ends at 1.4 either way: an activated bomb grows from its normal 1, a merged one
        // from nothing.
        SetSize(engine::Lerp(fromSize, LargestSize, t));
    }).By(engine::Ease::QuadInOut);
    if (charge) charge->SetActive(true);
}

void ColorBombBonus::SetActivateAnimation() {
    Charge(1);
    Figure().Set("Rotate_and_scale", SkeletonAnimation::Loop);
    SoundSheduler::Play("r_m3_booster_rainbowBall_spin_start_snd");
    // The exchange starts the loop only on the first activation; a repeated one finds `works`
    // already set.
    if (auto* loop = Get<AirplaneLoopSoundController>(); loop && !std::exchange(works, true)) loop->Play();
}

void ColorBombBonus::SetMergeAnimation() {
    Charge(0);
    Figure().Set("Two_balss_rotate", SkeletonAnimation::Once);
}

void ColorBombBonus::Update() {
    // The base class has an update of its own, which this one hides and so must call.
    ItemPicture::Update();
    // A board that fades out takes light and sound along.
    if (!HasData() || Field().Level().FieldAppearanceComplete() || !works) return;
    // Cleared so that this runs once and a later PlayDeath leaves out the end sound.
    works = false;
    if (charge) charge->SetActive(false);
    if (auto* loop = Get<AirplaneLoopSoundController>()) loop->Stop();
}

float ColorBombBonus::PlayDeath() {
    if (auto* loop = Get<AirplaneLoopSoundController>()) loop->Stop();
    if (charge) charge->SetActive(false);
    // Asked before the base class takes over, and true only if an activation was not ended by
    // Update.
    if (works) SoundSheduler::Play("r_m3_booster_rainbowBall_spin_end_snd");
    return BonusPicture::PlayDeath();
}

} // namespace game
