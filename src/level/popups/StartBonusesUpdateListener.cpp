/*
 * Keeps a start bonus button in step with the player's stock. New user data leads to
 * UpdateBoostersCount, which reads amount, lock and endless state for the button's pack and passes
 * them to UpdateButton. The timer counts an endless bonus down and sends the data update event
 * once its end has passed. The unlock animation forces the locked look first, and after a delay
 * returns to the stock's values with an effect and a sound.
 */
#include "level/popups/StartBonusesUpdateListener.h"

#include "foundation/format/StringExtend.h"
#include "foundation/sound/SoundSheduler.h"
#include "level/LevelHandover.h"
#include "level/popups/StartBoosterButton.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/TimeUtil.h"

namespace game {

static const engine::Register<StartBonusesUpdateListener, EndlessStartBoosterTimer,
                              StartBonusesUnlockAnimationController>
    known;

void EndlessStartBoosterTimer::Update() {
    int64_t remaining = eventEndTime - TimeUtil::TimeNow(UserDataManager::UserData());
    // Times are in milliseconds, so 1500 left show as 1 second. The clamp keeps a passed end from
    // showing as negative and a distant one from overflowing the int.
    timerText->text = StringExtend::GetTimerString(
        static_cast<int>(std::clamp<int64_t>(remaining / 1000, 0, std::numeric_limits<int>::max())));
    if (remaining < 0) UserDataManager::Instance().SendDataUpdatedEvent();
}

void StartBonusesUpdateListener::UpdateBoostersCount() {
    const BoosterStock& stock = UserDataManager::Instance().boosters;
    int pack = Get<StartBoosterButton>()->Index();
    UpdateButton(stock.GetStartBonusesAmount(pack), stock.StartBonusesUnlocked(pack), stock.StartBonusIsEndless(pack));
}

void StartBonusesUpdateListener::UpdateButton(int packAmount, bool bonusesUnlocked, bool endlessBonus) {
    StartBoosterButton& button = *Get<StartBoosterButton>();
    int pack = button.Index();
    ShowAmount(packAmount, bonusesUnlocked && !endlessBonus);
    ShowLock(bonusesUnlocked, BoosterStock::GetStartBonusesUnlockLevel(pack));
    endlessBadge->SetActive(endlessBonus);
    endlessStartBoosterTimer->Owner().SetActive(endlessBonus);
    if (endlessBonus) {
        button.SetEndless(true);
        endlessStartBoosterTimer->SetEndTime(UserDataManager::Instance().boosters.GetStartBoosterEndlessTimeEnd(pack));
        LevelHandover::Instance().SetStartBoosterSelected(pack, false); // it costs nothing
    } else {
        // SetSelected also clears the button's endless flag, so a bonus whose free time is over
        // can be ticked again. It starts unticked, because the endless branch had stored false in
        // LevelHandover.
        button.SetSelected(LevelHandover::Instance().IsStartBoosterSelected(pack));
    }
}

void StartBonusesUpdateListener::ShowUnlocking() {
    // Shown whatever the stock says, since the bonus may already be unlocked there. BreakLock puts
    // the real values back.
    UpdateButton(0, false, false);
    SetColored(true);
}

void StartBonusesUnlockAnimationController::AnimateUnlock(float delay) {
    if (auto* listener = Get<StartBonusesUpdateListener>()) listener->ShowUnlocking();
    Invoke<&StartBonusesUnlockAnimationController::BreakLock>(delay);
}

void StartBonusesUnlockAnimationController::BreakLock() {
    constexpr float EffectTime = 2;
    if (auto* listener = Get<StartBonusesUpdateListener>()) listener->UpdateBoostersCount();
    // If no effect can be made, the redraw above and the sound below still take place.
    if (engine::Object* effect = lockAnimationPrefab.Make(GetWorld(), &Owner())) {
        effect->SetPosition(originalLock->Center());
        effect->Destroy(EffectTime);
    }
    SoundSheduler::Play("map_reward_appear_02_snd");
}

} // namespace game
