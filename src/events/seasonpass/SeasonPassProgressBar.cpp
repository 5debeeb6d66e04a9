/*
 * Fills the season pass bar piece by piece, from the wands last shown to those the player now has.
 * Each round of AnimateProgress reads the player's record afresh, then fills, pays coins into the
 * safe or finishes; the first two schedule another round after a pause. The flag
 * animationInProcess stays true from InvokeAnimateProgress to Finish, which then runs the callback
 * left with WhenDone.
 */
#include "events/seasonpass/SeasonPassProgressBar.h"

#include "events/seasonpass/SeasonPassItem.h"
#include "events/seasonpass/SeasonPassSafe.h"
#include "foundation/sound/SoundSheduler.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/GameConstants.h"

namespace game {

static const engine::Register<SeasonPassProgressBar> known;

static constexpr float NextStepDelay = 0.25f;

static SeasonPassStretch Stretch(int magicSticks) {
    return StretchAt(SeasonPassDataLoader::SeasonPassData(), magicSticks);
}

void SeasonPassProgressBar::InvokeAnimateProgress() {
    constexpr float Delay = 0.1f;
    animationInProcess = true;
    if (movement) movement->Stop();
    AnimateProgressIn(Delay);
}

// Cancelling first keeps a single round pending, even if a new start comes while the last one
// still waits.
void SeasonPassProgressBar::AnimateProgressIn(float delay) {
    CancelInvoke<&SeasonPassProgressBar::AnimateProgress>();
    Invoke<&SeasonPassProgressBar::AnimateProgress>(delay);
}

void SeasonPassProgressBar::WhenDone(std::function<void()> done) {
    if (animationInProcess)
        animationDone = std::move(done);
    else
        done();
}

// The flag falls and the callback is moved out before it runs, so the callback may itself call
// WhenDone or start the bar again.
void SeasonPassProgressBar::Finish() {
    animationInProcess = false;
    if (auto done = std::exchange(animationDone, {})) done();
}

// One piece of the way; the next one follows by itself until everything that was won has been seen.
void SeasonPassProgressBar::AnimateProgress() {
    const UserSeasonPass pass = SeasonPassOf(UserDataManager::UserData());
    const SeasonPassStretch stretch = Stretch(pass.lastShowedMagicSticks);
    const int won = pass.magicSticks - pass.lastShowedMagicSticks;
    const int missing = stretch.target - stretch.amount;
    UserDataManager::Instance().UpdateLastShowedSeasonPass();
    Show(stretch);
    // A piece never runs past the next step: at 3 of 10 with 12 wands won, missing is 7, so only 7
    // are filled now.
    if (won > 0 && missing > 0) return Fill(stretch, std::min(missing, won));
    if (stretch.fillsSafe && missing <= 0) return AnimateCoinsToSafeFly();
    Finish();
}

// --- the bar

void SeasonPassProgressBar::Show(const SeasonPassStretch& stretch) {
    pointerText->SetActive(!stretch.fillsSafe);
    coinsIcons->SetActive(stretch.fillsSafe);
    progressPointerText->text = std::to_string(stretch.step);
    if (auto* coins = coinsIcons->GetBelow<engine::Text>())
        coins->text = std::to_string(GameConstants::seasonPassCoinsCountInGoldPack);
    ShowAmount(static_cast<float>(stretch.amount), stretch.target);
}

// The number drops fractions while the slider glides: 6.5 of 10 reads 6/10 at 0.65. A target of
// zero gives an empty bar instead of a division by zero.
void SeasonPassProgressBar::ShowAmount(float amount, int target) {
    slider->SetValue(target > 0 ? amount / static_cast<float>(target) : 0);
    infoText->text = std::to_string(static_cast<int>(amount)) + "/" + std::to_string(target);
}

void SeasonPassProgressBar::Fill(const SeasonPassStretch& stretch, int added) {
    constexpr float Delay = 0.15f, Time = 0.5f;
    auto grow = [this, stretch, added](float t) {
        ShowAmount(static_cast<float>(stretch.amount) + t * static_cast<float>(added), stretch.target);
    };
    movement = Animate(Time, grow)
                   .Delay(Delay)
                   .By(engine::Ease::QuadInOut)
                   .First([] { SoundSheduler::Play("m3_chest_scale_snd"); })
                   .Then([this, isFull = stretch.amount + added == stretch.target] {
                       if (isFull) AnimateUnlock();
                       AnimateProgressIn(NextStepDelay);
                   });
}

void SeasonPassProgressBar::AnimateUnlock() {
    // The step comes from the full count, not from the piece just shown, so several steps won at
    // once all unlock together.
    const int next = Stretch(SeasonPassOf(UserDataManager::UserData()).magicSticks).step;
    for (auto* item : itemsContainer->GetAllBelow<SeasonPassItem>()) {
        if (item->Step() == next) item->ShowLockLine(true);
        if (item->Step() < next) item->Unlock();
    }
}

// --- the safe

void SeasonPassProgressBar::AnimateCoinsToSafeFly() {
    constexpr float Time = 0.8f;
    if (!itemsContainer->GetBelow<SeasonPassSafe>()) return PutCoinsIntoSafe();
    movement = Animate(Time, [](float) {}).Then([this] { PutCoinsIntoSafe(); });
}

// The server has done so already, when the level was won.
void SeasonPassProgressBar::PutCoinsIntoSafe() {
    auto& manager = UserDataManager::Instance();
    auto& pass = manager.userData.userSeasonPass;
    // A reply may have brought the server's own count meanwhile.
    if (pass && Stretch(pass->magicSticks).fillsSafe &&
        Stretch(pass->magicSticks).amount >= GameConstants::seasonPassCoinsToGoldPack) {
        // Both counts end up equal, so the next round finds nothing newly won. With packs of 10
        // wands, 23 leave 13, then 3, and the round after that finishes.
        pass->magicSticks -= GameConstants::seasonPassCoinsToGoldPack;
        pass->lastShowedMagicSticks = pass->magicSticks;
        pass->coins += GameConstants::seasonPassCoinsCountInGoldPack;
        if (auto* safe = itemsContainer->GetBelow<SeasonPassSafe>()) safe->UpdateProgress();
        manager.SendDataUpdatedEvent();
    }
    // Needed even when nothing was paid in: without another round Finish would not be reached and
    // the callback would keep waiting.
    AnimateProgressIn(NextStepDelay);
}

} // namespace game
