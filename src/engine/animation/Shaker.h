#pragma once

#include "engine/Component.h"
#include "engine/Math.h"

namespace engine {

// What a shake moves; several are added up: ShakePosition + ShakeEulers.
enum ShakeChannels : int { ShakePosition = 1, ShakeScale = 2, ShakeEulers = 4 };

struct ShakeStrength {
    Vec2 reach;        // of the position in world units, and of the scale: 0.1 is a tenth larger or smaller
    float degrees = 0; // of the rotation, to either side
};

// Shakes its object by chance, less and less, and leaves it exactly as it was:
//
//     lock.GetOrAdd<Shaker>().Shake(0.4f, {.reach = {0.1f, 0}, .degrees = 10}, ShakePosition + ShakeEulers);
class Shaker final : public Component {
public:
    // One that is under way ends first.
    void Shake(float seconds, const ShakeStrength& strength, int channels = ShakePosition);
    void Stop();
    void OnDestroy() { Stop(); }

private:
    void Push(const ShakeStrength& strength);
    void PutBack();

    Ref<Tween> shake;
    int channels = 0;
    Vec2 position;
    Vec2 scale;
    float rotation = 0;
};

} // namespace engine
