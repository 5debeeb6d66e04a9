/*
 * Makes a number from a template for points scored, at once or after a delay, and leaves its look
 * and lifetime to ScoreCounterText.
 */
#include "level/score/ScoreCounterController.h"

#include "level/score/ScoreCounterText.h"

namespace game {

static const engine::Register<ScoreCounterController> known;

void ScoreCounterController::ShowPoints(int points, ItemColor itemColor, engine::Vec2 position, float delay) {
    if (points <= 0) return;
    if (delay <= 0) return ShowNumber(points, itemColor, position);
    After(delay, [this, points, itemColor, position] { ShowNumber(points, itemColor, position); });
}

void ScoreCounterController::ShowNumber(int points, ItemColor itemColor, engine::Vec2 position) {
    // Without a parent or a made object the number is silently left out; no points are counted
    // here.
    engine::Object* made = numbers ? scoreCounterText.Make(GetWorld(), numbers.Get()) : nullptr;
    if (!made) return;
    made->SetPosition(position);
    made->Get<ScoreCounterText>()->Init(points, itemColor);
}

} // namespace game
