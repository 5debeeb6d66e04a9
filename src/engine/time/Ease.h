#pragma once

#include "engine/fields/Enum.h"

namespace engine {

ENUM(Ease, Linear, QuadIn, QuadOut, QuadInOut, CubicIn, CubicOut, CubicInOut, SineIn, SineOut, SineInOut)

// 0 to 1 in, 0 to 1 out.
float Apply(Ease ease, float t);

} // namespace engine
