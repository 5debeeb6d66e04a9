#pragma once

#include "playerdata/apicore/api/EventRewardsData.h"
#include "playerdata/apicore/api/RewardReplies.h"
#include "playerdata/apicore/files/EventsData.h"

namespace game {

// The live events of a player: which run, what a level adds to them, and their rewards. An event that starts is
// Available until the player joins it, then Active until nothing is left to play for or to claim, then Complete.
//
// There are four kinds. In a race the first to reach the target win the prize places; in a competition the places are
// given at the end; a track has reward steps, each with its own points; a capped track also stops counting at its last
// step. Of some events only one can be open at a time.
//
// An event that has no kind can be in a file but never starts; asking about it directly throws.
class EventsUtil {
public:
    using Counts = std::map<EventEntityType, int>;

    static const game::EventsData& EventsData();
    static const EventData* GetEvent(const game::EventsData& events, std::string_view id);

    // --- The life of an event

    // Closes what is over and starts what is due; offline only the events that need no connection.
    static void UpdateEvents(const game::EventsData& events, UserData& player, bool internetRequest);
    static void CompleteEndedEvents(const game::EventsData& events, UserData& player);
    static bool EventCanBeStarted(const UserData& player, const UserEventData& record, const game::EventsData& events);
    // Starts it afresh, unless another event of its group is open.
    static void StartEvent(UserData& player, std::string_view id, int64_t endTime);
    static bool EventConflict(std::string_view id, const UserData& player);
    // Joins an Available event and grants what joining gives.
    static void ActivateEvent(const game::EventsData& events, UserData& player, std::string_view id);

    // The event can't end by itself: the player has something to look at or to claim. Never so for an event that the
    // file has dropped.
    static bool UserInteractionNeeded(const game::EventsData& events, const UserEventData& record,
                                      const UserData& player);
    static bool AllRewardsTaken(const game::EventsData& events, const UserEventData& record);

    // --- Points

    // Whether the event takes points now.
    static bool CountAvailable(const UserEventData& record, const EventData& config, const UserData& player);
    // Adds what a level counted, doubled with `x2`, and lists what each event took. Without `saveEvents` it only lists.
    static void Count(const game::EventsData& events, UserData& player, const Counts& counts,
                      std::vector<EventEntitiesData>& entities, bool x2, bool saveEvents);

    // --- Reward steps

    // The points at which a step begins.
    static int GetEventProgressBegin(int index, const EventData& config);
    struct Progress {
        int progress = 0; // inside the step
        int target = 0;   // the size of the step
        int stepIndex = 0;
    };
    // For a bar that is about to grow: where it stood before the last `newAmount` points.
    static Progress GetCurrentAndTargetPoints(const UserEventData& record, const EventData& config, int newAmount);
    // The step is reached in an event the player plays; -1 asks for the next one to take.
    static bool EventRewardTakeAvailable(const UserEventData& record, const EventData& config, int index = -1);
    static bool EventRewardTakeAvailable(const UserData& player, std::string_view id, const EventData& config,
                                         int index = -1);

    // Whether a prize of the event waits for the player now: a free place of a race, one of a competition that is over,
    // or the next step of a track.
    static bool TakeAvailable(const UserEventData& record, const EventData& config, const UserData& player);

    // Grants every step that is reached. The caller stores the record.
    static void GiveAllEventRewards(UserData& player, UserEventData& record, const EventData& config,
                                    std::vector<EventRewardsData>& given);
    // The same for every Active event that gives its rewards by itself.
    static void AutoGiveRewards(const game::EventsData& events, UserData& player, std::vector<EventRewardsData>& given);
    // The same for one event, as a plain list of rewards.
    static void GiveAllRewards(std::string_view id, UserData& player, const game::EventsData& events,
                               std::vector<RewardData>& given);

    // Pays the prize of a final place, which also ends the event, or the next step of a track. Whoever lets a request
    // through to this first asks `EventRewardTakeAvailable`: the rule itself pays any step.
    static APITakeEventRewardMessage TakeEventReward(const game::EventsData& events, UserData& player,
                                                     std::string_view id, int clientPlace);
    // Counts how often in a row the player came home without a prize.
    static void UpdateLossStatistics(UserData& player, std::string_view id, int place);
};

} // namespace game
