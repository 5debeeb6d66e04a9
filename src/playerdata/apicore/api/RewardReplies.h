/*
 * Holds the answers to claiming a prize: daily bonus, fortune wheel, cups, events, season pass,
 * level chests and adverts. Most repeat one shape, with optional state parts beside a plain list
 * of rewards, and each adds the part that its own feature changes. Every Fields calls its base's
 * Fields first, so along a chain of derived replies the visitor meets the names from the base
 * outwards. The types share no common reward base, so a part that all of them need must be added
 * to each.
 */
#pragma once

#include "playerdata/apicore/RewardData.h"
#include "playerdata/apicore/api/APIMessage.h"
#include "playerdata/apicore/player/UserChestLevels.h"
#include "playerdata/apicore/player/UserData.h"
#include "playerdata/apicore/player/UserLive.h"

// Replies to the requests that take a reward. Each carries the parts of the player's state that changed; `rewards` only
// says what to show flying into the counters.
namespace game {

struct APITakeDailyBonusMessage : APIReply {
    std::optional<UserLive> live;
    std::optional<UserBoosters> boosters;
    // The name a part travels under depends on the reply: the wallet is "UserWallet" here but
    // "Wallet" in APILevelCompleteMessage, and the lives are "Live" here but "UserLive" in
    // APIPurchaseMessage. Copying a line from another reply can bring in the wrong name.
    std::optional<UserWallet> userWallet;
    std::optional<UserFortuneWheel> userFortuneWheel;
    std::optional<UserDailyBonus> dailyBonus;
    std::vector<RewardData> rewards;

    template <class V> static void Fields(V& v) {
        APIReply::Fields(v);
        v("Live", &APITakeDailyBonusMessage::live);
        v("Boosters", &APITakeDailyBonusMessage::boosters);
        v("UserWallet", &APITakeDailyBonusMessage::userWallet);
        v("UserFortuneWheel", &APITakeDailyBonusMessage::userFortuneWheel);
        v("DailyBonus", &APITakeDailyBonusMessage::dailyBonus);
        // An empty list is marked to count as null, since a vector, unlike the optionals above,
        // has no unset state of its own.
        v("Rewards", &APITakeDailyBonusMessage::rewards).NullWhenEmpty();
    }
};

// Built on the daily bonus reply because a spin can change the same parts. Code that applies an
// APITakeDailyBonusMessage by reference can therefore take this reply too, but it won't see the
// index.
struct APIRollFortuneWheelMessage : APITakeDailyBonusMessage {
    int rewardIndex = 0; // the prize pack the wheel stops at

    template <class V> static void Fields(V& v) {
        // Goes through two levels: this call first visits the fields of APIReply, then the six of
        // the daily bonus, and RewardIndex comes last. Calling APIReply::Fields here instead would
        // drop the six in the middle.
        APITakeDailyBonusMessage::Fields(v);
        v("RewardIndex", &APIRollFortuneWheelMessage::rewardIndex);
    }
};

// Adds no part for lives, unlike the daily bonus, event, money event and season pass replies, so a
// cups prize that changes the lives has no field for them here.
struct APITakeCupsRewardMessage : APIReply {
    std::optional<UserBoosters> boosters;
    std::optional<UserWallet> userWallet;
    std::optional<UserFortuneWheel> userFortuneWheel;
    std::optional<UserCupsData> userCupsData;
    std::vector<RewardData> rewards;

    template <class V> static void Fields(V& v) {
        APIReply::Fields(v);
        v("Boosters", &APITakeCupsRewardMessage::boosters);
        v("UserWallet", &APITakeCupsRewardMessage::userWallet);
        v("UserCupsData", &APITakeCupsRewardMessage::userCupsData);
        v("Rewards", &APITakeCupsRewardMessage::rewards).NullWhenEmpty();
        v("UserFortuneWheel", &APITakeCupsRewardMessage::userFortuneWheel);
    }
};

struct APITakeEventRewardMessage : APIReply {
    std::optional<UserLive> live;
    std::optional<UserBoosters> boosters;
    std::optional<UserWallet> userWallet;
    std::optional<UserFortuneWheel> userFortuneWheel;
    // The progress of the events comes together with the prize, so the claimed step and the new
    // balances can be applied from one reply.
    std::optional<UserEvents> userEvents;
    std::vector<RewardData> rewards;

    template <class V> static void Fields(V& v) {
        APIReply::Fields(v);
        v("Live", &APITakeEventRewardMessage::live);
        v("Boosters", &APITakeEventRewardMessage::boosters);
        v("UserWallet", &APITakeEventRewardMessage::userWallet);
        v("UserEvents", &APITakeEventRewardMessage::userEvents);
        v("Rewards", &APITakeEventRewardMessage::rewards).NullWhenEmpty();
        v("UserFortuneWheel", &APITakeEventRewardMessage::userFortuneWheel);
    }
};

struct APITakeMoneyEventRewardMessage : APIReply {
    std::optional<UserLive> live;
    std::optional<UserBoosters> boosters;
    std::optional<UserWallet> userWallet;
    std::optional<UserFortuneWheel> userFortuneWheel;
    // This part is the only difference from APITakeEventRewardMessage. UserMoneyEvents and
    // UserEvents are separate types under separate names, so the two replies cannot stand in for
    // each other.
    std::optional<UserMoneyEvents> userMoneyEvents;
    std::vector<RewardData> rewards;

    template <class V> static void Fields(V& v) {
        APIReply::Fields(v);
        v("Live", &APITakeMoneyEventRewardMessage::live);
        v("Boosters", &APITakeMoneyEventRewardMessage::boosters);
        v("UserWallet", &APITakeMoneyEventRewardMessage::userWallet);
        v("UserMoneyEvents", &APITakeMoneyEventRewardMessage::userMoneyEvents);
        v("Rewards", &APITakeMoneyEventRewardMessage::rewards).NullWhenEmpty();
        v("UserFortuneWheel", &APITakeMoneyEventRewardMessage::userFortuneWheel);
    }
};

struct APITakeSeasonPassRewardMessage : APIReply {
    std::optional<UserLive> live;
    std::optional<UserBoosters> boosters;
    std::optional<UserWallet> userWallet;
    std::optional<UserFortuneWheel> userFortuneWheel;
    // Travels as "UserSeasonPass" here and in APILevelCompleteMessage, but as "SeasonPass" in
    // APIStartLevelMessage and APIPurchaseMessage.
    std::optional<UserSeasonPass> userSeasonPass;
    std::vector<RewardData> rewards;

    template <class V> static void Fields(V& v) {
        APIReply::Fields(v);
        v("Live", &APITakeSeasonPassRewardMessage::live);
        v("Boosters", &APITakeSeasonPassRewardMessage::boosters);
        v("UserWallet", &APITakeSeasonPassRewardMessage::userWallet);
        v("UserSeasonPass", &APITakeSeasonPassRewardMessage::userSeasonPass);
        v("Rewards", &APITakeSeasonPassRewardMessage::rewards).NullWhenEmpty();
        v("UserFortuneWheel", &APITakeSeasonPassRewardMessage::userFortuneWheel);
    }
};

// Has no rewards list, so there is nothing to show flying; only the chest's state and the wallet
// can change.
struct APIChestLevelsUnlockMessage : APIReply {
    std::optional<UserChestLevels> chestLevels;
    std::optional<UserWallet> userWallet;

    template <class V> static void Fields(V& v) {
        APIReply::Fields(v);
        v("ChestLevels", &APIChestLevelsUnlockMessage::chestLevels);
        v("UserWallet", &APIChestLevelsUnlockMessage::userWallet);
    }
};

// A reward after an advert.
struct APIRewardMessage : APIMessage {
    // Unlike the replies above, this one adds no wallet, boosters or lives of its own, only lists
    // of rewards. What came from a chest is kept in a second list, so the two can be told apart.
    std::vector<RewardData> rewards;
    std::vector<RewardData> chestRewards;
    int rewardPoolIndex = 0;

    template <class V> static void Fields(V& v) {
        APIMessage::Fields(v);
        v("Rewards", &APIRewardMessage::rewards).NullWhenEmpty();
        v("ChestRewards", &APIRewardMessage::chestRewards).NullWhenEmpty();
        v("RewardPoolIndex", &APIRewardMessage::rewardPoolIndex);
    }
};

struct APIWheelRewardMessage : APIRewardMessage {
    // Visited under the same name as the index in APIRollFortuneWheelMessage, but the two types
    // have different bases and do not convert into each other. 0 is also the default, so an index
    // that was never filled reads as 0.
    int rewardIndex = 0;

    template <class V> static void Fields(V& v) {
        APIRewardMessage::Fields(v);
        v("RewardIndex", &APIWheelRewardMessage::rewardIndex);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::APITakeDailyBonusMessage)
DESCRIBED_ELSEWHERE(game::APIRollFortuneWheelMessage)
DESCRIBED_ELSEWHERE(game::APITakeCupsRewardMessage)
DESCRIBED_ELSEWHERE(game::APITakeEventRewardMessage)
DESCRIBED_ELSEWHERE(game::APITakeMoneyEventRewardMessage)
DESCRIBED_ELSEWHERE(game::APITakeSeasonPassRewardMessage)
DESCRIBED_ELSEWHERE(game::APIChestLevelsUnlockMessage)
DESCRIBED_ELSEWHERE(game::APIRewardMessage)
DESCRIBED_ELSEWHERE(game::APIWheelRewardMessage)
