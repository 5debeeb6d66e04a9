/*
 * Plays the camera's shots and the closing of its lens. A shot sets photoCreating until its photo
 * leaves for the goal counter, and Close sets closed for good; Select lets a tap through only
 * while neither is set.
 */
#include "items/obstacles/PolaroidPicture.h"

#include "foundation/sound/SoundSheduler.h"
#include "items/config/GameConfiguration.h"
#include "items/flights/GoalFlights.h"

namespace game {

static const engine::Register<PolaroidPicture> known;

void PolaroidPicture::Init(ItemData& item) {
    FigurePicture::Init(item);
    // In a level without a polaroid goal the lens is shut from the start.
    if (!Field().Level().progress.ContainsGoal(GameItem::Polaroid, ItemColor::None)) Close();
}

void PolaroidPicture::Select() {
    if (!photoCreating && !closed) FigurePicture::Select();
}

void PolaroidPicture::CreateFlyToGaolEffect(float delay, bool lastPhoto) {
    After(delay, [this, lastPhoto] { Shoot(lastPhoto); });
}

void PolaroidPicture::Shoot(bool lastPhoto) {
    constexpr float ShotTime = 0.3f;
    constexpr engine::Vec2 Slot{-0.014f, -0.332f};
    photoCreating = true;
    Figure().Set("3_start_foto");
    SoundSheduler::Play(lastPhoto ? "r_m3_polaroid_finalShot_snd" : "r_m3_polaroid_shot_snd");
    After(ShotTime, [this] {
        photoCreating = false;
        GoalFlights(*this).FlyAs(Look().shadowPolaroidGoal, Owner().Position() + Slot, 0);
    });
}

void PolaroidPicture::SetView(float delay) {
    After(delay - Tuning().chipFlyToGoalTime, [this] { Close(); });
}

void PolaroidPicture::Close() {
    // The exchange returns the old flag, so a second call doesn't start the closing animation
    // again.
    if (!std::exchange(closed, true)) Figure().Set("4_diafragma_close");
}

} // namespace game
