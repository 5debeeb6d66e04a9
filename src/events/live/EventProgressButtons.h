#pragma once

#include "engine/ui/widgets/Slider.h"
#include "events/live/EventMetaButton.h"
#include "foundation/widgets/RoundProgressBar.h"

// Buttons that show how far it is to the next reward. What still flies to them is not counted yet.
namespace game {

// A bar with the next reward at its end. When something lands it fills up step by step, and each reward that is reached
// flies away to the player. Popups of events have the same bar.
class EventMetaButtonProgressbar : public EventMetaButton {
public:
    void UserDataUpdated(const UserData& userData) override;

    void Start();
    void OnDisable();

    template <class V> static void Fields(V& v) {
        EventMetaButton::Fields(v);
        v("progressText", &EventMetaButtonProgressbar::progressText);
        v("progressbar", &EventMetaButtonProgressbar::progressbar);
        v("rewardContainer", &EventMetaButtonProgressbar::rewardContainer);
        v("collected", &EventMetaButtonProgressbar::collected);
        v("chestScale", &EventMetaButtonProgressbar::chestScale);
        v("rewardScale", &EventMetaButtonProgressbar::rewardScale);
        v("showAmount", &EventMetaButtonProgressbar::showAmount);
    }

protected:
    void AnimateNewProgress() override;

private:
    void ShowProgress(); // as it was before the new amount
    void SetProgress(float progress, int target);
    engine::Object* CreateReward(int step);
    float ScaleOf(int step) const;
    engine::Routine AnimateProgress();
    engine::Routine Grow(float from, float to, int target);
    engine::Routine GiveReward(int step);

    engine::Ref<engine::Text> progressText;
    engine::Ref<engine::Slider> progressbar;
    engine::Ref<engine::Object> rewardContainer;
    engine::Ref<engine::Image> collected; // what this event counts
    float chestScale = 1;
    float rewardScale = 1;
    bool showAmount = true; // of the reward; a small picture has no room for it

    int newAmount = 0; // collected, and not yet seen on the bar
    bool progressAnimated = false;
};

// A ring around the picture.
class EventMetaButtonRoundProgressbar : public EventMetaButton {
public:
    void Init(std::string id) override;

    void OnEnable();

    template <class V> static void Fields(V& v) {
        EventMetaButton::Fields(v);
        v("roundProgressBar", &EventMetaButtonRoundProgressbar::roundProgressBar);
    }

protected:
    void AnimateNewProgress() override;

private:
    void ShowProgress();
    float Progress() const;
    engine::Routine Grow(float to);
    engine::Routine GrowTo(float to);

    engine::Ref<RoundProgressBar> roundProgressBar;
    float animatedValue = 0;
    bool animationInProcess = false;
};

} // namespace game
