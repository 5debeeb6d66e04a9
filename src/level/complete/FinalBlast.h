#pragma once

#include "board/GameField.h"
#include "engine/scenes/Templates.h"

namespace game {

class CoinFlights;

// The fireworks at the end of a won level. Each move that is left flies onto the board as a light and becomes a bonus;
// when the board rests all bonuses go off, and so on, until no move and no bonus is left. Each bonus that goes off
// sends a coin to the counter. A tap ends it at once, and the player gets the same.
class FinalBlast : public engine::Component {
public:
    engine::Signal<> ended;

    void Begin();
    bool IsRunning() const { return running; }
    // A bonus has gone off here.
    void CoinFly(engine::Vec2 from);
    // Coins for what the player didn't wait for; they reach no counter.
    int SkipBonusAmount() const { return skipBonusAmount; }

    // What a move turns into.
    static GameItem AnyBonus(engine::Random& random);

    void Update();

    template <class V> static void Fields(V& v) {
        v("moveLight", &FinalBlast::moveLight);
        v("movesToBonusStart", &FinalBlast::movesToBonusStart);
        v("tapToContinueText", &FinalBlast::tapToContinueText);
        v("coins", &FinalBlast::coins);
    }

private:
    void TurnMovesToBonuses();
    engine::Routine SendLight(CellData& cell, float delay, int number, int lights);
    void BecomeBonus(CellData& cell, bool last);
    void ActivateAllBonuses();
    engine::Routine SetOffWhenCalm();
    void Skip();
    void End();

    engine::Template moveLight;
    engine::Ref<engine::Object> movesToBonusStart; // the moves' counter
    engine::Ref<engine::Object> tapToContinueText;
    engine::Ref<CoinFlights> coins;

    bool running = false;
    bool coinsCount = false; // also for what still goes off after a tap
    int lightsInFlight = 0;
    int skipBonusAmount = 0;
};

} // namespace game
