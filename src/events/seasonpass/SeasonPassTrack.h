#pragma once

#include "playerdata/apicore/files/SeasonPassData.h"
#include "playerdata/apicore/player/UserData.h"

// What the player's record says about the season pass; the screens only show it.
namespace game {

// The part of the track that the player is on: from the last step they have reached to the next one. Beyond the last
// step every ten wands fill a pack of coins for the safe.
struct SeasonPassStretch {
    int step = 0;   // where it leads; the number of all steps beyond the last one
    int amount = 0; // wands collected on it
    int target = 0;
    bool fillsSafe = false;

    float Progress() const { return target > 0 ? static_cast<float>(amount) / static_cast<float>(target) : 0; }
};
SeasonPassStretch StretchAt(const SeasonPassData& track, int magicSticks);

// What follows when the player taps one of the two gifts of a step.
enum class GiftAnswer {
    Take,
    AlreadyTaken,
    Collect,       // more wands
    Activate,      // the golden pass is missing
    CollectAndBuy, // both are
    OfferPass,     // the very first golden gift leads to the golden pass
};
GiftAnswer AnswerToTap(const SeasonPassData& track, const UserSeasonPass& pass, int step, bool golden);

bool IsGiftTaken(const UserSeasonPass& pass, int step, bool golden);
void NoteGiftTaken(UserSeasonPass& pass, int step, bool golden);

// How much of one good all golden gifts together hold.
RewardData GoldenTotal(const SeasonPassData& track, RewardType type);

// A player below the level of the season pass has none: then it is one that never ran.
const UserSeasonPass& SeasonPassOf(const UserData& player);
bool IsSeasonPassRunning(const UserData& player);

} // namespace game
