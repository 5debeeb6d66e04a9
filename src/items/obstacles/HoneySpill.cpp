/*
 * Places a stream of honey for each marked side of a cell and returns a fixed time.
 */
#include "items/obstacles/HoneySpill.h"

#include "items/ItemViews.h"

namespace game {

float ShowHoneySpill(ItemViews& views, const CellData& cell, const std::string& code) {
    constexpr float FlyTime = 0.3f;
    constexpr float angles[] = {90, 0, -90, 180};
    // The code may have at most four characters, one for each angle; "0100" makes one stream, to
    // the right.
    for (size_t side = 0; side < code.size(); ++side) {
        if (code[side] != '1') continue;
        engine::Object* stream = views.CreateEffect("effects/HoneyStream", views.Field().ToWorld(cell.position), 1);
        if (stream) stream->SetRotation(angles[side]);
    }
    return FlyTime;
}

} // namespace game
