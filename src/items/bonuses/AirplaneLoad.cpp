/*
 * Places the airplane's picture and its load side by side under the airplane's object. Init hands
 * over both pictures, then each Step takes the current height: first they draw apart until spread
 * reaches 1, after that turn runs on and they circle. Place sets the position, the shadow's height
 * and the drawing order together.
 */
#include "items/bonuses/AirplaneLoad.h"

#include "board/Tuning.h"
#include "items/config/GameConfiguration.h"

namespace game {

static const engine::Register<AirplaneLoad> known;

void AirplaneLoad::Init(engine::Object& plane, engine::Object& load) {
    planePicture = plane;
    loadPicture = load;
}

void AirplaneLoad::Step(float height, float deltaTime) {
    if (!planePicture || !loadPicture) return;
    const GameParameters& tuning = Tuning();
    // The higher they fly, the further apart they are, if the multiplier is positive.
    float distance = tuning.airplaneComboBonusDistance + height * tuning.airplaneComboDistanceZMult;
    if (spread < 1) {
        spread = std::min(spread + deltaTime * tuning.airplaneComboStartSpeed, 1.f);
        Place(*planePicture, -spread * distance, height, true);
        Place(*loadPicture, spread * distance, height, false);
        return;
    }
    // The curve is read at three points of the round: the load half a round from the plane, and
    // the plane's depth a quarter ahead. A depth of 0.5 at height 0.4 lifts the plane to 0.55 in
    // front and lowers the load to 0.25 behind; at 0 or less the load is in front.
    turn -= deltaTime * tuning.airplaneComboBonusRotateSpeed;
    const engine::Curve& circle = Look().airplaneBonusRotateCurve;
    float planeHeight = circle.At(turn + 0.25f);
    Place(*planePicture, distance * circle.At(turn), height + planeHeight * 0.3f, planeHeight > 0);
    Place(*loadPicture, distance * circle.At(turn + 0.5f), height - planeHeight * 0.3f, planeHeight <= 0);
}

void AirplaneLoad::Place(engine::Object& picture, float x, float height, bool inFront) {
    constexpr int Front = 20;
    constexpr int Behind = 14;
    picture.SetLocalPosition({x, 0});
    if (auto* shadow = picture.Get<ShadowView>()) shadow->SetZ(height);
    // Replaces the order that TakeOff set. Shadows keep theirs, so they aren't raised to the
    // pictures' order.
    for (auto* drawable : picture.GetAllBelow<engine::Drawable>())
        if (drawable->Owner().tag != "Shadow")
            drawable->SetSorting({engine::SortingLayer::Effects, inFront ? Front : Behind});
}

} // namespace game
