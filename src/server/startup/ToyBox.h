#pragma once

#include "engine/graphics/Camera.h"
#include "engine/graphics/Sprite.h"
#include "engine/physics/Body.h"
#include "engine/scenes/Templates.h"

namespace game {

// A heap of chips to play with, behind the name of the game on the first screen. They pour in from above and can be
// picked up and thrown.
class ToyBox : public engine::Component {
public:
    engine::Template toy;
    int count = 100;
    std::vector<engine::Sprite> sprites;

    void Start();
    void Update();

    template <class V> static void Fields(V& v) {
        v("toy", &ToyBox::toy);
        v("count", &ToyBox::count);
        v("sprites", &ToyBox::sprites);
    }

private:
    engine::Routine Pour();
    void BuildWalls();
    engine::Body* ToyAt(engine::Vec2 place) const;

    engine::Ref<engine::Camera> camera;
    engine::Ref<engine::Object> walls;
    engine::Vec2 wallsFor; // the view they were built for
    engine::Ref<engine::Body> held;
};

} // namespace game
