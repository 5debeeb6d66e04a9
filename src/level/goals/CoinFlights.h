#pragma once

#include "foundation/base/ObjectsPoolManager.h"
#include "items/flights/FlyController.h"

namespace game {

class GoalsList;

// Coins on their way from the board to their counter, or to the middle of the goals where no coins are counted.
class CoinFlights : public engine::Component {
public:
    // From a place in the world. Started with no size a coin grows on its way.
    void Fly(engine::Vec2 from, engine::Vec2 startScale, std::function<void()> landed = {});

    void Awake();

    template <class V> static void Fields(V& v) {
        v("coin", &CoinFlights::coin);
        v("goals", &CoinFlights::goals);
        v("goalsContent", &CoinFlights::goalsContent);
    }

private:
    engine::Ref<FlyController> coin; // what all coins are copied from
    engine::Ref<GoalsList> goals;
    engine::Ref<engine::Object> goalsContent;
    ObjectsPoolManager<FlyController> flyCoinsPoolManager;
};

} // namespace game
