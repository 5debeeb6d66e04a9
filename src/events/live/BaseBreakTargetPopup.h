#pragma once

#include "engine/ui/Image.h"
#include "events/live/ChallengeEventPopup.h"
#include "events/live/RememberedSlider.h"
#include "foundation/localization/ILocalizer.h"
#include "meta/rewards/HintPanel.h"

namespace game {

// Three targets on one bar, each with a chest that can be taken once enough has been collected.
class BaseBreakTargetPopup : public ChallengeEventPopup, public ILocalizer {
public:
    void TakeReward() override;
    void Localize() override { UpdateButtons(); }
    // The bar's value for so many points. It jumps from one side of a target's picture to the other.
    float SliderValue(const EventData& config, int points) const;

    template <class V> static void Fields(V& v) {
        ChallengeEventPopup::Fields(v);
        v("defaultDesc", &BaseBreakTargetPopup::defaultDesc);
        v("takeDesc", &BaseBreakTargetPopup::takeDesc);
        v("progressSlider", &BaseBreakTargetPopup::progressSlider);
        v("firstTargetMin", &BaseBreakTargetPopup::firstTargetMin);
        v("firstTargetMax", &BaseBreakTargetPopup::firstTargetMax);
        v("secondTargetMin", &BaseBreakTargetPopup::secondTargetMin);
        v("secondTargetMax", &BaseBreakTargetPopup::secondTargetMax);
        v("eventTextDesc", &BaseBreakTargetPopup::eventTextDesc);
        v("eventItemKey", &BaseBreakTargetPopup::eventItemKey);
    }

protected:
    void Draw() override;
    void UpdateButtons() override;
    engine::Vec2 GetSelfChestPosition() const override;

private:
    engine::Ref<engine::Text> defaultDesc;
    engine::Ref<engine::Object> takeDesc; // seen instead while there is something to take
    engine::Ref<RememberedSlider> progressSlider;
    float firstTargetMin = 0.22f;
    float firstTargetMax = 0.325f;
    float secondTargetMin = 0.56f;
    float secondTargetMax = 0.68f;
    std::string eventTextDesc; // the keys of the text and of what is collected
    std::string eventItemKey;
};

// One of the targets. A tap tells what its chest holds and how much is missing.
class BaseBreakTargetButton : public ButtonComponent, public ILocalizer {
public:
    int RewardIndex() const { return rewardIndex; }
    void OnClick() override { ShowChestRewards(); }
    void Localize() override;
    // Any other bubble closes by itself with the same press.
    void ShowChestRewards();

    void OnEnable();

    template <class V> static void Fields(V& v) {
        v("rewardIndex", &BaseBreakTargetButton::rewardIndex);
        v("infoPanel", &BaseBreakTargetButton::infoPanel);
        v("rewardsHintText", &BaseBreakTargetButton::rewardsHintText);
        v("takeHighlight", &BaseBreakTargetButton::takeHighlight);
        v("next", &BaseBreakTargetButton::next);
        v("closed", &BaseBreakTargetButton::closed);
        v("taken", &BaseBreakTargetButton::taken);
        v("takenBack", &BaseBreakTargetButton::takenBack);
        v("takenFront", &BaseBreakTargetButton::takenFront);
        v("countKey", &BaseBreakTargetButton::countKey);
        v("hintKey", &BaseBreakTargetButton::hintKey);
    }

private:
    void Introduce(); // what comes next says so by itself
    void ShowChest(int chestId);

    int rewardIndex = 0; // which of the event's rewards
    engine::Ref<RewardsHintPanel> infoPanel;
    engine::Ref<engine::Text> rewardsHintText;
    engine::Ref<engine::Object> takeHighlight;
    engine::Ref<engine::Object> next;  // the light around the target that is collected for now
    engine::Ref<engine::Image> closed; // the chest, until it is taken
    engine::Ref<engine::Object> taken; // and afterwards: open, with a tick
    engine::Ref<engine::Image> takenBack;
    engine::Ref<engine::Image> takenFront;
    std::string countKey;
    std::string hintKey;
    int missing = 0; // until its chest can be taken
};

} // namespace game
