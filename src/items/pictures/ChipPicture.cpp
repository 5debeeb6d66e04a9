/*
 * Gives a chip the sprite of its colour and bursts it in that colour when it dies. PlayDeath
 * returns the wait before the burst plus 0.1 seconds.
 */
#include "items/pictures/ChipPicture.h"

#include "items/config/GameConfiguration.h"
#include "items/deformations/ViewDeformationController.h"
#include "items/flights/GoalFlights.h"

namespace game {

static const engine::Register<ChipPicture> known;

void ChipPicture::Init(ItemData& item) {
    ItemPicture::Init(item);
    Recolor();
}

void ChipPicture::Recolor() {
    auto* renderer = Picture()->sprite->Get<engine::SpriteRenderer>();
    renderer->sprite = GameConfiguration::GetChipSprite(Data().itemColor);
    Picture()->ForceInitSprite();
}

float ChipPicture::PlayDeath() {
    // Chips that fly to a goal, die without particles or have no colour take the plain death;
    // Burst needs a colour for its template name.
    if (Data().flyToGoal || !Data().dieWithParticles || Data().itemColor == ItemColor::None)
        return ItemPicture::PlayDeath();
    // One that an explosion takes is gone at once, others shrink first.
    float delay = Data().noDeformationDie ? 0 : Tuning().colorChipParticlesDelay;
    Deformation()->Die();
    After(delay, [this] { Burst(); });
    return delay + 0.1f;
}

void ChipPicture::Burst() {
    std::string address = burst;
    // The template must contain {0}: without it find gives npos and replace throws.
    address.replace(address.find("{0}"), 3, ColorWord(Data().itemColor));
    Views().CreateEffect(address, Owner().Position(), 2);
    Views().CreateEffect(Look().colorChipDieLightEffect, Owner().Position(), 2);
    SetFade(0);
}

} // namespace game
