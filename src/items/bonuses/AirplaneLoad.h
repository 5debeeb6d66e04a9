#pragma once

#include "engine/graphics/Drawable.h"
#include "items/pictures/ShadowView.h"

namespace game {

// The bonus that an airplane carries: the two draw apart and then circle each other, now the one in front, now the
// other. It is a part of the airplane's object and moves the airplane's own picture as well.
class AirplaneLoad : public engine::Component {
public:
    // `plane` and `load` are the pictures that circle.
    void Init(engine::Object& plane, engine::Object& load);
    void Step(float height, float deltaTime);

private:
    void Place(engine::Object& picture, float x, float height, bool inFront);

    engine::Ref<engine::Object> planePicture;
    engine::Ref<engine::Object> loadPicture;
    float spread = 0;
    float turn = 0;
};

} // namespace game
