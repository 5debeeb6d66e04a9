#include "server/startup/InstallPlayer.h"

#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/LevelReplies.h"
#include "playerdata/requests/Ask.h"
#include "playerdata/requests/OwedRequest.h"
#include "server/client/EventsRequestManager.h"
#include "server/client/NetworkHelper.h"
#include "server/startup/StartupPort.h"

namespace game {

// What the last run of the game had no time for. The events must know of it before they go on.
static void SendOwed() {
    auto owed = OwedRequest::Find();
    if (!owed) return EventsRequestManager::UpdateEvents();
    Ask<APILevelCompleteMessage>(
        *owed, [](const auto&) { EventsRequestManager::UpdateEvents(); },
        [](const auto&) { EventsRequestManager::UpdateEvents(); });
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
