#include "items/obstacles/GroundPicture.h"

#include "foundation/sound/AnySound.h"

namespace game {

static const engine::Register<GroundPicture> known;

void GroundPicture::Init(ItemData& item) {
    ItemPicture::Init(item);
    ShowPrill();
}

void GroundPicture::Hit() {
    ItemPicture::Hit();
    ShowPrill();
}

void GroundPicture::Select() {
    ItemPicture::Select();
    PlayAnySound("r_m3_tap_ground_0{0}_snd", 2);
}

float GroundPicture::PlayDeath() {
    if (Data().flyToGoal) CreateFlyToGoalEffect(Data().position, 0);
    return ItemPicture::PlayDeath();
}

void GroundPicture::ShowPrill() {
    constexpr int Buried = 3;
    prill->SetActive(Data().prill && Data().shownLives < Buried);
}

} // namespace game
