/*
 * Runs the weekly money events, each a chain of steps that are either free or tied to a bank item.
 * UpdateMoneyEvents drops old records and starts what is due. A record's currentRewardIndex then
 * moves on in two ways: TakeMoneyEventReward for a free step, UpdateMoneyEventIndex for a bought
 * one.
 */
#include "playerdata/apicore/MoneyEventsUtil.h"

#include "playerdata/apicore/BankUtil.h"
#include "playerdata/apicore/FindRecord.h"
#include "playerdata/apicore/GiveRewards.h"
#include "playerdata/apicore/XMLUtil.h"

namespace game {

// A step tied to a bank item shows that item's rewards; its own list serves when there is no such
// item. The result is a reference, so it must not outlive its source.
const std::vector<RewardData>& MoneyEventRewards::GetRewards() const {
    const BankDataItem* item = purchaseItemId.empty() ? nullptr : BankUtil::GetBankItem(purchaseItemId);
    return item ? item->rewards : rewards;
}

const MoneyEventsData& MoneyEventsUtil::EventsData() {
    return XMLUtil::LoadXmlData<MoneyEventsData>("moneyEventsData");
}

const MoneyEventData* MoneyEventsUtil::GetMoneyEvent(const MoneyEventsData& events, std::string_view id) {
    return FindRecord(events.events, id, &MoneyEventData::id);
}

void MoneyEventsUtil::UpdateMoneyEvents(const MoneyEventsData& events, UserData& player) {
    RemoveCompleteEvents(player);
    auto running = player.GetUserMoneyEvents();
    // Only the local list loses the records that are over, so they don't hold back a new start,
    // while the player's stored ones stay untouched.
    std::erase_if(running, [&](const UserMoneyEventData& record) { return IsOver(record, player); });
    for (const MoneyEventData& event : events.events) {
        if (FindRecord(running, event.id, &UserMoneyEventData::id)) continue;
        if (auto end = MoneyEventAvailable(event, player, TimeUtil::TimeNow(player)))
            StartMoneyEvent(player, event.id, *end);
    }
}

void MoneyEventsUtil::RemoveCompleteEvents(UserData& player) {
    auto records = player.GetUserMoneyEvents();
    int64_t now = TimeUtil::TimeNow(player);
    constexpr int64_t Week = int64_t{7} * 24 * 3'600'000;
    // A clock that ran ahead may be put right: then the chain goes on where the player had come to.
    std::erase_if(records, [&](const UserMoneyEventData& record) { return record.endTime + Week < now; });
    // One that was started while the clock was wrong would last until that time comes.
    for (UserMoneyEventData& record : records) record.endTime = std::min(record.endTime, now + Week);
    player.SetUserMoneyEvents(std::move(records));
}

void MoneyEventsUtil::StartMoneyEvent(UserData& player, std::string_view id, int64_t endTime) {
    player.SetUserMoneyEvent({.id = std::string(id), .endTime = endTime});
}

MoneyEventsUtil::Window MoneyEventsUtil::GetMoneyEventEndTime(UtcTime time) {
    // The window is one week from Monday, 7 * 24 = 168 hours.
    return EventsSchedule::GetEventEndTime(time, {.day = DayOfWeek::Monday, .duration = 7 * 24});
}

std::optional<int64_t> MoneyEventsUtil::MoneyEventAvailable(const MoneyEventData& config, const UserData& player,
                                                            int64_t now) {
    // This check also protects the call of front() below, which needs a schedule entry.
    if (player.gameLevel < config.unlockLevel || config.schedule.empty()) return std::nullopt;
    Window window = GetMoneyEventEndTime(TimeUtil::TimeNowFormat(player));
    // Both ends are left out: at exactly the start or the end no event is available.
    if (now <= window.start || now >= window.end) return std::nullopt;
    // The parity is taken from the start of the window, not from now, so it can't change while the
    // window lasts.
    bool even = TimeUtil::IsWeekEven(TimeUtil::TimeFromMillisecond(window.start));
    if (even != config.schedule.front().evenWeek) return std::nullopt;
    return window.end;
}

void MoneyEventsUtil::UpdateMoneyEventIndex(UserData& player, std::string_view itemId) {
    for (UserMoneyEventData& record : player.GetUserMoneyEvents()) {
        const MoneyEventData* event = IsOver(record, player) ? nullptr : GetMoneyEvent(EventsData(), record.id);
        if (!event) continue;
        // A pack can stand in a chain twice: only the steps ahead count, so that no free step comes back.
        int count = static_cast<int>(event->eventRewards.size());
        // With the same pack at steps 0 and 3 and the index at 3, a purchase moves it to 4, not
        // back to 1. A negative index is read as 0.
        for (int step = std::max(record.currentRewardIndex, 0); step < count; ++step) {
            // Free steps have an empty purchaseItemId, so an empty itemId must not match them.
            if (itemId.empty() || event->eventRewards[step].purchaseItemId != itemId) continue;
            record.currentRewardIndex = step + 1;
            player.SetUserMoneyEvent(record);
            // One purchase moves a chain on by a single match, even if the pack comes again later.
            break;
        }
    }
}

APITakeMoneyEventRewardMessage MoneyEventsUtil::TakeMoneyEventReward(const MoneyEventsData& events, UserData& player,
                                                                     std::string_view id) {
    using Reply = APITakeMoneyEventRewardMessage;
    auto record = player.GetUserMoneyEvent(id);
    const MoneyEventData* event = GetMoneyEvent(events, id);
    if (!record || !event || IsOver(*record, player)) return Refuse<Reply>(APIMessageCodes::USER_EVENT_ISNT_EXIST);

    size_t step = record->currentRewardIndex;
    bool exists = step < event->eventRewards.size();
    // A pack is given by its purchase alone.
    if (exists && !event->eventRewards[step].purchaseItemId.empty())
        return Refuse<Reply>(APIMessageCodes::USER_EVENT_REWARD_IS_EMPTY);

    Reply reply;
    // Past the last step the reply is OK with no rewards. The step's own list is enough here,
    // since steps tied to a purchase were refused above.
    GiveRewards(player, exists ? event->eventRewards[step].rewards : std::vector<RewardData>{}, reply);
    ++record->currentRewardIndex;
    player.SetUserMoneyEvent(*record);
    // Copied after the record is stored, so that the reply has the new index.
    reply.userMoneyEvents = player.userMoneyEvents;
    return reply;
}

} // namespace game
