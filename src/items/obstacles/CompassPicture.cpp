/*
 * Keeps a needle in line with the direction in the item's data. Update starts Turn when the two
 * differ, and Turn stores the new direction at once, so that the next frame doesn't start the same
 * swing again.
 */
#include "items/obstacles/CompassPicture.h"

namespace game {

static const engine::Register<CompassPicture> known;

// The needle is drawn pointing up.
static float AngleOf(CompassArrowDirection direction) {
    constexpr float angles[] = {90, 0, -90, -180, -270};
    return angles[static_cast<int>(direction)];
}

void CompassPicture::Init(ItemData& item) {
    ItemPicture::Init(item);
    direction = item.arrowDirection;
    arrow->SetLocalRotation(AngleOf(direction));
}

void CompassPicture::Update() {
    ItemPicture::Update();
    if (HasData() && direction != Data().arrowDirection) Turn(0.7f);
}

void CompassPicture::Turn(float duration) {
    // Values above 1 carry the needle past its mark: a turn of 90 degrees reaches about 104 before
    // it settles.
    static const engine::Curve swings("0:0 0.4:1.16 0.62:0.93 0.82:1.04 1:1");
    direction = Data().arrowDirection;
    // From -180 to 0, the loop lowers the end to -360, half a turn further on.
    float from = arrow->LocalRotation(), to = AngleOf(direction);
    while (to > from) to -= 360; // always clockwise
    Animate(duration, [this, from, to](float t) { arrow->SetLocalRotation(engine::Lerp(from, to, t)); }).By(swings);
}

} // namespace game
