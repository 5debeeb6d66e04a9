/*
 * Plays a skeleton figure whose skin and animations depend on the number of lives shown. LookOf
 * finds the entry for a number, and `lives` keeps the number last seen, by which Hit tells a loss
 * from a regrowth. Changes and idles run on the main track; taps, stirs and fidgets run on
 * TouchTrack, which Update clears when their clip is over.
 */
#include "items/obstacles/FigurePicture.h"

namespace game {

using engine::SkeletonAnimation;

static const engine::Register<FigurePicture> known;

// Touches are played on top of whatever the figure is doing.
static constexpr int TouchTrack = 1;

void FigurePicture::Init(ItemData& item) {
    ItemPicture::Init(item);
    lives = item.shownLives;
    figure->flipX = item.spriteVariant != 0;
    if (const FigureLife* look = LookOf(lives)) {
        figure->SetSkin(look->skin);
        PlayIdle(*look, false);
    }
}

const FigureLife* FigurePicture::LookOf(int count) const {
    // One life is entry 0. Zero, or more lives than there are entries, gives null, and callers
    // then leave the figure as it is.
    return count >= 1 && count <= static_cast<int>(looks.size()) ? &looks[count - 1] : nullptr;
}

void FigurePicture::PlayIdle(const FigureLife& look, bool afterwards) {
    if (look.idle.empty()) return;
    auto repeat = look.still ? SkeletonAnimation::Once : SkeletonAnimation::Loop;
    // Add queues the idle behind the change that is playing; Set starts it at once.
    auto& entry = afterwards ? figure->Add(look.idle, repeat) : figure->Set(look.idle, repeat);
    if (look.still) entry.timeScale = 0;
}

void FigurePicture::Select() {
    ItemPicture::Select();
    if (!tap.empty()) figure->Set(tap, SkeletonAnimation::Once, TouchTrack);
}

void FigurePicture::Hit() {
    ItemPicture::Hit();
    // The new number is stored even if it has no look, so the next hit compares with it.
    int before = std::exchange(lives, Data().shownLives);
    const FigureLife* look = LookOf(lives);
    if (!look || lives == before) return;
    // A touch still playing would lie on top of the change.
    figure->Clear(TouchTrack);
    figure->SetSkin(look->skin);
    const std::string& change = lives < before ? look->hit : look->regrow;
    if (!change.empty()) figure->Set(change);
    PlayIdle(*look, !change.empty());
}

void FigurePicture::Fall(float speedFactor) {
    if (stir.empty()) return ItemPicture::Fall(speedFactor);
    figure->Set(stir, SkeletonAnimation::Once, TouchTrack);
}

float FigurePicture::PlayDeath() {
    float time = ItemPicture::PlayDeath();
    // What flies to its goal skips the end animation and keeps the base class's time.
    if (end.empty() || Data().flyToGoal) return time;
    figure->Clear(TouchTrack);
    figure->Set(end).timeScale = endSpeed;
    // A clip of 2 seconds at speed 2 takes 1 second. The speed must not be zero.
    return figure->Duration(end) / endSpeed;
}

void FigurePicture::Update() {
    ItemPicture::Update();
    if (!HasData()) return;
    if (auto* touch = figure->Current(TouchTrack); touch && touch->time >= touch->clip->length)
        figure->Clear(TouchTrack);
}

void FigurePicture::Shine() {
    ItemPicture::Shine();
    const FigureLife* look = LookOf(lives);
    if (look && !look->fidget.empty() && IsAtEase()) figure->Set(look->fidget, SkeletonAnimation::Once, TouchTrack);
}

} // namespace game
