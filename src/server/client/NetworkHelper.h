#pragma once

#include <deque>

#include "engine/Platform.h"
#include "engine/graphics/Sprite.h"
#include "foundation/base/Singleton.h"
#include "playerdata/PlayerDataPorts.h"
#include "server/local/BaseServerImpl.h"

namespace game {

// One request on its way.
struct NetworkHelperRequest {
    int id = 0; // in the queue; 0 beside it
    Request request;
    PlayerDataPorts::Answer answer;
    RequestFlags flags;
    std::string key; // the same for every attempt, so that a server does once what was asked twice
    int resendCounter = 0;
    bool repeat = false; // the player says so

    std::string ToString() const { return std::to_string(id) + " (" + request.name + "/" + request.door + ")"; }
};

// The one road to the game's server, behind `Ask`. Requests go one after the other; each is answered by the far server
// or by this device, as the platform has it. When the far server can't be reached the road waits and tries again, shows
// that it does, and in the end asks the player. Nobody's request is ever dropped.
//
// It lives from the first scene to the last. Everything happens on the main thread, in routines.
class NetworkHelper : public Singleton<NetworkHelper> {
public:
    std::string host;            // of the game's server; the launcher sets it
    std::string assetBundlesUrl; // where content is downloaded from

    // The answer comes in a later frame.
    void Post(const Request& request, PlayerDataPorts::Answer answer);
    // Reads the request's name below an address, in its turn, without saying who is asking.
    void Get(const std::string& url, std::string_view name, PlayerDataPorts::Answer answer);

    game::InternetConnectionType InternetConnectionType() const;
    bool NetworkAvailable() const;
    bool HasLocalState() const { return serverImpl && serverImpl->HasLocalState(); }
    // Where the device plays and the far server knows better: its word counts here from now on.
    void SaveLocalUserData(const UserData& player);
    // The player has gone, and with them everything that this device remembers. Only the end of the game may follow.
    void ForgetPlayer() { serverImpl->ForgetPlayer(); }
    void ShowNoInternetConnectionWindow(std::function<void()> onClick = {});

    // A picture from the network, or one of the game's own by its name. What can't be had shows as "avatars/default".
    using AvatarHandler = std::function<void(const std::string& path, engine::Sprite picture)>;
    void LoadAvatarFile(const std::string& path, AvatarHandler avatarHandler);

    void Awake();
    void OnDestroy() { serverImpl.reset(); } // finishes writing while there is still a folder to write to

    template <class V> static void Fields(V& v) { v("noSignalIcon", &NetworkHelper::noSignalIcon); }

private:
    using Errand = std::shared_ptr<NetworkHelperRequest>;

    void Enqueue(const Errand& errand);
    engine::Routine Serve(Errand errand);
    engine::Routine Fetch(Errand errand, std::string url);
    engine::Routine AskServer(Errand errand, engine::HttpCall call);
    engine::Routine AwaitReply(std::shared_ptr<engine::HttpRequest> call, int timeLimit, Errand errand);
    engine::Routine AskPlayer(Errand errand, std::shared_ptr<engine::HttpRequest> failed);
    engine::HttpCall CallFor(NetworkHelperRequest& errand) const;
    engine::Routine LoadAvatar(std::string path, AvatarHandler avatarHandler);

    std::string AnswerHere(const Request& request);
    // Nothing where only the server has the file.
    std::optional<std::string> AnswerWithFile(const Request& request);
    void Take(const Errand& errand, const std::string& body);
    void Finish(const Errand& errand, const std::string& reply);
    void ShowNoSignal(bool on);
    void KeepParts(const std::function<void(UserData&)>& put);

    engine::Ref<engine::Object> noSignalIcon;
    std::unique_ptr<BaseServerImpl> serverImpl;
    std::deque<int> requestsQueue; // the first is under way
    int lastRequestId = 0;
    std::string sessionKey;
    bool farServerSpeaks = false; // while its answer is dealt with
};

} // namespace game
