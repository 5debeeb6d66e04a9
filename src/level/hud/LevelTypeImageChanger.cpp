/*
 * Copies the chosen sprite, colour or style into each listed target, then shows one of the two
 * optional objects and hides the other.
 */
#include "level/hud/LevelTypeImageChanger.h"

namespace game {

static const engine::Register<LevelTypeImageChanger> known;

void LevelTypeImageChanger::ChangeImages(bool hard) {
    for (const auto& each : images) each.shown->sprite = each.For(hard);
    for (const auto& each : texts) each.shown->color = each.For(hard);
    for (const auto& each : styles) each.shown->style = each.For(hard);
    if (defaultOnly) defaultOnly->SetActive(!hard);
    if (hardOnly) hardOnly->SetActive(hard);
}

} // namespace game
