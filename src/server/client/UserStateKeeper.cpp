/*
 * Sends the whole player to the far server and reports success once the server has the newest
 * state. SendUserState keeps a copy of what it sends, takes over the identity from the reply and
 * compares the copy with the player as they are now; if they differ, it sends again. Two numbers
 * in the device's memory hold the next upload and the last one stored.
 */
#include "server/client/UserStateKeeper.h"

#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/SessionReplies.h"
#include "playerdata/requests/Ask.h"
#include "server/client/NetworkHelper.h"

namespace game {

static constexpr const char* NextKey = "SAVE_REQUEST_ID";
static constexpr const char* LastKey = "LAST_SAVED_REQUEST_ID";

static void Remember(const char* key, int number) {
    engine::Memory().SetInt(key, number);
    engine::Memory().Save();
}

int UserStateKeeper::SaveRequestID() { return engine::Memory().GetInt(NextKey); }
int UserStateKeeper::LastSavedRequestID() { return engine::Memory().GetInt(LastKey); }

void UserStateKeeper::SendStateIfNeed(Action onSuccess, Action onFailed) {
    if (NetworkHelper::Instance().InternetConnectionType() == InternetConnectionType::LOCAL_AND_INTERNET)
        return SendUserState(std::move(onSuccess), std::move(onFailed));
    if (onSuccess) onSuccess();
}

// The server alone gives out numbers and session marks; everything else the device knows better.
static void TakeIdentity(const UserData& fromServer, UserData& sent) {
    auto put = [&](UserData& player) {
        player.id = fromServer.id;
        player.userHash = fromServer.userHash;
    };
    // The sent copy gets the new id and hash, too; otherwise the comparison in SendUserState would
    // find a difference that the player didn't make.
    put(sent);
    put(UserDataManager::UserData());
    PlayerDataPorts::Instance().keepOnDevice(put);
}

void UserStateKeeper::SendUserState(Action onSuccess, Action onFailed) {
    const UserData& player = UserDataManager::UserData();
    auto fail = [onFailed](const APIReply&) {
        if (onFailed) onFailed();
    };
    auto take = [=, this, sent = player](const APISaveStateMessage& reply) mutable {
        try {
            // Content that can't be read counts as a failure, and LastKey keeps its number.
            TakeIdentity(reply.ReadContent<UserData>(), sent);
        } catch (const engine::DataError&) {
            return fail(reply);
        }
        Remember(LastKey, reply.savedRequestID);
        // What the player did meanwhile would be undone by whatever the server says next.
        bool isNewest = engine::WriteJson(sent) == engine::WriteJson(UserDataManager::UserData());
        if (!isNewest) return SendUserState(onSuccess, onFailed);
        if (onSuccess) onSuccess();
    };
    Ask<APISaveStateMessage>(
        {APIPaths::SEND_USER_STATE, {{"savedRequestID", SaveRequestID()}, {"userData", engine::WriteJson(player)}}},
        take, fail);
    // The request has taken its number already: if it went out with 7, the next upload, also a
    // repeat from `take`, gets 8.
    Remember(NextKey, SaveRequestID() + 1);
}

} // namespace game
