/*
 * Turns a count of lives into a sprite and an idle effect, and plays the pieces and sound of a
 * hit. CreateBrokenEffect reads the count that SetLives stored last, so it belongs before the new
 * count is set.
 */
#include "items/pictures/LivesComponent.h"

#include "foundation/sound/AnySound.h"
#include "items/effects/ItemBrokenEffect.h"

namespace game {

static const engine::Register<LivesComponent> known;

void LivesComponent::SetLives(int value) {
    lives = value;
    int index = value - 1;
    if (index < 0) return;
    if (index < static_cast<int>(sprites.size()) && spriteRenderer) {
        spriteRenderer->sprite = sprites[index];
        // The shadow keeps a sprite that it already has, so it must be forced to take the new one.
        if (shadowView) shadowView->ForceInitSprite();
    }
    if (!idleEffects || index >= static_cast<int>(idleEffects->ChildCount())) return;
    for (int i = 0; i < static_cast<int>(idleEffects->ChildCount()); ++i) idleEffects->Child(i).SetActive(i == index);
}

void LivesComponent::CreateBrokenEffect(float delay) {
    int index = std::max(lives - 1, 0);
    if (index < static_cast<int>(effects.size())) InitBrokenEffect(index, delay);
    if (breakSounds.empty()) return;
    // With three lives and two sounds, index 2 is held to 1, the last entry; effects have no such
    // fallback.
    const std::string& sound = breakSounds[std::min(index, static_cast<int>(breakSounds.size()) - 1)];
    if (sound != "-") PlayAnySound(sound, 3, delay);
}

void LivesComponent::InitBrokenEffect(int effectIndex, float delay) {
    // What covers several cells breaks in its middle.
    ItemBrokenEffect::Create(effects[effectIndex], shadowView ? shadowView->Owner() : Owner(), delay);
}

} // namespace game
