/*
 * Shows the time left until a day has passed since the player's last bonus entry, and has the
 * server renew that entry when it runs out. Update works out the rest anew in each frame from the
 * player's data, so a new entry time takes effect by itself. One request is out at a time:
 * UpdateTimer sets a flag that only Repeat clears, at once or after a pause. The badge counts
 * ready days from the same data.
 */
#include "meta/bonus/DailyBonusTimer.h"

#include "engine/platform/Log.h"
#include "foundation/format/StringExtend.h"
#include "foundation/localization/LocalizationService.h"
#include "meta/bonus/DailyBonusPopup.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/DailyBonusUtil.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/RewardReplies.h"
#include "playerdata/requests/Ask.h"

namespace game {

static const engine::Register<DailyBonusTimer, DailyBonusNotification> known;

void DailyBonusTimer::Start() {
    constexpr int FirstLevel = 22;
    // From level 22 on the countdown runs. Below it the component turns itself off, with or
    // without a text, so that Update doesn't write over the level label.
    if (UserDataManager::UserData().gameLevel >= FirstLevel) return;
    SetEnabled(false);
    if (!timerText) return;
    Say(*timerText, "LevelLabel", FirstLevel);
    timerText->Owner().Parent()->SetActive(true);
}

static constexpr int64_t Day = 24 * 3'600'000;

// In milliseconds: an hour after entering, 86,400,000 - 3,600,000 = 82,800,000 are left. It is
// negative once the day is over, and more than a day if the present time lies before the entry.
static int64_t Remaining() {
    const UserData& player = UserDataManager::UserData();
    return player.dailyBonus->dailyBonusEnterTime + Day - TimeUtil::TimeNow(player);
}

// The time has run out, or somebody has put the clock back.
static bool IsOutOfDate() { return Remaining() < 0 || Remaining() > Day; }

void DailyBonusTimer::Update() {
    if (timerText) ShowTime(Remaining());
    if (sendUpdateEvent && IsOutOfDate()) UpdateTimer();
}

void DailyBonusTimer::ShowTime(int64_t remaining) {
    constexpr float Down = -15;
    const bool runs = remaining >= 0;
    // Whole seconds, cut off: 59,999 ms count as 59.
    timerText->text = StringExtend::GetTimerString(static_cast<int>(remaining / 1000));
    if (timerText->Owner().IsActive() == runs) return;
    timerText->Owner().Parent()->SetActive(runs);
    if (content) content->SetAnchoredPosition({0, runs ? 0 : Down});
}

void DailyBonusTimer::UpdateTimer() {
    if (updateInProcess) return;
    updateInProcess = true;
    auto updated = [this](const APIRewardMessage& reply) {
        // An unreadable reply leaves the old data in place. The error must not get past here, or
        // WaitToRepeat would be skipped and the flag would block every later request.
        try {
            UserDataManager::UserData().dailyBonus = reply.ReadContent<UserDailyBonus>();
        } catch (const engine::DataError& error) {
            engine::LogError("Unreadable daily bonus: ", error.what());
        }
        if (auto* popup = GetWorld().Find<DailyBonusPopup>()) popup->InitRewards();
        failureShown = false;
        WaitToRepeat();
    };
    Ask<APIRewardMessage>({APIPaths::UPDATE_DAILY_REWARD_TIMER}, *this, updated, [this](const APIReply& reply) {
        if (!failureShown) ShowFailure(reply);
        // Stays set through repeated failures, which may come every minute, until a request
        // succeeds.
        failureShown = true;
        WaitToRepeat();
    });
}

// The seventh day stays expired until it is taken: asking again at once would never end.
void DailyBonusTimer::WaitToRepeat() {
    constexpr float Pause = 60;
    // This looks at the data as they are after the reply: a fresh entry time frees the next
    // request at once, while unchanged data wait 60 s.
    if (!IsOutOfDate()) return Repeat();
    Invoke<&DailyBonusTimer::Repeat>(Pause);
}

void DailyBonusNotification::UserDataUpdated(const UserData& userData) {
    auto ready = DailyBonusUtil::GetReadyRewards(userData);
    auto count = std::ranges::count(ready, 1);
    textLabel->text = std::to_string(count);
    textLabel->Owner().Parent()->SetActive(count > 0);
}

} // namespace game
