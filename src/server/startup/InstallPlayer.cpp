#include "server/startup/InstallPlayer.h"

#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/LevelReplies.h"
#include "playerdata/apicore/api/SessionReplies.h"
#include "playerdata/requests/Ask.h"
#include "playerdata/requests/OwedRequest.h"
#include "server/client/NetworkHelper.h"
#include "server/client/UserStateKeeper.h"
#include "server/startup/StartupPort.h"

namespace game {

// Live events go on without the player. What the server says of them counts only when it knows the player's newest
// state; else the device works it out. All this may end after the first screen is gone.
static void UpdateEvents() {
    if (NetworkHelper::Instance().InternetConnectionType() != InternetConnectionType::LOCAL_AND_INTERNET) return;
    auto update = [](bool onDevice) {
        auto take = [](const APILoginMessage& reply) {
            auto events = reply.ReadContent<UserData>().userEvents;
            UserDataManager::Instance().SetUserEvents(events, true);
            PlayerDataPorts::Instance().keepOnDevice([&](UserData& stored) { stored.userEvents = events; });
        };
        Request request(APIPaths::EVENTS_UPDATE);
        request.onDevice = onDevice;
        Ask<APILoginMessage>(request, take, IgnoreFailure);
    };
    UserStateKeeper::Instance().SendStateIfNeed([update] { update(false); }, [update] { update(true); });
}

// What the last run of the game had no time for. The events must know of it before they go on.
static void SendOwed() {
    auto owed = OwedRequest::Find();
    if (!owed) return UpdateEvents();
    Ask<APILevelCompleteMessage>(
        *owed, [](const auto&) { UpdateEvents(); }, [](const auto&) { UpdateEvents(); });
}

void InstallPlayer(UserData player) {
    auto& manager = UserDataManager::Instance();
    manager.SetUserData(std::move(player));
    manager.UpdateUserSettings();
    // Before anything is sent: the device must not hand the last player's state to this one.
    NetworkHelper::Instance().SaveLocalUserData(manager.userData);
    StartupPort::Instance().loggedIn();
    SendOwed();
}

} // namespace game
