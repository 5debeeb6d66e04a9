#pragma once

#include "engine/World.h"

namespace game {

// Asks players of the OK platform to turn or widen a window that is taller than wide. Elsewhere it goes at once.
class WrongOrientationCanvas : public engine::Component {
public:
    void Start();
    void Update();

    template <class V> static void Fields(V& v) { v("infoInstance", &WrongOrientationCanvas::infoInstance); }

private:
    engine::Ref<engine::Object> infoInstance;
};

} // namespace game
