#pragma once

#include "playerdata/apicore/RewardData.h"
#include "playerdata/apicore/files/BankData.h"
#include "playerdata/apicore/player/UserData.h"

namespace game {

// The rules that change single parts of the player record. Every reward of the game, wherever it comes from, goes
// through `GiveReward`. The record's own parts (wallet, boosters and so on) must be there: see UserData::FillAbsent.
class UserDataUtil {
public:
    static void GiveReward(UserData& player, const RewardData& reward);
    // Everything a bought pack holds; moves a treasure event on to its next step.
    static void GiveBankDataItem(UserData& player, const BankDataItem& item);

    // Counts never fall below 0.
    static void AddBooster(UserData& player, BoosterType type, int amount);
    // A start bonus that is free at the moment is used without being spent.
    static void AddStartBonusesAmount(UserData& player, int index, int amount);

    // Time that is left is extended; a timer that ran out starts again from now.
    static void AddEndlessStartBooster(UserData& player, int index, int minutes);
    static void AddEndlessMultiplierX2(UserData& player, int minutes);

    // The gold frame of a paid season pass that still runs.
    static bool HasGoldAvatar(const UserData& player);
    // The win streak places bonuses from level 15 on.
    static bool StackBonusesAvailable(const UserData& player, bool cheatOverride = false);
    static bool NextMetaLevelAvailable(const UserData& player);
    // Whoever has won every level plays the last one again.
    static std::string GetLevelIdToRun(const UserData& player);

    // A win gives back one of the map's three lives, a start takes one.
    static void OnLevelWin(UserMetaGameData& meta);
    static void OnLevelStart(UserMetaGameData& meta);

    // Turns the crystals of earlier versions into coins, once. Tells whether there were any.
    static bool ConvertCrystals(UserData& player);
    static int GetStealSum(const UserData& player, float percent);
    static std::string GetRandomUsername();
};

} // namespace game
