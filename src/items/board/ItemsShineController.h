#pragma once

#include <vector>

#include "engine/Object.h"

namespace game {

class ItemPicture;

// Lets the precious things on a board shine, not each for itself but in a sweep that crosses the board now and then,
// from the lower left to the upper right. How a thing shines is up to its picture; most don't.
class ItemsShineController : public engine::Component {
public:
    void Update();

private:
    void StartEffect();
    void Pass(float distance);

    float timer = 0;                               // since the last sweep began
    std::vector<engine::Ref<ItemPicture>> waiting; // for the sweep to reach them
};

} // namespace game
