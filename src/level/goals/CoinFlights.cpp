#include "level/goals/CoinFlights.h"

#include "foundation/sound/SoundSheduler.h"
#include "level/goals/GoalsList.h"

namespace game {

static const engine::Register<CoinFlights> known;

void CoinFlights::Awake() {
    constexpr int Usual = 20;
    flyCoinsPoolManager.InitPool(Usual, *coin, &Owner());
}

void CoinFlights::Fly(engine::Vec2 from, engine::Vec2 startScale, std::function<void()> landed) {
    engine::Vec2 target = goalsContent->Center();
    goals->GetGoalPosition(GameItem::Coin, ItemColor::None, target);
    flyCoinsPoolManager.GetObjectInstance().Fly(from, target, startScale, [this, landed = std::move(landed)] {
        PlayCoinsSound();
        if (landed) landed();
    });
}

// Many coins in a row climb a little tune.
void CoinFlights::PlayCoinsSound() {
    constexpr int Sounds = 4;
    coinCount = coinCount % Sounds + 1;
    SoundSheduler::Play("map_coins_0" + std::to_string(coinCount) + "_snd");
}

} // namespace game
