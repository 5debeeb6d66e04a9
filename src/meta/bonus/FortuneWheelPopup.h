#pragma once

#include "foundation/screens/ScreenBase.h"
#include "foundation/tweens/UIAnimations.h"
#include "meta/bonus/FortuneWheelParts.h"
#include "meta/bonus/FortuneWheelWheel.h"
#include "meta/rewards/ChestRewardItem.h"
#include "meta/rewards/HintPanel.h"

namespace game {

// The fortune wheel: each turn costs one spin. The server says where it stops; what was won shows large before the
// wheel and flies to its counter. Until then the screen can't be left.
class FortuneWheelPopup : public ScreenBase {
public:
    void Show() override;
    void Hide() override;
    bool CanBeClosed() const { return IsShow() && !takeInProcess && !wheel->WaitForResult(); }
    void ClosePopup();
    void Play();

    void Update();

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("wheel", &FortuneWheelPopup::wheel);
        v("startButton", &FortuneWheelPopup::startButton);
        v("wings", &FortuneWheelPopup::wings);
        v("closeButton", &FortuneWheelPopup::closeButton);
        v("notEnoughPointsHint", &FortuneWheelPopup::notEnoughPointsHint);
        v("rewardBg", &FortuneWheelPopup::rewardBg);
        v("rewardPlace", &FortuneWheelPopup::rewardPlace);
        v("spinsSegment", &FortuneWheelPopup::spinsSegment);
    }
    template <class V> static void Operations(V& v) {
        v("ClosePopup", &FortuneWheelPopup::ClosePopup);
        v("Play", &FortuneWheelPopup::Play);
    }

private:
    void EnableInteractable() { interactable = true; }
    void InitRewards();
    void RollRequest();
    void Rolled(int rewardIndex, int spinsBefore);

    void ShowTakedReward();
    void HideTakedReward();
    void FlyRewards();
    void ActivateStartButton();
    void FadeRewardBackground();

    engine::Ref<FortuneWheelWheel> wheel;
    engine::Ref<FortuneWheelStartButton> startButton;
    engine::Ref<FortuneWheelPopupWings> wings;
    engine::Ref<DefaultScaleAnimationComponent> closeButton;
    engine::Ref<TextHintPanel> notEnoughPointsHint;
    engine::Ref<engine::Image> rewardBg;          // darkens the wheel behind what was won
    engine::Ref<engine::Object> rewardPlace;      // where that is shown
    engine::Ref<engine::Object> spinsSegment;     // below the arrow, where it comes from
    engine::Ref<ChestRewardItem> chestRewardItem; // of the last turn

    int rewardIndex = -1;
    bool takeInProcess = false;
    bool interactable = false;
    bool showReward = false;
};

} // namespace game
