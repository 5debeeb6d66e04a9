#pragma once

#include "engine/text/Text.h"
#include "engine/ui/widgets/Slider.h"
#include "events/seasonpass/SeasonPassTrack.h"

namespace game {

// How far it is to the next step. When it appears it fills with the wands that were won since the player last saw it,
// and the steps that are reached spring open.
class SeasonPassProgressBar : public engine::Component {
public:
    void InvokeAnimateProgress();
    bool AnimationInProcess() const { return animationInProcess; }
    // At once where it rests. A later wish takes the place of an earlier one.
    void WhenDone(std::function<void()> done);

    template <class V> static void Fields(V& v) {
        v("progressPointerText", &SeasonPassProgressBar::progressPointerText);
        v("pointerText", &SeasonPassProgressBar::pointerText);
        v("coinsIcons", &SeasonPassProgressBar::coinsIcons);
        v("infoText", &SeasonPassProgressBar::infoText);
        v("slider", &SeasonPassProgressBar::slider);
        v("itemsContainer", &SeasonPassProgressBar::itemsContainer);
    }

private:
    void AnimateProgress();
    void AnimateProgressIn(float delay);
    void Show(const SeasonPassStretch& stretch);
    void ShowAmount(float amount, int target);
    void Fill(const SeasonPassStretch& stretch, int added);
    void AnimateUnlock();
    void AnimateCoinsToSafeFly();
    void PutCoinsIntoSafe();
    void Finish();

    engine::Ref<engine::Text> progressPointerText; // the number of the next step
    engine::Ref<engine::Object> pointerText;       // the plate around it
    engine::Ref<engine::Object> coinsIcons;        // beyond the last step: what the next pack brings
    engine::Ref<engine::Text> infoText;
    engine::Ref<engine::Slider> slider;
    engine::Ref<engine::Object> itemsContainer; // the steps in sight

    bool animationInProcess = false;
    engine::Ref<engine::Tween> movement;
    std::function<void()> animationDone;
};

} // namespace game
