#pragma once

#include "playerdata/apicore/player/LeaderBoardRows.h"

namespace game {

// Somebody who takes part in a live event.
struct Participant {
    UserDataEventLeaderBoard row;
    bool self = false;
    int place = 0; // 1 is the first
};

// Finds out where everybody stands, in the order in which the server lists them. A place that somebody has won in a
// race is theirs for good; the others share what is left by their points. Where fewer take part than `atLeast`, players
// who have yet to come fill up the list.
//
// Simulated opponents get a name and a face here, and keep them as long as the event lasts.
std::vector<Participant> ParticipantsOf(const std::vector<UserDataEventLeaderBoard>& rows, const UserEventData& event,
                                        int playerId, size_t atLeast = 0);

// The place of the player, or -1.
int PlaceOfPlayer(const std::vector<Participant>& participants);

} // namespace game
