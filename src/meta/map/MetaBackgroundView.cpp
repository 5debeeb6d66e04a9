/*
 * Sinks the layers of a land according to the level. SetModel turns the checkpoints into levels of
 * this land and shows the first; Scroll later moves from there to the second, through the same
 * UpdateLayouts.
 */
#include "meta/map/MetaBackgroundView.h"

#include "foundation/registries/Registries.h"
#include "meta/map/MapTimes.h"

namespace game {

static const engine::Register<MetaBackgroundView> known;

void MetaBackgroundView::UpdateLayouts(float level) {
    for (const MetaViewLayout& layer : metaViewLayouts) {
        if (layer.hideOnLevel <= 0 || !layer.layout) continue;
        // With hideOnLevel 6 and hideYPosition -300, level 4 gives 3 / 6 = 0.5 and a height of
        // -150. The clamp stops the layer at either end.
        float sunk = engine::Clamp01((level - 1) / static_cast<float>(layer.hideOnLevel));
        layer.layout->SetAnchoredPosition({0, sunk * layer.hideYPosition});
    }
}

void MetaBackgroundView::SetModel(const MetaGameModel& model, int location) {
    // A land that is about to be left doesn't hold the current level, so the level before it finds
    // its data.
    const MetaBackgroundData& data = MetaBackgroundsResources::Instance().GetBackGroundDataByLevel(
        LocationOf(model.currentLevel) == location ? model.currentLevel : std::max(model.currentLevel - 1, 1));
    // 0 means no limit; otherwise neither end of the scroll goes beyond this level.
    int last = data.restrictFromLevel == 0 ? std::numeric_limits<int>::max() : data.restrictFromLevel;
    levelFrom = static_cast<float>(std::min(model.currentCheckPoint - data.startFromLevel, last));
    levelTo = static_cast<float>(std::min(model.targetCheckPoint - data.startFromLevel, last));
    UpdateLayouts(levelFrom);
}

void MetaBackgroundView::Scroll() {
    Animate(MapTimes::scroll, [this](float t) { UpdateLayouts(engine::Lerp(levelFrom, levelTo, t)); })
        .Delay(MapTimes::beforeScroll)
        .By(engine::Ease::QuadInOut);
}

void MetaBackgroundView::Update() {
    if (!land || !Owner().Parent()) return;
    float visible = Owner().Size().x;
    // A window narrower than metaViewWidth keeps scale 1; one twice as wide gets 2.
    land->SetLocalScale(std::max(visible / metaViewWidth, 1.f));
}

} // namespace game
