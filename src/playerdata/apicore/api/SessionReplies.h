/*
 * Holds the answers to logging in, uploading the player's state, joining events and loading their
 * leaderboard, along with two small structs for settings and account removal. The replies build on
 * APIMessage or APIReply and visit that base's fields before their own. The two small structs have
 * no base, so their Fields visits just what they declare.
 */
#pragma once

#include "playerdata/apicore/api/APIMessage.h"
#include "playerdata/apicore/files/OffersData.h"
#include "playerdata/apicore/player/LeaderBoardRows.h"
#include "playerdata/apicore/player/UserLive.h"

// Replies of logging in, saving and the timed events.
namespace game {

// The content is the player record.
struct APILoginMessage : APIMessage {
    std::optional<std::vector<Offer>> readyToStartOffers;
    std::optional<std::vector<Offer>> pendingOffers;

    template <class V> static void Fields(V& v) {
        APIMessage::Fields(v);
        v("ReadyToStartOffers", &APILoginMessage::readyToStartOffers);
        v("PendingOffers", &APILoginMessage::pendingOffers);
    }
};

struct APISaveStateMessage : APIMessage {
    // Starts at 0, so a reply without the number reads as 0 and not as the last upload.
    int savedRequestID = 0; // the upload that the server stored

    template <class V> static void Fields(V& v) {
        APIMessage::Fields(v);
        v("SavedRequestID", &APISaveStateMessage::savedRequestID);
    }
};

struct APIEventActivateMessage : APIMessage {
    // Activating an event can change more than the events: EventData has activationRewards, and
    // lives, coins, wheel spins and boosters each have a part here to arrive in.
    std::optional<game::UserEvents> userEvents;
    std::optional<game::UserLive> userLive;
    std::optional<game::UserWallet> userWallet;
    std::optional<game::UserFortuneWheel> userFortuneWheel;
    std::optional<game::UserBoosters> userBoosters;

    template <class V> static void Fields(V& v) {
        APIMessage::Fields(v);
        v("UserEvents", &APIEventActivateMessage::userEvents);
        v("UserLive", &APIEventActivateMessage::userLive);
        v("UserWallet", &APIEventActivateMessage::userWallet);
        v("UserBoosters", &APIEventActivateMessage::userBoosters);
        v("UserFortuneWheel", &APIEventActivateMessage::userFortuneWheel);
    }
};

struct APIEventLeaderboardDataMessage : APIReply {
    // This reply declares its Content itself, as typed rows, and builds on APIReply, where the
    // other replies of this file build on APIMessage.
    std::vector<UserDataEventLeaderBoard> content;
    std::optional<game::UserEvents> userEvents;

    template <class V> static void Fields(V& v) {
        APIReply::Fields(v);
        v("Content", &APIEventLeaderboardDataMessage::content).NullWhenEmpty();
        v("UserEvents", &APIEventLeaderboardDataMessage::userEvents);
    }
};

// Settings as an earlier request sent them; the whole UserSettings travel now.
struct APIUpdateSettingsMessage {
    std::string lang;
    // The switches are ints, not bools, and default to 0, so a message that leaves them out cannot
    // be told from one that turns the sound off.
    int soundEnabled = 0;
    int musicEnabled = 0;

    template <class V> static void Fields(V& v) {
        v("Lang", &APIUpdateSettingsMessage::lang).NullWhenEmpty();
        v("SoundEnabled", &APIUpdateSettingsMessage::soundEnabled);
        v("MusicEnabled", &APIUpdateSettingsMessage::musicEnabled);
    }
};

// What a server answers when an account asks to be forgotten.
struct APIFacebookDataRemoveMessage {
    std::string url;
    std::string confirmation_code;

    template <class V> static void Fields(V& v) {
        // Facebook's data deletion callback expects exactly these two lower-case names in the
        // answer, so they must not be changed to the style of the other replies.
        v("url", &APIFacebookDataRemoveMessage::url).NullWhenEmpty();
        v("confirmation_code", &APIFacebookDataRemoveMessage::confirmation_code).NullWhenEmpty();
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::APILoginMessage)
DESCRIBED_ELSEWHERE(game::APISaveStateMessage)
DESCRIBED_ELSEWHERE(game::APIEventActivateMessage)
DESCRIBED_ELSEWHERE(game::APIEventLeaderboardDataMessage)
DESCRIBED_ELSEWHERE(game::APIUpdateSettingsMessage)
DESCRIBED_ELSEWHERE(game::APIFacebookDataRemoveMessage)
