/*
 * Switches a canvas between fitting height and fitting width whenever the window's aspect changes.
 */
#include "foundation/widgets/CanvasScaleController.h"

#include "engine/graphics/Display.h"

namespace game {

static const engine::Register<CanvasScaleController, CustomGridLayoutGroup> known;

static float WindowAspect(engine::World& world) {
    engine::Vec2 size = world.Get<engine::Display>().Size();
    return size.y > 0 ? size.x / size.y : 1;
}

void CanvasScaleController::Start() { SetUp(WindowAspect(GetWorld())); }

void CanvasScaleController::Update() {
    float aspect = WindowAspect(GetWorld());
    if (aspect != lastAspect) SetUp(aspect);
}

void CanvasScaleController::SetUp(float aspect) {
    lastAspect = aspect;
    // The limit itself still counts as narrow: 1920 by 1080 is about 1.778, not above 1.78.
    bool byHeight = aspect > (horizontal ? horizontalMaxAspect : verticalMaxAspect);
    auto& canvas = *Get<engine::Canvas>();
    canvas.match = byHeight != inversed ? 1 : 0;
    engine::Vec2 size = byHeight ? wideSize : narrowSize;
    // Without a size for this shape, the canvas keeps its reference size and only `match` changes.
    if (size.x <= 0) return;
    canvas.referenceSize = size;
    canvas.whole = true;
}

} // namespace game
