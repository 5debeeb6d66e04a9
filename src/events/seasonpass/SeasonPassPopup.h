#pragma once

#include "engine/text/Text.h"
#include "engine/ui/CanvasGroup.h"
#include "events/live/EventTimerText.h"
#include "events/seasonpass/SeasonPassList.h"
#include "foundation/buttons/ButtonComponent.h"
#include "foundation/screens/ScreenBase.h"

namespace game {

// The season pass: the track with its gifts, or in the same place the offer of the golden pass.
class SeasonPassPopup : public ScreenBase {
public:
    using ScreenBase::Show;
    // Once more while it is open, it shows the track anew.
    void Show() override;
    void Hide() override;
    void OnBuyClick();
    // From the offer back to the track, from there to the map.
    void CloseButton();

    void TakeReward(int rewardIndex, bool freeReward);
    void TakeSafe();

    void OnDisable();

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("timer", &SeasonPassPopup::timer);
        v("timerBuyWindow", &SeasonPassPopup::timerBuyWindow);
        v("canvasGroup", &SeasonPassPopup::canvasGroup);
        v("progressBar", &SeasonPassPopup::progressBar);
        v("scroller", &SeasonPassPopup::scroller);
        v("goldenTicketButton", &SeasonPassPopup::goldenTicketButton);
        v("goldenTicketExistText", &SeasonPassPopup::goldenTicketExistText);
        v("spineRect", &SeasonPassPopup::spineRect);
        v("ticketBuyTextField", &SeasonPassPopup::ticketBuyTextField);
        v("generalContent", &SeasonPassPopup::generalContent);
        v("buyContent", &SeasonPassPopup::buyContent);
    }
    template <class V> static void Operations(V& v) {
        v("CloseButton", &SeasonPassPopup::CloseButton);
        v("TakeSafe", &SeasonPassPopup::TakeSafe);
    }

private:
    void ShowView(bool buy);
    void SlideCharacter(engine::Vec2 to, float time);
    void Lock(bool on) { canvasGroup->interactable = !on; }

    engine::Ref<EventTimerText> timer;
    engine::Ref<EventTimerText> timerBuyWindow;
    engine::Ref<engine::CanvasGroup> canvasGroup; // locked while something is being taken
    engine::Ref<SeasonPassProgressBar> progressBar;
    engine::Ref<SeasonPassEnhancedScroller> scroller;
    engine::Ref<engine::Object> goldenTicketButton;    // to the offer
    engine::Ref<engine::Object> goldenTicketExistText; // in its place once the pass is bought
    engine::Ref<engine::Object> spineRect;             // the character that looks over the panel
    engine::Ref<engine::Text> ticketBuyTextField;
    engine::Ref<engine::Object> generalContent;
    engine::Ref<engine::Object> buyContent;
    engine::Ref<engine::Tween> spineAnimationTween;
};

// Shows the offer of the golden pass.
class SeasonPassPopupShowBuyButton : public ButtonComponent {
public:
    void OnClick() override;
};

} // namespace game
