/*
 * Starts the game against a server in the same process. The rule files go into the cache first,
 * then the server is created and asked for a login, and the player from its reply is installed.
 * From then on requests posted through PlayerDataPorts go to that same server.
 */
#include "server/startup/OfflineStart.h"

#include "engine/scenes/Content.h"
#include "playerdata/DataStorage.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/ServerParameters.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/XMLUtil.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/SessionReplies.h"
#include "server/local/BaseServerImpl.h"

namespace game {

void StartOffline(engine::World& world) {
    // The files lie right here: a copy of them would only grow old.
    XMLVersions::Instance().version = DataStorage::NoVersion;
    auto& content = world.Get<engine::Content>();
    // sizeof counts the closing zero, so it is 6, the length of "rules/": "rules/a.xml" is cached
    // as "a.xml".
    for (const std::string& address : content.List("rules/"))
        XMLUtil::AddToCache(address.substr(sizeof "rules"), content.ReadText(address));

    std::shared_ptr<BaseServerImpl> server = BaseServerImpl::Create(world);
    auto login = engine::ReadJson<APILoginMessage>(server->Request({APIPaths::LOGIN}), "login");
    UserDataManager::Instance().SetUserData(login.ReadContent<UserData>());
    // The captured shared_ptr keeps the server alive after this function returns.
    PlayerDataPorts::Instance().post = [server](const Request& request, const PlayerDataPorts::Answer& answer) {
        answer(server->Request(request));
    };
}

} // namespace game
