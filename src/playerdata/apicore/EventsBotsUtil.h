#pragma once

#include "playerdata/apicore/files/EventsBotsData.h"
#include "playerdata/apicore/player/UserData.h"

namespace game {

// The simulated opponents of races and competitions. They live in the player's event record and score with the passing
// of game time: nothing happens while nobody looks, and the next look catches up on every action they had time for.
class EventsBotsUtil {
public:
    static const game::EventsBotsData& EventsBotsData();
    static bool HasBotsConfigForEvent(std::string_view eventId);

    // Adds bots of kinds drawn by chance, or all of the weakest kind for players who keep losing.
    static void FillRandomOpponentsDataBots(const UserData& player, std::vector<UserEventOpponentData>& opponents,
                                            int count, std::string_view eventId);
    static void FillWeakOpponentsDataBots(const UserData& player, std::vector<UserEventOpponentData>& opponents,
                                          int count, std::string_view eventId);

    // Lets the bots act up to now, but not beyond the end of the event.
    static void UpdateBotsState(const UserData& player, std::vector<UserEventOpponentData>& opponents,
                                std::string_view eventId, int64_t eventEnd);
    // The bots have taken every prize place.
    static bool IsAllRewardsTaken(const std::vector<UserEventOpponentData>& opponents, std::string_view eventId);

    static const Bot* GetBotData(const std::vector<Bot>& bots, int levelHard);
    static int GetActionCount(int64_t lastUpdate, int actionTime, int64_t until);
    static const Bot::Action& GetBotRandomAction(const Bot& bot);
    static int GetActionResult(const Bot::Action& action);
};

} // namespace game
