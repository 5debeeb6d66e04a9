/*
 * Rolls a strip of pictures like a reel. Scroll builds the cells anew, swings the strip out and
 * rolls it back to 0, where Stop reports the end; Hurry reaches Stop early. Meanwhile Update puts
 * the avatars loaded so far on the cells.
 */
#include "level/race/CompetitionBarScroller.h"

#include "server/client/CompetitionDataLoader.h"

namespace game {

static const engine::Register<CompetitionBarScroller> known;

static constexpr int Cells = 25;
static constexpr float CellSize = 150;
static constexpr float Height = Cells * CellSize;

void CompetitionBarScroller::ScrollUpdate() {
    itemsContainer->DestroyChildrenNow();
    faces.clear();
    for (int i = 0; i < Cells; ++i) {
        engine::Object* cell = rewardsItem.Make(GetWorld(), itemsContainer.Get());
        if (!cell) return;
        cell->SetAnchoredPosition({0, -CellSize * static_cast<float>(i)});
        faces.emplace_back(cell->GetBelow<engine::Image>());
    }
    // Height is 25 * 150 = 3750, so the strip starts at 3450 and swings out by another 50 to 3500
    // before it rolls back.
    MoveTo(Height - 2 * CellSize);
}

void CompetitionBarScroller::Scroll(float delay, std::function<void()> animationComplete) {
    constexpr float StartTime = 0.5f, ScrollTime = 2, SwingOut = Height - 250;
    ScrollUpdate();
    complete = std::move(animationComplete);
    rolling = true;
    const float start = itemsContainer->AnchoredPosition().y;
    auto swingOut = [this, start](float t) {
        MoveTo(engine::Lerp(start, SwingOut, engine::Clamp01(startScrollCurve.At(t))));
    };
    auto roll = [this](float t) { MoveTo(SwingOut * (1 - engine::Clamp01(scrollCurve.At(t)))); };
    tween = Animate(StartTime, swingOut).Delay(delay).Then([this, roll] {
        // Replaces the finished tween, so that Hurry stops the phase that is running.
        tween = Animate(ScrollTime, roll).Then([this] { Stop(); });
    });
}

void CompetitionBarScroller::Hurry() {
    if (!rolling) return;
    if (tween) tween->Stop();
    Stop();
}

void CompetitionBarScroller::Stop() {
    rolling = false;
    MoveTo(0);
    // Emptied before it is called, so it runs once, and it may start a new Scroll without losing
    // that one's callback.
    if (complete) std::exchange(complete, {})();
}

// They arrive one after the other.
void CompetitionBarScroller::Update() {
    const auto& avatars = CompetitionDataLoader::Instance().Avatars();
    if (avatars.empty()) return;
    for (size_t i = 0; i < faces.size(); ++i) {
        // Repeats the avatars: with 3 of them, cells 0, 3 and 6 show the first. Cell 0, where the
        // strip stops, therefore has avatar 0.
        const engine::Sprite& avatar = avatars[i % avatars.size()];
        if (faces[i] && avatar) faces[i]->sprite = avatar;
    }
}

} // namespace game
