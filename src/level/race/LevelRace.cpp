/*
 * Plays out the comparison of two scores on a ring. Begin counts up from 0, with Show drawing each
 * step, then picks the animator's ending and calls back. HideRing is left to the caller. Opponent
 * and IsWon are static, so others can use them without a ring.
 */
#include "level/race/LevelRace.h"

#include "foundation/format/StringExtend.h"
#include "foundation/sound/SoundSheduler.h"
#include "foundation/tweens/TweenUtil.h"
#include "server/client/CompetitionDataLoader.h"

namespace game {

static const engine::Register<LevelRace> known;

APICompetitionData LevelRace::Opponent() {
    return CompetitionDataLoader::Instance().competitionData.value_or(APICompetitionData());
}

void LevelRace::Begin(int score, int target, std::function<void()> ended) {
    constexpr float Duration = 1, Delay = 0.4f;
    SoundSheduler::Play("m3_chest_scale_snd");
    targetText->text = TextUtils::ScoreConverter(target);
    Show(0, static_cast<float>(target));
    auto run = [this, score, target](float t) { Show(t * static_cast<float>(score), static_cast<float>(target)); };
    Animate(Duration, run).Delay(Delay).By(engine::Ease::QuadInOut).Then([this, score, target, ended] {
        // An equal score fills the ring completely and still takes the losing branch.
        bool won = IsWon(score, target);
        ring->Get<engine::Animator>()->SetBool(won ? "won" : "turnOff", true);
        if (won) {
            circleParticles->SetActive(true);
        } else {
            SoundSheduler::Play("r_m3_cup_crack_snd");
        }
        ended();
    });
}

void LevelRace::Show(float score, float target) {
    // The bar stays full once the target is passed while the number runs on: 3000 against 2000
    // fills it at t = 2/3. A target of 0 counts as full, which avoids the division.
    float part = target > 0 ? engine::Clamp01(score / target) : 1;
    progressBar->fillAmount = fillLength * part;
    progressBarContainer->SetLocalRotation(engine::Lerp(tipStart, tipEnd, part));
    // Has to follow the turn of the container, which would otherwise leave its children tilted.
    for (const auto& face : progressBarContainer->Children()) face->SetRotation(0);
    scoreTextField->text = TextUtils::ScoreConverter(static_cast<int>(score));
}

void LevelRace::HideRing() {
    constexpr float Duration = 0.8f;
    circleParticles->SetActive(false);
    TweenUtil::ScaleTween(*ring, 0, Duration);
}

} // namespace game
