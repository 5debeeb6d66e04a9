/*
 * Maps progress to eased progress by powers and sines. The out curves are the in curves turned
 * around, and values outside 0 to 1 aren't clamped.
 */
#include "engine/time/Ease.h"

#include "engine/Math.h"

namespace engine {

// Anything but 2 counts as 3.
static float Power(float t, int power) { return power == 2 ? t * t : t * t * t; }

// The second half mirrors the first.
static float InOut(float t, int power) {
    // For 0.75 squared: 1 - 0.5 * 0.5 / 2 = 0.875.
    return t < 0.5f ? Power(2 * t, power) / 2 : 1 - Power(2 * (1 - t), power) / 2;
}

float Apply(Ease ease, float t) {
    switch (ease) {
        case Ease::Linear:
            return t;
        case Ease::QuadIn:
            return Power(t, 2);
        case Ease::QuadOut:
            return 1 - Power(1 - t, 2);
        case Ease::QuadInOut:
            return InOut(t, 2);
        case Ease::CubicIn:
            return Power(t, 3);
        case Ease::CubicOut:
            return 1 - Power(1 - t, 3);
        case Ease::CubicInOut:
            return InOut(t, 3);
        case Ease::SineIn:
            return 1 - std::cos(t * Pi / 2);
        case Ease::SineOut:
            return std::sin(t * Pi / 2);
        case Ease::SineInOut:
            return (1 - std::cos(t * Pi)) / 2;
    }
    return t;
}

} // namespace engine
