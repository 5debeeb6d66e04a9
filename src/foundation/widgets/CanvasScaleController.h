#pragma once

#include "engine/ui/Canvas.h"
#include "engine/ui/layout/GridLayout.h"

namespace game {

// Lets a canvas fit the height of a wide window and the width of a narrow one. Screens are laid out for one shape of
// each; where `wideSize` and `narrowSize` name it, a squarer window still shows all of them.
class CanvasScaleController : public engine::Component {
public:
    void Start();
    void Update();

    template <class V> static void Fields(V& v) {
        v("horizontal", &CanvasScaleController::horizontal);
        v("inversed", &CanvasScaleController::inversed);
        v("horizontalMaxAspect", &CanvasScaleController::horizontalMaxAspect);
        v("verticalMaxAspect", &CanvasScaleController::verticalMaxAspect);
        v("wideSize", &CanvasScaleController::wideSize);
        v("narrowSize", &CanvasScaleController::narrowSize);
    }

private:
    void SetUp(float aspect);

    bool horizontal = true; // which of the two limits holds
    bool inversed = false;
    float horizontalMaxAspect = 1.78f;
    float verticalMaxAspect = 0.56f;
    engine::Vec2 wideSize;
    engine::Vec2 narrowSize;
    float lastAspect = 0;
};

// A grid whose last line, when it isn't full, stands in the middle or wherever the grid is aligned to.
class CustomGridLayoutGroup : public engine::GridLayout {
public:
    CustomGridLayoutGroup() { alignLastLine = true; }
};

} // namespace game
