/*
 * Widens the anchors by the inverse of the scale, around the middle.
 */
#include "foundation/widgets/EdgeToEdge.h"

namespace game {

static const engine::Register<EdgeToEdge> known;

void EdgeToEdge::Update() {
    float scale = Owner().LocalScale().x;
    if (scale == stretchedAt || scale <= 0) return;
    stretchedAt = scale;
    engine::Anchors anchors = Owner().GetAnchors();
    // At a scale of 0.8 they run from -0.125 to 1.125.
    anchors.min.x = 0.5f - 0.5f / scale;
    anchors.max.x = 0.5f + 0.5f / scale;
    anchors.size.x = 0;
    Owner().SetAnchors(anchors);
}

} // namespace game
