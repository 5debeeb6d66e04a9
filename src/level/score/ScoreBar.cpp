/*
 * Shows the running score against the opponent's. Start sets the target and connects to score
 * changes; each change starts a count of one second, drawn by Show.
 */
#include "level/score/ScoreBar.h"

#include "foundation/format/StringExtend.h"
#include "level/GameController.h"
#include "level/race/LevelRace.h"

namespace game {

static const engine::Register<ScoreBar> known;

void ScoreBar::Start() {
    const APICompetitionData opponent = LevelRace::Opponent();
    // At least 1, so that Show can divide by it; the text below gives the unchanged figure.
    target = static_cast<float>(std::max(opponent.opponentTargetScore, 1));
    opponentText->text = opponent.opponentName + " " + TextUtils::ScoreConverter(opponent.opponentTargetScore);
    Show(0);
    if (auto* level = GameController::Instance())
        level->progress.score.scoreChange.Connect(*this, [this](int now, int) { CountTo(now); });
}

void ScoreBar::CountTo(int score) {
    constexpr float Duration = 1;
    if (counting) counting->Stop();
    // Starts from the number on display: a count to 300 interrupted at 180 goes on from 180.
    auto count = [this, from = shown, to = static_cast<float>(score)](float t) { Show(engine::Lerp(from, to, t)); };
    counting = Animate(Duration, count).By(engine::Ease::QuadInOut);
}

void ScoreBar::Show(float score) {
    shown = score;
    number->text = TextUtils::ScoreConverter(static_cast<int>(score));
    bar->SetValue(score / target);
    star->SetActive(score >= target);
}

} // namespace game
