#include "items/obstacles/GroundPicture.h"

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

float GroundPicture::PlayDeath() {
    if (Data().prill) CreateFlyToGoalEffect(Data().position, 0);
    return ItemPicture::PlayDeath();
}

void GroundPicture::ShowPrill() {
    constexpr int Buried = 3;
    prill->SetActive(Data().prill && Data().shownLives < Buried);
}

} // namespace game
