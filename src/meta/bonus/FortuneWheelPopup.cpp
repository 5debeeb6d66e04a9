/*
 * Runs a turn of the wheel from the tap to the flight of the prize. Play checks and asks the
 * server, Rolled starts the wheel towards the sector it names, and when that stops the prize is
 * shown, hidden and sent off, each step calling or scheduling the next. takeInProcess is set from
 * the request until ActivateStartButton and blocks both another turn and closing. If the screen is
 * hidden midway, the rewards still fly, from Hide or from ShowTakedReward.
 */
#include "meta/bonus/FortuneWheelPopup.h"

#include "foundation/ports/AnalyticsPort.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/Screens.h"
#include "foundation/sound/SoundSheduler.h"
#include "meta/rewards/RewardItemsAnimationController.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/RewardsResources.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/RewardReplies.h"
#include "playerdata/requests/Ask.h"

namespace game {

static const engine::Register<FortuneWheelPopup> known;

static int Spins() { return UserDataManager::UserData().fortuneWheel->spinsAmount; }

// What a sector shows and announces. None for one that doesn't exist.
static RewardData FirstReward(int sector) {
    const auto* items = FortuneWheelRewardsService::GetRewardItems(sector);
    // A sector may hold several items; just the first is pictured and reported, while the reply
    // brings the rewards that are really added.
    if (!items || items->empty()) return {RewardType::None, 0};
    return {items->front().reward, items->front().amount};
}

// --- it comes and goes

void FortuneWheelPopup::Show() {
    constexpr float LookTime = 0.5f;
    if (IsShow()) return;
    ScreenBase::Show();
    // Hide cancels the pending steps that would have cleared these, so each showing starts from a
    // clean state.
    takeInProcess = interactable = showReward = false;
    rewardBg->color.a = 0;
    startButton->SetPressed(false);
    wings->Show();
    SoundSheduler::Play("fortune_wheel_appear_snd");
    InitRewards();
    Invoke<&FortuneWheelPopup::EnableInteractable>(LookTime);
}

void FortuneWheelPopup::Hide() {
    if (!IsShow()) return;
    SoundSheduler::Play("fortune_wheel_disappear_snd");
    ScreenBase::Hide();
    CancelInvokes();
    // The HideTakedReward that would have sent them off has just been cancelled. If the wheel
    // still turns, showReward is false and ShowTakedReward does it later.
    if (showReward) FlyRewards();
    wheel->StopMusic();
    wings->Hide();
}

void FortuneWheelPopup::ClosePopup() {
    if (!TutorialPort::Instance().isActive() && CanBeClosed()) Screens::Instance().CloseCurrentScreen();
}

void FortuneWheelPopup::InitRewards() {
    const auto& sectors = wheel->Owner().Children();
    // The order of the wheel's children is the order of the sectors. The server's rewardIndex uses
    // the same numbers, so moving a child would make the wheel stop at the wrong picture.
    for (size_t i = 0; i < sectors.size(); ++i) {
        RewardData reward = FirstReward(static_cast<int>(i));
        sectors[i]->GetBelow<engine::Image>()->sprite = ChestRewardItem::PictureOf(reward);
        sectors[i]->GetBelow<engine::Text>()->text = WheelAmountText(reward);
    }
}

// --- a turn

void FortuneWheelPopup::Play() {
    constexpr float HintWidth = 300;
    if (!IsShow() || !interactable || takeInProcess || wheel->WaitForResult()) return;
    if (Spins() <= 0) {
        startButton->Refuse();
        return notEnoughPointsHint->Show("NoSpinsHint", HintWidth);
    }
    wings->Fly();
    SoundSheduler::Play("fortune_wheel_start_button_snd");
    startButton->SetPressed(true);
    RollRequest();
}

void FortuneWheelPopup::RollRequest() {
    takeInProcess = true;
    // The spins are read before the request goes out, as the report wants the number from before
    // the turn.
    auto rolled = [this, before = Spins()](const APIRollFortuneWheelMessage& reply) {
        // The counters hold these back until they arrive.
        for (const RewardData& reward : reply.rewards) PendingRewards::Instance().AddReward(reward);
        Rolled(reply.rewardIndex, before);
    };
    Ask<APIRollFortuneWheelMessage>({APIPaths::ROLL_FORTUNE_WHEEL}, *this, rolled, [this](const APIReply& reply) {
        // Only failure frees the button here; after success it stays down until the prize has been
        // shown.
        startButton->SetPressed(false);
        takeInProcess = false;
        ShowFailure(reply);
    });
}

void FortuneWheelPopup::Rolled(int index, int spinsBefore) {
    rewardIndex = index;
    RewardData reward = FirstReward(index);
    AnalyticsPort::Instance().wheelActivate(spinsBefore, engine::EnumName(reward.reward));
    if (reward.reward == RewardType::Gold) {
        // Counts on the wallet holding the prize already: with 1,500 now and 200 won, 1,300 is
        // reported as the amount before.
        int before = UserDataManager::UserData().wallet->moneyAmount - reward.rewardAmount;
        PlayerDataPorts::Instance().reportGold(reward.rewardAmount, before, "wheel");
    }
    wheel->StartRotation(index, [this] { ShowTakedReward(); });
}

// --- what was won

void FortuneWheelPopup::ShowTakedReward() {
    constexpr float LookTime = 1.1f, Scale = 2.2f;
    if (!IsShow()) return FlyRewards(); // something else took its place meanwhile
    RewardData reward = FirstReward(rewardIndex);
    auto look = RewardsResources::Instance().GetRewardTemplate(reward.reward);
    chestRewardItem = ChestRewardItem::Make(look, *rewardPlace, reward, {Scale, Scale});
    // Without a picture to show, the steps still run on their timers and the reward still flies.
    if (chestRewardItem) {
        // It starts at the sector below the arrow, and Show then brings it to its place.
        chestRewardItem->Owner().SetPosition(spinsSegment->Center());
        chestRewardItem->Show(*rewardPlace, 0, "m3_item_fly_in_0{0}_snd");
    }
    showReward = true;
    Invoke<&FortuneWheelPopup::HideTakedReward>(LookTime);
}

void FortuneWheelPopup::HideTakedReward() {
    constexpr float Rest = 0.5f;
    showReward = false;
    if (chestRewardItem) {
        chestRewardItem->Hide(0, "m3_item_fly_out_0{0}_snd");
        chestRewardItem->Owner().Destroy(2);
    }
    FlyRewards();
    // With 1.1 s of showing and 0.5 s of rest, the next turn is possible 1.6 s after the wheel
    // stops.
    Invoke<&FortuneWheelPopup::ActivateStartButton>(Rest);
}

void FortuneWheelPopup::FlyRewards() {
    RewardItemsAnimationController::Instance().ShowReward(0, rewardPlace->Center());
}

void FortuneWheelPopup::ActivateStartButton() {
    takeInProcess = false;
    startButton->SetPressed(false);
}

// --- every frame

void FortuneWheelPopup::Update() {
    CanBeClosed() ? closeButton->Show() : closeButton->Hide();
    // A pressed button keeps its look although the last spin may be gone; it turns grey once
    // released.
    if (!startButton->IsPressed()) startButton->SetActive(Spins() > 0);
    FadeRewardBackground();
}

void FortuneWheelPopup::FadeRewardBackground() {
    constexpr float Dark = 0.7f, Speed = 20;
    float target = showReward ? Dark : 0;
    float& alpha = rewardBg->color.a;
    // Closes a share of the gap in each frame: at 0.016 s it is 0.32, so alpha goes from 0 to
    // 0.224. The cap of 1 keeps a long frame from overshooting.
    alpha += (target - alpha) * std::min(1.f, Speed * GetWorld().clock.delta);
}

} // namespace game
