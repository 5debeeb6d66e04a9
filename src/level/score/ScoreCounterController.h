#pragma once

#include "board/model/GameItem.h"
#include "engine/Signal.h"
#include "engine/scenes/Templates.h"
#include "foundation/base/Singleton.h"

namespace game {

// The score of the level. Chips, bonuses and combinations add to it while the board plays, and show what they were
// worth as a number that rises from their place.
class ScoreCounterController : public SceneController<ScoreCounterController> {
public:
    // The new score and the one before.
    engine::Signal<int, int> scoreChange;

    int CurrentScore() const { return currentScore; }
    void SetCurrentScore(int score);

    void CountPieceDestroy(GameItem gameItem, ItemColor itemColor, engine::Vec2 position, float delay);
    void CountBonusDestroy(engine::Vec2 position);
    void CountBonusComboDestroy(engine::Vec2 position);

    // What was left on the board, and the moves, when the player skips the final blast.
    void CountFinalBlastBonuses(GameItem gameItem, int count);
    void CountFinalBlastMoves(int count);

    template <class V> static void Fields(V& v) {
        v("scoreCounterText", &ScoreCounterController::scoreCounterText);
        v("numbers", &ScoreCounterController::numbers);
    }

private:
    void ShowNumber(int amount, ItemColor itemColor, engine::Vec2 position);

    engine::Template scoreCounterText;
    engine::Ref<engine::Object> numbers; // where they are shown
    int currentScore = 0;
};

} // namespace game
