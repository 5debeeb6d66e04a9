#pragma once

#include "board/model/GameItem.h"
#include "engine/scenes/Templates.h"

namespace game {

// Shows what chips, bonuses and combinations were worth, as numbers that rise from their places.
class ScoreCounterController : public engine::Component {
public:
    void ShowPoints(int points, ItemColor itemColor, engine::Vec2 position, float delay);

    template <class V> static void Fields(V& v) {
        v("scoreCounterText", &ScoreCounterController::scoreCounterText);
        v("numbers", &ScoreCounterController::numbers);
    }

private:
    void ShowNumber(int points, ItemColor itemColor, engine::Vec2 position);

    engine::Template scoreCounterText;
    engine::Ref<engine::Object> numbers; // where they are shown
};

} // namespace game
