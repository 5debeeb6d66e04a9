/*
 * Sends pooled coins to the goals panel, with a sound and an optional call on landing. Awake sets
 * up the pool that Fly draws from.
 */
#include "level/goals/CoinFlights.h"

#include "foundation/sound/CoinSounds.h"
#include "level/goals/GoalsList.h"

namespace game {

static const engine::Register<CoinFlights> known;

void CoinFlights::Awake() {
    constexpr int Usual = 20;
    flyCoinsPoolManager.InitPool(Usual, *coin, &Owner());
}

void CoinFlights::Fly(engine::Vec2 from, engine::Vec2 startScale, std::function<void()> landed) {
    // The centre is the fallback: GetGoalPosition leaves `target` untouched when it finds no coin
    // entry.
    engine::Vec2 target = goalsContent->Center();
    goals->GetGoalPosition(GameItem::Coin, ItemColor::None, target);
    flyCoinsPoolManager.GetObjectInstance().Fly(from, target, startScale, [this, landed = std::move(landed)] {
        CoinSounds::PlayNext();
        if (landed) landed();
    });
}

} // namespace game
