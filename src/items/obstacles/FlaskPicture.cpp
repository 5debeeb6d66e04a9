/*
 * Plays the figure's animations in the variant for the item's present colour. Play shows an action
 * and queues the idle behind it; the idle loops for a filled glass and runs once for an empty one.
 */
#include "items/obstacles/FlaskPicture.h"

#include "foundation/sound/SoundSheduler.h"

namespace game {

static const engine::Register<FlaskPicture> known;

void FlaskPicture::Init(ItemData& item) {
    FigurePicture::Init(item);
    // Must follow the base Init, since it replaces the idle set there.
    PlayIdle();
}

std::string FlaskPicture::Named(const char* animation) const {
    constexpr const char* names[] = {"empty", "blue", "green", "red", "purpur", "yellow", "orange"};
    // The added 1 makes room for the empty glass in front: colour value 0 gives "blue", and "Tap"
    // becomes "Tap/Tap_blue".
    const char* color = names[static_cast<int>(Data().itemColor) + 1];
    return std::string(animation) + "/" + animation + "_" + color;
}

void FlaskPicture::PlayIdle() { Figure().Set(Named("Idle"), IsEmpty() ? Figure().Once : Figure().Loop); }

void FlaskPicture::Play(const char* animation) {
    Figure().Set(Named(animation));
    Figure().Add(Named("Idle"), IsEmpty() ? Figure().Once : Figure().Loop);
}

void FlaskPicture::Select() {
    FigurePicture::Select();
    SoundSheduler::Play(IsEmpty() ? "r_m3_obstacle_bottle_snd" : "r_m3_obstacle_bottle_fill_snd");
    Play("Tap");
}

void FlaskPicture::StartSwipe(bool topChip) {
    FigurePicture::StartSwipe(topChip);
    if (!IsEmpty()) Play("Swap");
}

void FlaskPicture::SetColorWithDelay(float delay) {
    if (delay <= 0) return SetColor();
    // The colour is read when the wait is over, not when it is asked for.
    Invoke<&FlaskPicture::SetColor>(delay);
}

void FlaskPicture::SetColor() {
    if (IsEmpty()) return PlayIdle();
    SoundSheduler::Play("r_m3_obstacle_bottle_filling_snd");
    Play("Start");
}

} // namespace game
