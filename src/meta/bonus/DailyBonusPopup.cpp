/*
 * Draws the calendar from the loaded bonus data and the player's own, and lets one tap take
 * whatever is ready. Show locks input for a second; Update spends the first press after that,
 * locks again and calls Take. From there two things run side by side: the days are stamped and the
 * popup closes on a fixed delay, while the server's reply queues the rewards and starts their
 * flight.
 */
#include "meta/bonus/DailyBonusPopup.h"

#include "engine/input/Input.h"
#include "foundation/screens/Screens.h"
#include "foundation/sound/SoundSheduler.h"
#include "meta/rewards/RewardItemsAnimationController.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/DailyBonusUtil.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/RewardReplies.h"
#include "playerdata/requests/Ask.h"

namespace game {

static const engine::Register<DailyBonusPopup> known;

void DailyBonusPopup::Show() {
    constexpr float LookTime = 1; // nobody takes by mistake what they haven't seen
    ScreenBase::Show();
    InitRewards();
    interactable = false;
    tapToContinueText->Owner().SetActive(false);
    // An unlock still pending from an earlier Show would cut the new second short.
    CancelInvoke<&DailyBonusPopup::EnableInteractable>();
    Invoke<&DailyBonusPopup::EnableInteractable>(LookTime);
}

void DailyBonusPopup::InitRewards() {
    const auto& items = DailyBonusDataLoader::DailyBonusData().items;
    const auto ready = DailyBonusUtil::GetReadyRewards(UserDataManager::UserData());
    const int current = UserDataManager::UserData().dailyBonus->dailyBonusCurrentDay;
    // The shortest of the three lists sets the limit, so that i is valid in each of them.
    const int count = static_cast<int>(std::min({days.size(), items.size(), ready.size()}));
    for (int i = 0; i < count; ++i) {
        bool isReady = ready[i] == 1;
        // With current = 2 and only index 1 ready, index 0 is taken, 1 available and 2 active. A
        // past day that is still ready doesn't count as taken.
        days[i]->Init(i + 1, items[i].content,
                      {.active = i == current, .availableForTake = isReady, .taken = i < current && !isReady});
    }
}

void DailyBonusPopup::ShowPrompt(bool shown) {
    if (shown) tapToContinueText->Owner().SetActive(true);
    tapToContinueText->SetBool("Show", shown);
}

void DailyBonusPopup::EnableInteractable() {
    interactable = true;
    ShowPrompt(true);
}

void DailyBonusPopup::Update() {
    if (!IsShow() || !interactable || !GetWorld().Get<engine::Input>().Primary().Button().pressed) return;
    interactable = false;
    ShowPrompt(false);
    Take();
}

void DailyBonusPopup::Take() {
    constexpr float StampTime = 0.45f, FlightDelay = StampTime + 0.5f;
    // Each Show unlocks input anew, so this flag is what stops a second request while a reply is
    // pending.
    if (takeInProcess) return;
    auto ready = std::ranges::find_if(days, [](const auto& day) { return day->IsAvailableForTake(); });
    if (ready == days.end()) return Screens::Instance().ClosePopup();
    for (const auto& day : days)
        if (day->IsAvailableForTake()) day->Stamp();
    SoundSheduler::Play("m3_chest_scale_snd");
    After(StampTime, [this] {
        if (IsShow()) Screens::Instance().ClosePopup();
    });

    takeInProcess = true;
    // The place is worked out now and kept by value, since the iterator is gone when the reply
    // comes.
    auto taken = [this, place = (*ready)->Owner().Center()](const APITakeDailyBonusMessage& reply) {
        takeInProcess = false;
        for (const RewardData& reward : reply.rewards) PendingRewards::Instance().AddReward(reward);
        // Counted from the reply: 0.95 s, thus at least half a second after the stamped popup
        // closes at 0.45 s.
        RewardItemsAnimationController::Instance().ShowReward(FlightDelay, place);
    };
    Ask<APITakeDailyBonusMessage>({APIPaths::TAKE_DAILY_BONUS}, *this, taken, [this](const APIReply& reply) {
        takeInProcess = false;
        ShowFailure(reply);
    });
}

} // namespace game
