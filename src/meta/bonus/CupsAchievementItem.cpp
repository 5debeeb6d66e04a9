/*
 * Fills one cell of the cups track and plays the taking of its reward. `SetData` stores the step
 * and builds the reward, and `Refresh` then shows progress and state from the player's data as
 * they are now. `TakeReward` runs ahead of those data: it makes the step look taken and only then
 * hands the index to the popup. A later `Refresh` shows again whatever the data say.
 */
#include "meta/bonus/CupsAchievementItem.h"

#include "engine/graphics/SpriteCatalogue.h"
#include "meta/bonus/CupsAchievementPopup.h"
#include "meta/rewards/ChestRewardItem.h"
#include "meta/rewards/RewardChest.h"
#include "meta/rewards/TakenRewardAnimation.h"
#include "playerdata/RewardsResources.h"
#include "playerdata/UserDataManager.h"

namespace game {

static const engine::Register<CupsAchievementItem> known;

static constexpr float PaleAlpha = 0.5f; // of what was taken

// The player's cups data must exist by the time a cell is filled; nothing here checks for null.
static const UserCupsData& Player() { return *UserDataManager::UserData().userCupsData; }

void CupsAchievementItem::SetData(int index, int lastCupProgress, const CupData& step, bool isCurrentItem) {
    itemIndex = index;
    lastProgress = lastCupProgress;
    // Only the address is kept, so the list of steps must outlive the cell or stay in place until
    // the next `SetData`.
    data = &step;
    isCurrent = isCurrentItem;
    CreateReward();
    Refresh();
}

void CupsAchievementItem::Refresh() {
    ShowProgress();
    ShowState();
}

// A chest gets the whole list of rewards; without a chest only the first one is shown, and an
// empty list leaves the stand bare. What the cell held before is destroyed first, because
// `SetData` may give it another step.
void CupsAchievementItem::CreateReward() {
    constexpr float ChestScale = 1.2f, HintScale = 0.8f, ChestY = 78;
    rewardContainer->DestroyChildrenNow();
    if (data->chestReward) {
        RewardChest* chest = RewardChest::Make(*rewardContainer, "Chest6", data->reward);
        if (!chest) return;
        chest->Owner().SetAnchoredPosition({0, ChestY});
        chest->Owner().SetLocalScale(ChestScale);
        chest->HintButton().ScaleHint(HintScale);
    } else if (!data->reward.empty()) {
        const RewardData& reward = data->reward.front();
        ChestRewardItem::Make(RewardsResources::Instance().GetCupsRewardTemplate(reward.reward), *rewardContainer,
                              reward);
    }
}

void CupsAchievementItem::ShowProgress() {
    const int cups = Player().cupsCount;
    const bool isFirst = itemIndex == 0;
    standardBackground->SetActive(!isFirst);
    cutBackground->SetActive(isFirst);
    countLeft->SetActive(isFirst);
    // Counts from the step before: with 10 cups there, 30 here and 15 in hand, 5 of 20 fill a
    // quarter. Fewer than 10 give an empty bar and more than 30 a full one. A step that needs no
    // more cups than the last stays at 0 instead of dividing by zero.
    auto done = static_cast<float>(cups - lastProgress), all = static_cast<float>(data->cupCount - lastProgress);
    progressSlider->SetValue(all > 0 ? engine::Clamp01(done / all) : 0);
    handleArea->SetActive(isCurrent);
    handleCountTextField->text = std::to_string(cups);
    countTextField->text = std::to_string(data->cupCount);
}

void CupsAchievementItem::ShowState() {
    const bool reached = Player().cupsCount >= data->cupCount;
    const auto takenSteps = Player().GetTakenRewardsList();
    const bool taken = std::ranges::find(takenSteps, itemIndex) != takenSteps.end();
    // A step is ready, taken, or still ahead; once taken it never counts as ready, however many
    // cups there are.
    const bool ready = reached && !taken;
    // A hiding animation that is still running would go on changing the scale, height and alpha
    // that are set below.
    if (takeAnimationTween) takeAnimationTween->Stop();
    checkMark->SetActive(taken);
    rewardContainerCanvasGroup->alpha = taken ? PaleAlpha : 1;
    rewardContainerCanvasGroup->interactable = !taken;
    // `TakeReward` shrinks the button to nothing, so a step that becomes ready again needs its
    // size back.
    takeButton->Owner().SetLocalScale(1);
    takeButton->Owner().SetActive(ready);
    light->SetActive(ready);
    MoveReward(ready ? contentYReadyToTake : contentYDefault);
    progressBarClimb->color = reached ? climbColorTaken : climbColorDefault;
    countBack->sprite = engine::Sprites().Find(reached ? "ui/round_green" : "ui/round_purple");
    SetStand(taken ? "taken" : ready ? "ready" : "ahead");
}

void CupsAchievementItem::SetStand(std::string_view look) {
    stand->sprite = engine::Sprites().Find("cups/stand_" + std::string(look));
}

void CupsAchievementItem::MoveReward(float y) { content->SetAnchoredPosition({content->AnchoredPosition().x, y}); }

void CupsAchievementItem::TakeReward() {
    constexpr float HideTime = 0.25f;
    auto* popup = Owner().GetInParents<CupsAchievementPopup>();
    // `interactable` also serves as the mark that the step was taken: `ShowState` and the line
    // below clear it, so a second press does nothing.
    if (!popup || !rewardContainerCanvasGroup->interactable) return;
    rewardContainerCanvasGroup->interactable = false;
    Owner().Add<TakenRewardAnimation>().ShowRewards(data->reward, popup->Owner(), takeButton->Owner().Center());
    checkMark->SetActive(true);
    light->SetActive(false);
    SetStand("taken");

    // Halfway, at t 0.5, the button has half its size and the reward an alpha of 0.75. At 1,
    // height and alpha are those that `ShowState` gives a taken step.
    auto hide = [this](float t) {
        takeButton->Owner().SetLocalScale(1 - t);
        MoveReward(engine::Lerp(contentYReadyToTake, contentYDefault, t));
        rewardContainerCanvasGroup->alpha = engine::Lerp(1, PaleAlpha, t);
    };
    takeAnimationTween =
        Animate(HideTime, hide).By(engine::Ease::QuadInOut).Then([this] { takeButton->Owner().SetActive(false); });
    // Comes last, so that a refresh after a failed request finds the animation stored and can stop
    // it.
    popup->TakeReward(itemIndex);
}

} // namespace game
