#include "level/hud/LevelTypeImageChanger.h"

namespace game {

static const engine::Register<LevelTypeImageChanger> known;

void LevelTypeImageChanger::ChangeImages(bool hard) {
    for (const TwoSprites& each : images) each.image->sprite = hard ? each.hardSprite : each.defaultSprite;
    for (const TwoColors& each : texts) each.text->color = hard ? each.hardColor : each.defaultColor;
    if (defaultOnly) defaultOnly->SetActive(!hard);
    if (hardOnly) hardOnly->SetActive(hard);
}

} // namespace game
