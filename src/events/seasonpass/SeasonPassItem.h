#pragma once

#include "engine/text/Text.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/widgets/ListView.h"
#include "events/seasonpass/SeasonPassGift.h"

namespace game {

// One step of the track: its number, the golden gift above it, the free one below. A dashed line with a lock stands
// before the first step that isn't reached yet; the step makes room for it.
class SeasonPassItem : public engine::ListCell {
public:
    static constexpr float width = 200;

    void SetView(int step);
    int Step() const { return step; }

    // The bar above has filled up to it: the lock breaks, and its gifts can be taken.
    void Unlock();
    void ShowLockLine(bool animated);
    void HideLockLine(bool animated);

    void Refresh() override { SetView(step); }
    void OnLayoutElementComponentAdd(engine::LayoutElement& element) override;

    template <class V> static void Fields(V& v) {
        v("pointerText", &SeasonPassItem::pointerText);
        v("starPointer", &SeasonPassItem::starPointer);
        v("pointerGreen", &SeasonPassItem::pointerGreen);
        v("pointerOrange", &SeasonPassItem::pointerOrange);
        v("freeGift", &SeasonPassItem::freeGift);
        v("goldenGift", &SeasonPassItem::goldenGift);
        v("lockLine", &SeasonPassItem::lockLine);
        v("lockDefault", &SeasonPassItem::lockDefault);
        v("lockBreak", &SeasonPassItem::lockBreak);
    }

private:
    void ShowReached(bool reached);
    void BreakLock();
    // At once where there is no time.
    void ChangeLine(float alpha, float toWidth, float fadeTime);

    engine::Ref<engine::Text> pointerText;
    engine::Ref<engine::Object> starPointer; // instead of the number of the first step
    engine::Ref<engine::Object> pointerGreen;
    engine::Ref<engine::Object> pointerOrange; // not reached yet
    engine::Ref<SeasonPassGift> freeGift;
    engine::Ref<SeasonPassGift> goldenGift;
    engine::Ref<engine::CanvasGroup> lockLine;
    engine::Ref<engine::Object> lockDefault;
    engine::Ref<engine::Object> lockBreak;

    engine::Ref<engine::LayoutElement> layoutElement;
    engine::Ref<engine::Tween> fading;
    engine::Ref<engine::Tween> widening;
    int step = 0;
    int userNextRewardIndex = 0; // the first step that the player hasn't seen reached
};

} // namespace game
