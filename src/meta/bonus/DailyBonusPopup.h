#pragma once

#include "engine/animation/Animator.h"
#include "foundation/screens/ScreenBase.h"
#include "meta/bonus/DailyBonusDay.h"

namespace game {

// The calendar of the daily bonus. A tap anywhere takes every day that is ready, and lets its rewards fly.
class DailyBonusPopup : public ScreenBase {
public:
    void Show() override;
    void InitRewards();
    void EnableInteractable();
    void Take();

    void Update();

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("days", &DailyBonusPopup::days);
        v("tapToContinueText", &DailyBonusPopup::tapToContinueText);
    }

private:
    void ShowPrompt(bool shown);

    std::vector<engine::Ref<DailyBonusDay>> days;
    engine::Ref<engine::Animator> tapToContinueText;
    bool takeInProcess = false;
    bool interactable = false;
};

} // namespace game
