#include "server/client/UserStateKeeper.h"

#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/SessionReplies.h"
#include "playerdata/requests/Ask.h"
#include "server/client/NetworkHelper.h"

namespace game {

static constexpr const char* NextKey = "SAVE_REQUEST_ID";
static constexpr const char* LastKey = "LAST_SAVED_REQUEST_ID";

static engine::Preferences& Memory() { return *engine::World::Current().Get<engine::Platform>().preferences; }

static void Remember(const char* key, int number) {
    Memory().SetInt(key, number);
    Memory().Save();
}

int UserStateKeeper::SaveRequestID() { return Memory().GetInt(NextKey); }
int UserStateKeeper::LastSavedRequestID() { return Memory().GetInt(LastKey); }

void UserStateKeeper::SendStateIfNeed(Action onSuccess, Action onFailed) {
    if (NetworkHelper::Instance().InternetConnectionType() == InternetConnectionType::LOCAL_AND_INTERNET)
        return SendUserState(std::move(onSuccess), std::move(onFailed));
    if (onSuccess) onSuccess();
}

// The server alone gives out numbers and session marks; everything else the device knows better.
static void TakeIdentity(const UserData& fromServer) {
    auto put = [&](UserData& player) {
        player.id = fromServer.id;
        player.userHash = fromServer.userHash;
    };
    put(UserDataManager::UserData());
    PlayerDataPorts::Instance().keepOnDevice(put);
}

void UserStateKeeper::SendUserState(Action onSuccess, Action onFailed) {
    auto fail = [onFailed = std::move(onFailed)](const APIReply&) {
        if (onFailed) onFailed();
    };
    auto take = [onSuccess = std::move(onSuccess), fail](const APISaveStateMessage& reply) {
        try {
            TakeIdentity(reply.ReadContent<UserData>());
        } catch (const engine::DataError&) {
            return fail(reply);
        }
        Remember(LastKey, reply.savedRequestID);
        if (onSuccess) onSuccess();
    };
    Ask<APISaveStateMessage>(
        {APIPaths::SEND_USER_STATE,
         {{"savedRequestID", SaveRequestID()}, {"userData", engine::WriteJson(UserDataManager::UserData())}}},
        take, fail);
    Remember(NextKey, SaveRequestID() + 1);
}

} // namespace game
