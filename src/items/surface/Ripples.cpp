/*
 * Adds a small steady sway and the waves of recent ripples into one offset for a point. Finished
 * ripples are skipped by At and removed at the next Add.
 */
#include "items/surface/Ripples.h"

namespace game {

using engine::Vec2;

static constexpr float Length = 0.9f; // seconds

void Ripples::Add(Vec2 worldPoint) {
    std::erase_if(ripples, [this](const Ripple& ripple) { return clock.now - ripple.start > Length; });
    ripples.push_back({worldPoint, clock.now});
}

Vec2 Ripples::At(Vec2 p) const {
    constexpr float Breath = 0.012f, Height = 0.11f, Reach = 3, Speed = 14, Density = 3;
    // In 1000 pi seconds the two sways run through 1000 and 1200 whole cycles, so the wrap doesn't
    // show, and the float stays small enough to be precise.
    auto time = static_cast<float>(std::fmod(clock.now, 1000 * engine::Pi));
    Vec2 sum{Breath * std::sin(2 * time + 1.7f * p.x + 0.9f * p.y),
             Breath * std::sin(2.4f * time + 1.3f * p.y + 2 * p.x)};
    for (const Ripple& ripple : ripples) {
        float t = static_cast<float>(clock.now - ripple.start) / Length;
        Vec2 way = p - ripple.centre;
        float distance = way.Length();
        if (t >= 1 || distance > Reach) continue;
        // Halfway through its time and reach a wave has 0.25 * 0.5 = 0.125 of its height. At
        // either limit it is 0, so the skip above causes no jump.
        float fade = (1 - t) * (1 - t) * (1 - distance / Reach);
        sum += way.Normalized() * (Height * fade * std::sin(Speed * t - Density * distance));
    }
    return sum;
}

} // namespace game
