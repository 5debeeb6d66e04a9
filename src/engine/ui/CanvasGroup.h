#pragma once

#include "engine/graphics/Enclosure.h"

namespace engine {

// Fades, locks or lets pass a whole part of an interface. Groups add up: an element is as visible, and as free to use,
// as all groups around it allow.
class CanvasGroup : public Enclosure {
public:
    float alpha = 1;
    bool interactable = true;   // off: buttons do nothing, but still catch the pointer
    bool blocksRaycasts = true; // off: the pointer goes through

    Color Tint() const override { return {1, 1, 1, alpha}; }

    // What all groups around say.
    static bool AllowUse(const Object& element);
    static bool AllowHit(const Object& element);

    template <class V> static void Fields(V& v) {
        v("alpha", &CanvasGroup::alpha);
        v("interactable", &CanvasGroup::interactable);
        v("blocksRaycasts", &CanvasGroup::blocksRaycasts);
    }
};

} // namespace engine
