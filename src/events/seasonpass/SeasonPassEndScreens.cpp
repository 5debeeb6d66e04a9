/*
 * Holds the two screens around a season pass: one announces that a season begins or ends, the
 * other hands over the rewards that were left. The first compares the pass with its time, reports
 * the new state to the server and, at the end, may call up the second. That one asks for all the
 * rewards, lets them fly to their places and then waits for a tap to close.
 */
#include "events/seasonpass/SeasonPassEndScreens.h"

#include "engine/input/Input.h"
#include "engine/platform/Log.h"
#include "events/seasonpass/SeasonPassTrack.h"
#include "foundation/dialogs/InfoWindow.h"
#include "foundation/screens/Screens.h"
#include "meta/rewards/ChestRewardItem.h"
#include "playerdata/RewardsResources.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/requests/Ask.h"

namespace game {

static const engine::Register<SeasonPassStartEndPopup, SeasonPassEndingScreen> known;

// --- the season begins or ends

void SeasonPassStartEndPopup::Show() {
    ScreenBase::Show();
    const UserData& player = UserDataManager::UserData();
    // Only a pass that is still Available and running counts as a beginning; one that is already
    // Active, or whose time is over, counts as an end. This has to be worked out before the
    // requests below, because Tell overwrites the state.
    const bool ended = SeasonPassOf(player).state != SeasonPassState::Available || !IsSeasonPassRunning(player);
    if (ended) {
        SendCompleteRequest();
        if (UserDataManager::Instance().SeasonPassAutoTakeRewardsAvailable()) {
            engine::Log("Insert ending popup");
            Screens::Instance().ShowPopup(ScreenType::DefaultSeasonPassEndingScreen, true);
        }
    } else {
        SendActivationRequest();
    }
    for (auto& part : startLook) part->SetActive(!ended);
    for (auto& part : endLook) part->SetActive(ended);
    timerText->SetEndTime(SeasonPassOf(player).endTime);
}

// Nobody reads the answers, so the shown record changes by itself; else the map would open this again and again.
static void Tell(std::string_view request, SeasonPassState state) {
    if (auto& pass = UserDataManager::UserData().userSeasonPass) pass->state = state;
    Ask<APIReply>({request}, {}, IgnoreFailure);
}

void SeasonPassStartEndPopup::SendActivationRequest() { Tell(APIPaths::SEASON_PASS_ACTIVATE, SeasonPassState::Active); }

void SeasonPassStartEndPopup::SendCompleteRequest() { Tell(APIPaths::SEASON_PASS_COMPLETE, SeasonPassState::Complete); }

// --- what was left

void SeasonPassEndingScreen::Show() {
    ScreenBase::Show();
    interactable = false;
    tapToContinueText->SetActive(false);
    // The icons are made under the screen itself, not in itemslayout, so clearing the placeholders
    // wouldn't remove those of an earlier showing.
    for (auto& icon : std::exchange(icons, {}))
        if (icon) icon->DestroyNow();
    TakeSeasonPassRewards();
}

void SeasonPassEndingScreen::TakeSeasonPassRewards() {
    using Reply = APITakeSeasonPassRewardMessage;
    auto taken = [this](const Reply& reply) { ShowRewards(reply.rewards); };
    Ask<Reply>({APIPaths::SEASON_PASS_TAKE_ALL_REWARDS}, *this, taken, [this](const APIReply& reply) {
        ShowFailure(reply);
        // Without this a failed request would leave a screen that no tap can close.
        EnableInteractable();
    });
}

void SeasonPassEndingScreen::ShowRewards(const std::vector<RewardData>& rewards) {
    constexpr float Scale = 1.3f, Pause = 0.15f, Rest = 0.5f;
    // The placeholders must be there first, as item i flies to child i.
    CreatePlaceHolders(rewards.size());
    for (size_t i = 0; i < rewards.size(); ++i) {
        auto look = RewardsResources::Instance().GetRewardTemplate(rewards[i].reward);
        ChestRewardItem* item = ChestRewardItem::Make(look, Owner(), rewards[i], {Scale, Scale});
        // The placeholder stays, so the later rewards keep their own places.
        if (!item) continue;
        icons.emplace_back(item->Owner());
        item->Owner().SetPosition(tapToContinueText->Position());
        item->Show(itemslayout->Child(i), Pause * static_cast<float>(i), "m3_item_fly_in_0{0}_snd");
    }
    // Counts from the moment the items set off: 6 rewards make 6 * 0.15 + 0.5 = 1.4 seconds, an
    // empty list half a second.
    Invoke<&SeasonPassEndingScreen::EnableInteractable>(Pause * static_cast<float>(rewards.size()) + Rest);
}

void SeasonPassEndingScreen::CreatePlaceHolders(size_t rewardsAmount) {
    itemslayout->DestroyChildrenNow();
    // Empty children of a fixed size let the layout work out where the rewards go.
    for (size_t i = 0; i < rewardsAmount; ++i)
        itemslayout->AddChild("Placeholder_" + std::to_string(i)).SetAnchors({.size = {100, 100}});
}

void SeasonPassEndingScreen::EnableInteractable() {
    interactable = true;
    tapToContinueText->SetActive(true);
}

void SeasonPassEndingScreen::Update() {
    // A tap meant for an info window, such as one about a failure, must not close the screen below
    // it.
    const bool isFree = IsShow() && interactable && !InfoWindow::Instance().IsShow();
    if (!isFree || !GetWorld().Get<engine::Input>().Primary().Button().pressed) return;
    // Cleared before closing, so that a second press can't call ClosePopup again and hit another
    // popup.
    interactable = false;
    Screens::Instance().ClosePopup();
}

} // namespace game
