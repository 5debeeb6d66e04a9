#pragma once

#include "engine/animation/Animator.h"
#include "engine/text/Text.h"
#include "engine/ui/widgets/Slider.h"

namespace game {

// The score beside the board: a number that counts up, on a bar that is full at the score of the other player.
// Then the star at its end lights up.
class ScoreBar : public engine::Component {
public:
    void Start();

    template <class V> static void Fields(V& v) {
        v("number", &ScoreBar::number);
        v("bar", &ScoreBar::bar);
        v("star", &ScoreBar::star);
        v("opponentText", &ScoreBar::opponentText);
    }

private:
    void CountTo(int score);
    void Show(float score);

    engine::Ref<engine::Text> number;
    engine::Ref<engine::Slider> bar;
    engine::Ref<engine::Object> star;
    engine::Ref<engine::Text> opponentText; // who is to be beaten, and what they have
    engine::Ref<engine::Tween> counting;
    float shown = 0;
    float target = 1;
};

} // namespace game
