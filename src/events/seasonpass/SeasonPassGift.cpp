/*
 * Fills one gift of a step from the season data and the player's record, and carries out a tap on
 * it. Fill rebuilds the contents whenever the cell gets a step, so the look follows from the step,
 * the golden flag and the record. Click lets AnswerToTap decide, then takes the gift, shows a hint
 * or a chest's contents, or opens the offer. A taken gift changes its look here first, while
 * SeasonPassPopup sends the request and has the list refreshed if that fails.
 */
#include "events/seasonpass/SeasonPassGift.h"

#include "engine/scenes/Cloner.h"
#include "events/seasonpass/SeasonPassPopup.h"
#include "events/seasonpass/SeasonPassTrack.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/sound/SoundSheduler.h"
#include "items/config/GameConfiguration.h"
#include "meta/rewards/ChestRewardItem.h"
#include "meta/rewards/RewardChest.h"
#include "meta/rewards/TakenRewardAnimation.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/RewardsResources.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/SeasonPassUtil.h"

namespace game {

static const engine::Register<SeasonPassGift> known;

static constexpr float PaleGift = 0.6f, PaleBack = 0.5f; // of what was taken
static constexpr float HintWidth = 500;

static const UserSeasonPass& Pass() { return SeasonPassOf(UserDataManager::UserData()); }

// Converts element by element, since a vector of one type can't be passed as a vector of another,
// even where the elements convert.
static std::vector<RewardData> Plain(const std::vector<SeasonPassReward>& rewards) {
    return {rewards.begin(), rewards.end()};
}

// A step without data gives an empty list, which Fill takes as nothing to show.
std::vector<SeasonPassReward> SeasonPassGift::Rewards() const {
    const SeasonPassRewards* data = SeasonPassUtil::GetReward(SeasonPassDataLoader::SeasonPassData(), step);
    if (!data) return {};
    return golden ? data->paidRewards : data->freeRewards;
}

// --- what is seen

void SeasonPassGift::Fill(int of) {
    // The step is stored first because GiveNames and Rewards read it from the member.
    step = of;
    GiveNames();
    const bool taken = IsGiftTaken(Pass(), step, golden);
    takenIcon->SetActive(taken);
    // ShowTick starts the icon at scale 0 and lets it grow, so a cell that is filled again has to
    // get the full size back.
    takenIcon->SetLocalScale(1);
    if (paidLock) paidLock->Owner().SetActive(!Pass().purchased);

    // The same gift is filled many times; without this the contents of the last fill would stay
    // beside the new ones.
    container->Owner().DestroyChildrenNow();
    SetPale(taken);
    const auto rewards = Rewards();
    if (rewards.empty()) return;
    // The first reward decides for all of them: with a chestId other than 0 the whole list goes
    // into one chest, otherwise each reward gets its own icon.
    if (rewards.front().chestId != 0)
        MakeChest(rewards);
    else
        MakeRewards(rewards, taken);
    // The container was emptied above, so the avatar is made anew with each fill. A first step
    // without rewards has returned before this and gets none.
    if (step == 0 && avatar.IsSet()) avatar.Make(GetWorld(), &container->Owner());
}

// The golden gift of step 0 becomes SeasonPassFirstPaidItem with SeasonPassTakeFirstPaidButton;
// the free gift of step 3 becomes SeasonPassFreeItem with SeasonPassTakeFreeButton. All steps
// after the first share their names.
void SeasonPassGift::GiveNames() {
    const std::string kind = std::string(step == 0 ? "First" : "") + (golden ? "Paid" : "Free");
    Owner().name = "SeasonPass" + kind + "Item";
    clickArea->name = "SeasonPassTake" + kind + "Button";
}

void SeasonPassGift::SetPale(bool pale) {
    container->alpha = pale ? PaleGift : 1;
    containerImage->color.a = pale ? PaleBack : 1;
}

void SeasonPassGift::MakeRewards(const std::vector<SeasonPassReward>& rewards, bool taken) {
    constexpr float Scale = 0.85f;
    for (const SeasonPassReward& reward : rewards) {
        auto look = RewardsResources::Instance().GetSeasonPassRewardTemplate(reward.reward);
        ChestRewardItem* item = ChestRewardItem::Make(look, container->Owner(), reward, {Scale, Scale});
        if (item && taken) item->HideTape();
    }
}

void SeasonPassGift::MakeChest(const std::vector<SeasonPassReward>& rewards) {
    constexpr float Scale = 0.95f, HintScale = 0.8f;
    const std::string chestId = "Chest" + std::to_string(rewards.front().chestId);
    RewardChest* chest = RewardChest::Make(container->Owner(), chestId, Plain(rewards));
    if (!chest) return;
    chest->Owner().SetLocalScale(Scale);
    chest->HintButton().ScaleHint(HintScale);
    // The chest's own hint button shakes the lock too, as Click does for the rest of the gift. It
    // is connected only if the pass wasn't bought when the chest was made.
    if (!golden || Pass().purchased) return;
    if (auto* button = chest->HintButton().Get<engine::Button>())
        button->clicked.Connect(*this, [this] { ShakeLock(); });
}

// Uses the step that Fill has stored, so Fill has to come first.
void SeasonPassGift::ShowTakeButton(bool reached) {
    const bool allowed = !golden || Pass().purchased;
    takeButton->SetActive(reached && allowed && !IsGiftTaken(Pass(), step, golden));
}

// --- a tap

void SeasonPassGift::Click() {
    if (!TutorialPort::Instance().AllowsContinue(*clickArea)) return;
    const GiftAnswer answer = AnswerToTap(SeasonPassDataLoader::SeasonPassData(), Pass(), step, golden);
    // The shake comes on top of the answer: a golden gift without the pass shakes its lock even
    // where a hint or the chest's contents follow.
    if (golden && !Pass().purchased) ShakeLock();
    switch (answer) {
        case GiftAnswer::Take:
            return Take();
        case GiftAnswer::AlreadyTaken:
            return Say("SeasonPassHint_Taken", 440);
        case GiftAnswer::Collect:
            return ShowContentsOr("SeasonPassHint_Collect");
        case GiftAnswer::Activate:
            return ShowContentsOr("SeasonPassHint_Activate");
        case GiftAnswer::CollectAndBuy:
            return ShowContentsOr("SeasonPassHint_CollectAndBuy");
        case GiftAnswer::OfferPass:
            Owner().GetInParents<SeasonPassPopup>()->OnBuyClick();
    }
}

void SeasonPassGift::Say(std::string_view key, float width) { infoTextPanel->Show(key, width); }

// Of a chest it is more interesting what is in it.
void SeasonPassGift::ShowContentsOr(std::string_view key) {
    if (auto* chest = container->Owner().GetBelow<RewardsInfoPanelShowButton>()) return chest->ShowRewards();
    Say(key, HintWidth);
}

void SeasonPassGift::ShakeLock() {
    if (paidLock) paidLock->SetTrigger("Animate");
    SoundSheduler::Play("m3_wrong_match_snd");
}

// It counts as taken at once; should the server refuse, the whole list is filled anew.
void SeasonPassGift::Take() {
    takeButton->SetActive(false);
    if (auto* first = container->Owner().GetBelow<ChestRewardItem>()) first->HideTape();
    container->alpha = PaleGift;
    ShowTick();
    // TakeReward asks whether it is the free gift, hence the negation.
    Owner().GetInParents<SeasonPassPopup>()->TakeReward(step, !golden);
    Burst();
}

void SeasonPassGift::ShowTick() {
    constexpr float Time = 0.5f, Delay = 0.2f;
    const engine::Curve& curve = Look().lineEffectYScaleCurve;
    takenIcon->SetActive(true);
    takenIcon->SetLocalScale(0);
    // Dividing by the curve's last value makes the icon end at a scale of 1: a curve that ends at
    // 1.2 gives 1.2 / 1.2.
    auto grow = [this, &curve, full = curve.At(1)](float t) {
        takenIcon->SetLocalScale(curve.At(t) / full);
        containerImage->color.a = engine::Lerp(1, PaleBack, t);
    };
    Animate(Time, grow).Delay(Delay).By(engine::Ease::QuadInOut);
}

void SeasonPassGift::Burst() {
    // The animation and the copies hang on the cell, not on the container, which is pale by now
    // and is emptied by the next Fill.
    engine::Object& cell = Owner().GetInParents<engine::ListCell>()->Owner();
    std::vector<engine::Ref<engine::Object>> avatars;
    for (const auto& child : container->Owner().Children()) {
        // Reward icons and chests are left out because the animation gets the rewards as data.
        // What remains, such as the avatar of step 0, is copied and starts out invisible.
        if (child->Get<ChestRewardItem>() || child->Get<RewardChest>()) continue;
        engine::Object& copy = engine::Cloner::Copy(*child, &cell);
        copy.GetOrAdd<engine::CanvasGroup>().alpha = 0;
        avatars.emplace_back(copy);
    }
    cell.Add<TakenRewardAnimation>().ShowRewards(Plain(Rewards()), cell, takenIcon->Center(), avatars);
}

} // namespace game
