#pragma once

#include "engine/World.h"

namespace game {

// The character in the bubble moves from the beginning whenever the bubble comes, and isn't seen before the bubble has
// found its size.
class TutorialSpineDogFixer : public engine::Component {
public:
    void OnEnable();

    template <class V> static void Fields(V& v) { v("spineDog", &TutorialSpineDogFixer::spineDog); }

private:
    engine::Routine ShowAgain();

    engine::Ref<engine::Object> spineDog;
};

} // namespace game
