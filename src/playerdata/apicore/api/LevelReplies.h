/*
 * Holds what a server answers when a level starts, ends or is lowered, and who the opponent in it
 * is. Each struct has a static Fields template that hands a visitor pairs of a text name and a
 * member pointer, so the code that walks a reply needs nothing written per type. Parts of the
 * player's state sit in optionals, where unset is different from a part full of default values.
 * Nothing is computed or checked here.
 */
#pragma once

#include "playerdata/apicore/RewardData.h"
#include "playerdata/apicore/api/APIMessage.h"
#include "playerdata/apicore/api/EventRewardsData.h"
#include "playerdata/apicore/files/OffersData.h"
#include "playerdata/apicore/player/UserData.h"
#include "playerdata/apicore/player/UserLive.h"

// Replies around playing a level.
namespace game {

struct APIStartLevelMessage : APIReply {
    std::optional<UserLive> live;
    std::optional<game::UserMetaGameData> userMetaGameData;
    std::optional<UserBoosters> boosters;
    std::optional<game::UserEvents> userEvents;
    std::optional<UserSeasonPass> seasonPass;
    // The offer lists have three states: unset, set but empty, and filled. Code that applies a
    // reply has to test the optional before the vector, or "nothing said about offers" gets mixed
    // up with "no offers left".
    std::optional<std::vector<Offer>> readyToStartOffers;
    std::optional<std::vector<Offer>> pendingOffers;

    template <class V> static void Fields(V& v) {
        // Fields is static and hides the one in APIReply, so nothing calls the base's version
        // unless this line does. Without it the visitor would miss the fields common to all
        // replies.
        APIReply::Fields(v);
        v("Live", &APIStartLevelMessage::live);
        v("UserMetaGameData", &APIStartLevelMessage::userMetaGameData);
        v("Boosters", &APIStartLevelMessage::boosters);
        v("UserEvents", &APIStartLevelMessage::userEvents);
        v("SeasonPass", &APIStartLevelMessage::seasonPass);
        v("ReadyToStartOffers", &APIStartLevelMessage::readyToStartOffers);
        v("PendingOffers", &APIStartLevelMessage::pendingOffers);
    }
};

struct APILevelCompleteMessage : APIReply {
    int gameLevel = 0;
    std::optional<UserWallet> wallet;
    std::optional<UserFortuneWheel> userFortuneWheel;
    std::optional<UserLive> live;
    std::optional<game::UserEvents> userEvents;
    std::optional<game::UserMoneyEvents> userMoneyEvents;
    std::optional<game::UserCupsData> userCupsData;
    std::optional<game::UserSeasonPass> userSeasonPass;
    std::optional<game::UserBoosters> userBoosters;
    std::optional<game::UserMetaGameData> userMetaGameData;
    // These three lists are plain vectors, so an absent list and an empty one look the same once
    // read, unlike the offer lists below.
    std::vector<RewardData> rewards;
    std::vector<EventRewardsData> eventRewards;
    std::vector<EventEntitiesData> eventEntitiesAmount;
    bool x2WasActive = false;
    std::optional<std::vector<Offer>> readyToStartOffers;
    std::optional<std::vector<Offer>> pendingOffers;

    template <class V> static void Fields(V& v) {
        APIReply::Fields(v);
        v("GameLevel", &APILevelCompleteMessage::gameLevel);
        v("Wallet", &APILevelCompleteMessage::wallet);
        v("Live", &APILevelCompleteMessage::live);
        v("UserEvents", &APILevelCompleteMessage::userEvents);
        v("UserMoneyEvents", &APILevelCompleteMessage::userMoneyEvents);
        v("UserCupsData", &APILevelCompleteMessage::userCupsData);
        v("UserSeasonPass", &APILevelCompleteMessage::userSeasonPass);
        v("UserBoosters", &APILevelCompleteMessage::userBoosters);
        v("UserMetaGameData", &APILevelCompleteMessage::userMetaGameData);
        v("Rewards", &APILevelCompleteMessage::rewards).NullWhenEmpty();
        v("EventRewards", &APILevelCompleteMessage::eventRewards).NullWhenEmpty();
        v("EventEntitiesAmount", &APILevelCompleteMessage::eventEntitiesAmount).NullWhenEmpty();
        v("X2WasActive", &APILevelCompleteMessage::x2WasActive);
        v("ReadyToStartOffers", &APILevelCompleteMessage::readyToStartOffers);
        v("PendingOffers", &APILevelCompleteMessage::pendingOffers);
        // The visitor gets the names in the order of these calls, not of the declarations: this
        // part is declared right after the wallet but visited last. Moving a member changes
        // nothing for the visitor, moving a call does.
        v("UserFortuneWheel", &APILevelCompleteMessage::userFortuneWheel);
    }
};

struct APILevelDowngradeMessage : APIReply {
    // A plain int, so a reply without the number leaves 0 here and cannot be told from one that
    // says 0.
    int gameLevel = 0;
    std::optional<game::UserMetaGameData> userMetaGameData;

    template <class V> static void Fields(V& v) {
        APIReply::Fields(v);
        v("GameLevel", &APILevelDowngradeMessage::gameLevel);
        v("UserMetaGameData", &APILevelDowngradeMessage::userMetaGameData);
    }
};

struct APIMetaSeenMessage : APIReply {
    std::optional<game::UserMetaGameData> userMetaGameData;

    template <class V> static void Fields(V& v) {
        APIReply::Fields(v);
        v("UserMetaGameData", &APIMetaSeenMessage::userMetaGameData);
    }
};

// Whom the player competes with inside a level.
struct APICompetitionData {
    // Stays in force when a visitor that fills the struct finds no score, so the opponent then has
    // 10000 to beat rather than 0.
    int opponentTargetScore = 10000;
    std::string opponentName;
    bool opponentGold = false;
    std::vector<std::string> opponentsAvatars;

    template <class V> static void Fields(V& v) {
        // These four names start in lower case, unlike those of the replies around them. The name
        // is separate text, so renaming a member leaves it as it is.
        v("opponentTargetScore", &APICompetitionData::opponentTargetScore);
        v("opponentName", &APICompetitionData::opponentName);
        v("opponentGold", &APICompetitionData::opponentGold);
        v("opponentsAvatars", &APICompetitionData::opponentsAvatars);
    }
};

struct APILoadCompetitionDataMessage : APIReply {
    // Unset means no opponent data came at all; a default APICompetitionData would instead look
    // like a nameless opponent with 10000 points.
    std::optional<APICompetitionData> competitionData;

    template <class V> static void Fields(V& v) {
        APIReply::Fields(v);
        v("CompetitionData", &APILoadCompetitionDataMessage::competitionData);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::APIStartLevelMessage)
DESCRIBED_ELSEWHERE(game::APILevelCompleteMessage)
DESCRIBED_ELSEWHERE(game::APILevelDowngradeMessage)
DESCRIBED_ELSEWHERE(game::APIMetaSeenMessage)
DESCRIBED_ELSEWHERE(game::APICompetitionData)
DESCRIBED_ELSEWHERE(game::APILoadCompetitionDataMessage)
