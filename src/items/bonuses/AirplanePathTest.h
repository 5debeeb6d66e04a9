#pragma once

#include "engine/graphics/LineRenderer.h"
#include "items/bonuses/AirplanePathMover.h"

namespace game {

// For developers: shows the way an airplane takes when its target changes in the air, and flies it again and again. It
// heads for `oldTarget`; `newTarget` goes where the pointer is pressed. Open the scene "AirplanePathTest".
class AirplanePathTest : public engine::Component {
public:
    void Update();

    template <class V> static void Fields(V& v) {
        v("oldTarget", &AirplanePathTest::oldTarget);
        v("newTarget", &AirplanePathTest::newTarget);
        v("moveMarker", &AirplanePathTest::moveMarker);
        v("path", &AirplanePathTest::path);
    }

private:
    void MoveTarget();

    engine::Ref<engine::Object> oldTarget;
    engine::Ref<engine::Object> newTarget;
    engine::Ref<engine::Object> moveMarker;
    engine::Ref<engine::LineRenderer> path;
    AirplanePathFinder finder;
    AirplanePathMover mover;
};

} // namespace game
