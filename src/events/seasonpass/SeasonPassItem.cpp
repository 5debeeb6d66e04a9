/*
 * Shows one step in the list: its number, its two gifts and the line with the lock. SetView reads
 * how much progress the player has already seen and stores the first step beyond it, which decides
 * both the gifts' buttons and the line. It has to run before OnLayoutElementComponentAdd, which
 * compares the two, and the layout element must be there before the line can change.
 */
#include "events/seasonpass/SeasonPassItem.h"

#include "events/seasonpass/SeasonPassTrack.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/UserDataManager.h"

namespace game {

static const engine::Register<SeasonPassItem> known;

void SeasonPassItem::SetView(int of) {
    step = of;
    const int shown = SeasonPassOf(UserDataManager::UserData()).lastShowedMagicSticks;
    userNextRewardIndex = StretchAt(SeasonPassDataLoader::SeasonPassData(), shown).step;
    // The cell may now stand for another step, and a lock break still waiting from before would
    // mark that one as reached.
    CancelInvoke<&SeasonPassItem::BreakLock>();
    pointerText->Owner().SetActive(step > 0);
    pointerText->text = std::to_string(step);
    starPointer->SetActive(step == 0);
    freeGift->Fill(step);
    goldenGift->Fill(step);
    // With an index of 5, steps 0 to 4 are reached and step 5 gets the line.
    ShowReached(step < userNextRewardIndex);
}

void SeasonPassItem::ShowReached(bool reached) {
    pointerGreen->SetActive(reached);
    pointerOrange->SetActive(!reached);
    freeGift->ShowTakeButton(reached);
    goldenGift->ShowTakeButton(reached);
}

// --- the line before the next step

void SeasonPassItem::OnLayoutElementComponentAdd(engine::LayoutElement& element) {
    layoutElement = element;
    if (step == userNextRewardIndex)
        ShowLockLine(false);
    else
        HideLockLine(false);
}

void SeasonPassItem::Unlock() {
    constexpr float BreakTime = 0.25f;
    lockDefault->SetActive(false);
    lockBreak->SetActive(true);
    Invoke<&SeasonPassItem::BreakLock>(BreakTime);
}

void SeasonPassItem::BreakLock() {
    HideLockLine(true);
    ShowReached(true);
}

void SeasonPassItem::ShowLockLine(bool animated) {
    constexpr float WidthWithLine = 255, Time = 0.25f;
    lockDefault->SetActive(true);
    lockBreak->SetActive(false);
    ChangeLine(1, WidthWithLine, animated ? Time : 0);
}

void SeasonPassItem::HideLockLine(bool animated) {
    constexpr float Time = 0.5f;
    // Gives back the room that the line took: from 255 to the plain cell width of 200.
    ChangeLine(0, width, animated ? Time : 0);
}

void SeasonPassItem::ChangeLine(float alpha, float toWidth, float fadeTime) {
    constexpr float WidthTime = 0.25f;
    // Both old tweens have to stop even for a change at once, or they would go on writing over the
    // new values.
    if (fading) fading->Stop();
    if (widening) widening->Stop();
    if (fadeTime == 0) {
        lockLine->alpha = alpha;
        layoutElement->minWidth = toWidth;
        return;
    }
    // Starts from the present value, so a fade that was cut short goes on without a jump.
    auto fade = [this, from = lockLine->alpha, alpha](float t) { lockLine->alpha = engine::Lerp(from, alpha, t); };
    fading = Animate(fadeTime, fade).By(engine::Ease::QuadInOut);
    auto widen = [this, from = layoutElement->minWidth, toWidth](float t) {
        layoutElement->minWidth = engine::Lerp(from, toWidth, t);
    };
    widening = Animate(WidthTime, widen).By(engine::Ease::QuadInOut);
}

} // namespace game
