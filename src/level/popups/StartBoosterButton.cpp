/*
 * Decides what a press on a start bonus does. After the tutorial's consent the cases are tested in
 * order: endless shows a hint, locked shows a hint with the unlock level, in stock toggles the
 * tick, and used up opens the purchase screen. A toggle is also stored in LevelHandover, so that
 * the button and the handover agree.
 */
#include "level/popups/StartBoosterButton.h"

#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/Screens.h"
#include "foundation/sound/SoundSheduler.h"
#include "level/LevelHandover.h"
#include "level/popups/BuyStartBonusPopup.h"
#include "level/popups/PlayMetaScreen.h"
#include "playerdata/UserDataManager.h"

namespace game {

static const engine::Register<StartBoosterButton> known;

void StartBoosterButton::SetSelected(bool value) {
    // Any call ends the endless state, even one with false.
    endless = false;
    selected = value;
    SetGlow(value);
    checkmark->SetActive(value);
}

void StartBoosterButton::SetEndless(bool value) {
    endless = value;
    SetGlow(value);
    checkmark->SetActive(false);
}

void StartBoosterButton::OnClick() {
    if (!TutorialPort::Instance().AllowsBelowHighlighted(Owner())) return;
    const BoosterStock& stock = UserDataManager::Instance().boosters;
    auto* popup = Owner().GetInParents<PlayMetaScreen>();
    // Comes first, so an endless bonus is neither toggled nor offered for sale, even with an
    // amount of 0.
    if (endless) {
        if (popup) popup->ShowBoosterEndlessHint();
    } else if (!stock.StartBonusesUnlocked(index)) {
        if (popup) popup->ShowBoosterUnavailableHint(stock.GetStartBonusesUnlockLevel(index));
        lockAnimator->SetTrigger("Animate");
        SoundSheduler::Play("m3_wrong_match_snd");
    } else if (stock.GetStartBonusesAmount(index) > 0) {
        SetSelected(!selected);
        // Passes the new value, as SetSelected has just written it.
        LevelHandover::Instance().SetStartBoosterSelected(index, selected);
    } else {
        Screens::Instance().ShowScreen(BuyStartBonusData{index}, true);
    }
}

} // namespace game
