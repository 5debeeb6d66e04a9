/*
 * Turns the leaderboard rows of a live event into participants with a name, a picture and a place.
 * ParticipantsOf copies the rows in the order given, marks the player's own, fills the list up and
 * has GivePlaces number it: saved places first, then the rest in sorted order. The list itself is
 * never reordered; only the place fields tell who is ahead.
 */
#include "events/live/Participants.h"

#include <algorithm>
#include <array>
#include <limits>

#include "playerdata/apicore/LeaderBoardOrder.h"

namespace game {

// One for each of the pictures "avatars/1", "avatars/2" ...
static constexpr std::array<std::string_view, 25> botNames = {
    "Otto", "Bruno", "Nora",   "Kim",  "Tara",  "Leo",  "Molly", "Rosie", "Finn",   "Coco", "Mila", "Pip",  "Hazel",
    "Ida",  "Rex",   "Stella", "Juno", "Olive", "Hugo", "Pablo", "Daisy", "Bandit", "Theo", "Bea",  "Clara"};

static void Introduce(UserDataEventLeaderBoard& row, int64_t eventEnd) {
    if (!row.userName.starts_with("FakePlayer")) return;
    constexpr int64_t Hour = 3'600'000;
    // An event that ends in hour 10 gives row 3 the index 10 - 3 = 7: "Rosie" with "avatars/8".
    // Nothing is stored, as the same end and id lead to the same person again.
    auto person = static_cast<size_t>(eventEnd / Hour - row.id) % botNames.size();
    row.userName = botNames[person];
    row.avatarUrl = "avatars/" + std::to_string(person + 1);
}

static int WonPlace(const Participant& participant, const UserEventData& event) {
    if (participant.self) return event.savedPlace;
    auto opponent = std::ranges::find(event.eventOpponentsData, participant.row.id, &UserEventOpponentData::userId);
    return opponent == event.eventOpponentsData.end() ? 0 : opponent->savedPlace;
}

static void GivePlaces(std::vector<Participant>& participants, const UserEventData& event, int playerId) {
    std::vector<Participant*> order;
    for (Participant& participant : participants) order.push_back(&participant);
    // Pointers are sorted, so the participants stay where the caller expects them.
    SortRows(order, [&](const Participant* x, const Participant* y) {
        return EventLeaderboardComparsion(x->row, y->row, playerId);
    });
    std::vector<bool> taken(order.size());
    auto take = [&](Participant& participant, size_t from) {
        // A saved place beyond the list counts as the last: with 5 participants, place 7 becomes
        // index 4. If that is taken, the search wraps round to index 0. It ends because there are
        // as many places as participants.
        size_t place = std::min(from, taken.size() - 1);
        while (taken[place]) place = (place + 1) % taken.size();
        taken[place] = true;
        participant.place = static_cast<int>(place) + 1;
    };
    for (Participant* participant : order)
        if (int won = WonPlace(*participant, event); won > 0) take(*participant, static_cast<size_t>(won) - 1);
    // Place 0 means that the first pass gave none.
    for (Participant* participant : order)
        if (participant->place == 0) take(*participant, 0);
}

std::vector<Participant> ParticipantsOf(const std::vector<UserDataEventLeaderBoard>& rows, const UserEventData& event,
                                        int playerId, size_t atLeast) {
    constexpr int Nobody = std::numeric_limits<int>::min();
    std::vector<Participant> participants;
    for (const UserDataEventLeaderBoard& row : rows) {
        // Before GivePlaces a marked player has place 0, so -1 means none yet, and a second row
        // with the same id isn't marked.
        bool self = row.id == playerId && PlaceOfPlayer(participants) == -1;
        Introduce(participants.emplace_back(row, self).row, event.endTime);
    }
    while (participants.size() < atLeast) participants.push_back({.row = {.id = Nobody, .userName = "Player"}});
    GivePlaces(participants, event, playerId);
    return participants;
}

int PlaceOfPlayer(const std::vector<Participant>& participants) {
    auto player = std::ranges::find(participants, true, &Participant::self);
    return player == participants.end() ? -1 : player->place;
}

} // namespace game
