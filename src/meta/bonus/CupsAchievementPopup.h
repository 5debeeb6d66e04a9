#pragma once

#include "engine/ui/widgets/ListView.h"
#include "foundation/screens/ScreenBase.h"
#include "playerdata/apicore/files/CupsData.h"

namespace game {

// The track of cup steps as a band that can be dragged. It opens at the first reward to take, or where the player
// stands.
class CupsAchievementEnhancedScroller : public engine::Component, public engine::ListSource {
public:
    void Initialize();
    // Lets the steps in sight show what has changed.
    void Refresh() { scroller->Refresh(); }

    int CellCount(engine::ListView& list) override;
    float CellSize(engine::ListView& list, int index) override;
    engine::ListCell& MakeCell(engine::ListView& list, int index) override;

    void Awake() { scroller->SetSource(*this); }

    template <class V> static void Fields(V& v) {
        v("scroller", &CupsAchievementEnhancedScroller::scroller);
        v("scrollRect", &CupsAchievementEnhancedScroller::scrollRect);
        v("rewardsItem", &CupsAchievementEnhancedScroller::rewardsItem);
    }

private:
    engine::Routine ShowCurrentStep();

    engine::Ref<engine::ListView> scroller;
    engine::Ref<engine::ScrollView> scrollRect;
    engine::Template rewardsItem;
    int currentIndex = 0; // the first step not reached yet
    int firstIndex = 0;   // of the steps in sight when it opens
};

// What was won with the cups that levels bring.
class CupsAchievementPopup : public ScreenBase {
public:
    void Show() override;
    void TakeReward(int rewardIndex);

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("scroller", &CupsAchievementPopup::scroller);
    }

private:
    engine::Ref<CupsAchievementEnhancedScroller> scroller;
};

} // namespace game
