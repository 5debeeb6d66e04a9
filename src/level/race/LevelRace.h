#pragma once

#include "engine/animation/Animator.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "playerdata/apicore/api/LevelReplies.h"

namespace game {

// The race for the cup of a won level: the player's score runs round the ring towards that of the other player.
class LevelRace : public engine::Component {
public:
    // Whom the player races against; nobody in particular where none was found.
    static APICompetitionData Opponent();
    // Who has as much as the other one hasn't won.
    static bool IsWon(int score, int target) { return score > target; }

    // Calls back when the player has seen how it ended.
    void Begin(int score, int target, std::function<void()> ended);
    // The ring has done its work; the cup goes its own way.
    void HideRing();

    template <class V> static void Fields(V& v) {
        v("ring", &LevelRace::ring);
        v("bar", &LevelRace::progressBar);
        v("tip", &LevelRace::progressBarContainer);
        v("scoreText", &LevelRace::scoreTextField);
        v("targetText", &LevelRace::targetText);
        v("sparkles", &LevelRace::circleParticles);
        v("fillLength", &LevelRace::fillLength);
        v("tipStart", &LevelRace::tipStart);
        v("tipEnd", &LevelRace::tipEnd);
    }

private:
    void Show(float score, float target);

    engine::Ref<engine::Object> ring;
    engine::Ref<engine::Image> progressBar;
    engine::Ref<engine::Object> progressBarContainer; // turns with the end of the bar
    engine::Ref<engine::Text> scoreTextField;
    engine::Ref<engine::Text> targetText;
    engine::Ref<engine::Object> circleParticles;
    float fillLength = 1; // of the whole circle
    float tipStart = 0;   // degrees
    float tipEnd = -360;
};

} // namespace game
