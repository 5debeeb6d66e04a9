#pragma once

#include "engine/text/Text.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/ListView.h"
#include "engine/ui/widgets/Slider.h"
#include "playerdata/apicore/files/CupsData.h"

namespace game {

// One step of the cups track: its reward on a stand, the cups it needs, and the piece of the bar that leads to it.
class CupsAchievementItem : public engine::ListCell {
public:
    void SetData(int index, int lastCupProgress, const CupData& step, bool isCurrentItem);
    // It counts as taken at once.
    void TakeReward();

    void Refresh() override;

    template <class V> static void Fields(V& v);
    template <class V> static void Operations(V& v) { v("TakeReward", &CupsAchievementItem::TakeReward); }

private:
    void CreateReward();
    void ShowProgress();
    void ShowState();
    void SetStand(std::string_view look);
    void MoveReward(float y);

    engine::Ref<engine::Object> content; // the reward on its stand; it rises when it can be taken
    engine::Ref<engine::Object> rewardContainer;
    engine::Ref<engine::CanvasGroup> rewardContainerCanvasGroup;
    engine::Ref<engine::Slider> progressSlider;
    engine::Ref<engine::Object> standardBackground, cutBackground; // the bar begins at the first step
    engine::Ref<engine::Object> countLeft;                         // its 0
    engine::Ref<engine::Object> handleArea;
    engine::Ref<engine::Text> handleCountTextField;
    engine::Ref<engine::Text> countTextField;
    engine::Ref<engine::Object> checkMark;
    engine::Ref<engine::Button> takeButton;
    engine::Ref<engine::Object> light; // behind what can be taken
    engine::Ref<engine::Image> stand;
    engine::Ref<engine::Image> progressBarClimb; // from the bar up to the stand
    engine::Color climbColorDefault, climbColorTaken;
    engine::Ref<engine::Image> countBack;
    float contentYDefault = 0;
    float contentYReadyToTake = 0;
    engine::Ref<engine::Tween> takeAnimationTween;

    int itemIndex = 0;
    int lastProgress = 0; // the cups of the step before
    bool isCurrent = false;
    const CupData* data = nullptr;
};

template <class V> void CupsAchievementItem::Fields(V& v) {
    v("content", &CupsAchievementItem::content);
    v("rewardContainer", &CupsAchievementItem::rewardContainer);
    v("rewardContainerCanvasGroup", &CupsAchievementItem::rewardContainerCanvasGroup);
    v("progressSlider", &CupsAchievementItem::progressSlider);
    v("standardBackground", &CupsAchievementItem::standardBackground);
    v("cutBackground", &CupsAchievementItem::cutBackground);
    v("countLeft", &CupsAchievementItem::countLeft);
    v("handleArea", &CupsAchievementItem::handleArea);
    v("handleCountTextField", &CupsAchievementItem::handleCountTextField);
    v("countTextField", &CupsAchievementItem::countTextField);
    v("checkMark", &CupsAchievementItem::checkMark);
    v("takeButton", &CupsAchievementItem::takeButton);
    v("light", &CupsAchievementItem::light);
    v("stand", &CupsAchievementItem::stand);
    v("progressBarClimb", &CupsAchievementItem::progressBarClimb);
    v("climbColorDefault", &CupsAchievementItem::climbColorDefault);
    v("climbColorTaken", &CupsAchievementItem::climbColorTaken);
    v("countBack", &CupsAchievementItem::countBack);
    v("contentYDefault", &CupsAchievementItem::contentYDefault);
    v("contentYReadyToTake", &CupsAchievementItem::contentYReadyToTake);
}

} // namespace game
