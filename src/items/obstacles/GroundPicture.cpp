/*
 * Shows soil that wears off in layers and may hold a prill. Init and Hit both bring the prill's
 * visibility up to date, and PlayDeath darkens a last crack before the pieces break.
 */
#include "items/obstacles/GroundPicture.h"

#include "foundation/sound/AnySound.h"
#include "foundation/sound/SoundSheduler.h"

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

// One more crack, and it falls apart.
float GroundPicture::PlayDeath() {
    constexpr float Dark = 0.7f, Moment = 0.1f;
    const float crackTime = Tuning().groundBrokeTime;
    SoundSheduler::Play("r_m3_ground_02_snd");
    lastCrack->Owner().SetActive(true);
    Animate(crackTime, [this](float t) { lastCrack->color.a = Dark * t; }).Then([this] {
        // Waits for the crack to be complete, so the flight and the break start together.
        if (Data().flyToGoal) CreateFlyToGoalEffect(Data().position, 0);
        Break();
        SetFade(0);
    });
    // A moment longer than the crack, which leaves time for the step after it.
    return crackTime + Moment;
}

void GroundPicture::ShowPrill() {
    constexpr int Buried = 3;
    prill->SetActive(Data().prill && Data().shownLives < Buried);
}

} // namespace game
