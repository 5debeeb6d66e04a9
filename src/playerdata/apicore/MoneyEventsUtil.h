#pragma once

#include "playerdata/apicore/EventsSchedule.h"
#include "playerdata/apicore/api/RewardReplies.h"
#include "playerdata/apicore/files/MoneyEventsData.h"

namespace game {

// The treasure events: week-long chains of steps, some free, the others packs of the bank. A chain starts on Monday at
// 12:00 UTC of an even or an odd week, and moves on with each claim and purchase until its end.
class MoneyEventsUtil {
public:
    static const MoneyEventsData& EventsData();
    static const MoneyEventData* GetMoneyEvent(const MoneyEventsData& events, std::string_view id);

    // Removes what has ended and starts what is due.
    static void UpdateMoneyEvents(const MoneyEventsData& events, UserData& player);
    static void RemoveCompleteEvents(UserData& player);
    static bool IsOver(const UserMoneyEventData& record, const UserData& player) {
        return record.endTime < TimeUtil::TimeNow(player);
    }
    static void StartMoneyEvent(UserData& player, std::string_view id, int64_t endTime);

    using Window = EventsSchedule::Window;
    // The window of the week of `time`.
    static Window GetMoneyEventEndTime(UtcTime time);
    // The end of the window that is open at `now`, if there is one and the player's level is high enough.
    static std::optional<int64_t> MoneyEventAvailable(const MoneyEventData& config, const UserData& player,
                                                      int64_t now);

    // After a purchase: moves every running chain that sells the pack past that step.
    static void UpdateMoneyEventIndex(UserData& player, std::string_view itemId);

    // Claims the step the chain has reached, if it is a free one.
    static APITakeMoneyEventRewardMessage TakeMoneyEventReward(const MoneyEventsData& events, UserData& player,
                                                               std::string_view id);
};

} // namespace game
