/*
 * Maps one progress value to both the arc's fill and the angle of its end marker.
 */
#include "foundation/widgets/RoundProgressBar.h"

namespace game {

static const engine::Register<RoundProgressBar> known;

void RoundProgressBar::SetProgress(float progress) {
    // Looked up on first use, so progress can be set without any earlier setup.
    if (!fillImage) fillImage = Get<engine::Image>();
    if (!fillEndContainer) fillEndContainer = Owner().Find("ProgressEndContainer");
    float p = engine::Clamp01(progress);
    // Halfway, the fill is 0.4885 and the marker stands at 6 degrees by default.
    if (fillImage) fillImage->fillAmount = engine::Lerp(fillImageStart, fillImageEnd, p);
    if (!fillEndContainer) return;
    fillEndContainer->SetLocalRotation(engine::Lerp(fillEndRotationStart, fillEndRotationEnd, p));
    fillEndContainer->SetActive(p > 0); // alone it would look like a stain
}

} // namespace game
