#pragma once

#include "playerdata/apicore/player/UserData.h"

namespace game {

// What has changed since the player last looked at the map. It is made once for each visit: the map first stands as it
// was, and then plays what happened.
struct MetaGameModel {
    int currentLevel = 1; // the next one to play
    int lastSeenPoint = 1;

    // Around the level that was seen last: every third level is a checkpoint, where the tree has a wide ledge. The tree
    // shows the way from one to the next, and grows down when the player gets beyond. 0 where there is none.
    int previousCheckPoint = 0;
    int currentCheckPoint = 1;
    int targetCheckPoint = 4;
    int nextCheckPoint = 7;

    bool liveLost = false;
    bool allLivesLost = false; // the hero has fallen back to a checkpoint
    bool onLevelUp = false;
    bool onChainUp = false; // beyond the checkpoint that was the target
    bool onGround = false;
};

// `afterDowngrade`: all lives were gone, and the player has been given new ones.
MetaGameModel MakeMetaGameModel(const UserData& player, bool afterDowngrade);

// The land that a level lies in, counted from 1.
int LocationOf(int level);
// Where the player is; the server may already know of a farther one.
int LocationOf(const UserData& player);
// Whether this visit begins in one land and ends in the next.
bool LocationChanges(const MetaGameModel& model);

} // namespace game
