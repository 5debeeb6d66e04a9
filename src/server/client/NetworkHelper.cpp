/*
 * Carries requests to the far server or answers them on this device. Post and Get wrap each
 * request in a shared errand; Serve or Fetch waits until a queued one is first in requestsQueue,
 * and the reply reaches the asker through Finish, which lets the next one go. Far requests run
 * through AskServer, which sends, waits, repeats and hands the body to Take. Awake must have run
 * before, since it creates serverImpl and sets the ports that other code calls. Avatars load
 * beside the queue.
 */
#include "server/client/NetworkHelper.h"

#include "engine/graphics/PictureFile.h"
#include "engine/graphics/SpriteCatalogue.h"
#include "engine/platform/Log.h"
#include "foundation/dialogs/InfoWindow.h"
#include "playerdata/APIFileMessage.h"
#include "playerdata/DataStorage.h"
#include "playerdata/ServerParameters.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/requests/OwedRequest.h"
#include "server/client/RequestForm.h"
#include "server/client/Routing.h"

namespace game {

using namespace engine;

static const Register<NetworkHelper> known;

static constexpr const char* NoConnection = R"({"Code":515})";
static constexpr const char* NoAnswer = R"({"Code":505})";

void NetworkHelper::Awake() {
    Singleton::Awake();
    if (&Instance() != this) return;
    serverImpl = BaseServerImpl::Create(GetWorld());
    std::random_device chance;
    // Ids start at 1 in each run, so this random prefix keeps the keys of one run apart from those
    // of another.
    sessionKey = std::to_string(chance()) + std::to_string(chance()) + "-";

    auto& ports = PlayerDataPorts::Instance();
    ports.post = [this](const Request& request, PlayerDataPorts::Answer answer) { Post(request, std::move(answer)); };
    ports.showNoInternetConnection = [this] { ShowNoInternetConnectionWindow(); };
    ports.keepOnDevice = [this](const auto& put) { KeepParts(put); };
}

// --- the queue

void NetworkHelper::Post(const Request& request, PlayerDataPorts::Answer answer) {
    auto errand = std::make_shared<NetworkHelperRequest>(NetworkHelperRequest{
        .request = request, .answer = std::move(answer), .flags = serverImpl->Flags(request.name)});
    if (request.door.empty())
        errand->request.door =
            GetApiPath(BuildConfiguration::Instance().platformMode, AccountPort::Instance().current());
    // Beside the queue the id stays 0 and the errand's key empty: Serve doesn't wait for a turn,
    // and no Idempotency-Key goes out.
    if (errand->flags.skipRequestQueueCheck)
        Log("Request with skip queue:", request.name);
    else
        Enqueue(errand);
    Run(Serve(errand));
}

void NetworkHelper::Get(const std::string& url, std::string_view name, PlayerDataPorts::Answer answer) {
    auto errand = std::make_shared<NetworkHelperRequest>(
        NetworkHelperRequest{.request = name, .answer = std::move(answer), .flags = serverImpl->Flags(name)});
    Enqueue(errand);
    Run(Fetch(errand, url + "/" + errand->request.name));
}

void NetworkHelper::Enqueue(const Errand& errand) {
    Log("Request in queue:", errand->request.name);
    errand->id = ++lastRequestId;
    errand->key = errand->request.key.empty() ? sessionKey + std::to_string(errand->id) : errand->request.key;
    requestsQueue.push_back(errand->id);
}

Routine NetworkHelper::Serve(Errand errand) {
    while (errand->id && requestsQueue.front() != errand->id) co_await EndOfFrame();
    // Even a request that is first at once waits a frame, so the asker isn't called from within
    // Post.
    co_await EndOfFrame();
    switch (ChooseRoute(InternetConnectionType(), errand->flags, errand->request, NetworkAvailable())) {
        case Route::Here:
            Finish(errand, AnswerHere(errand->request));
            co_return;
        case Route::StoredFile:
            if (auto reply = AnswerWithFile(errand->request)) {
                Finish(errand, *reply);
                co_return;
            }
            break;
        case Route::Far:
            break;
    }
    // Built after the wait, so it carries the id and userHash that earlier answers may have
    // brought.
    HttpCall call = CallFor(*errand);
    co_await AskServer(errand, call);
}

Routine NetworkHelper::Fetch(Errand errand, std::string url) {
    while (requestsQueue.front() != errand->id) co_await EndOfFrame();
    HttpCall call;
    call.url = url;
    co_await AskServer(errand, call);
}

// A request stays first in the queue until whoever asked has dealt with the answer.
void NetworkHelper::Finish(const Errand& errand, const std::string& reply) {
    // A std::exception from the callback must not keep the id in the queue, or the requests behind
    // it would wait forever. A queued request that the callback posts starts only after the erase.
    try {
        if (errand->answer) errand->answer(reply);
    } catch (const std::exception& error) {
        LogError("Exception on request response: \n", error.what());
    }
    std::erase(requestsQueue, errand->id);
}

// --- on this device

std::string NetworkHelper::AnswerHere(const Request& request) {
    try {
        std::string reply = serverImpl->Request(request);
        if (request.name != APIPaths::LOAD_XML) return reply;
        auto file = ReadJson<APIFileMessage>(reply, request.name);
        file.fromDevice = true;
        return WriteJson(file);
    } catch (const std::exception& error) {
        LogError(request.name, " failed on this device: ", error.what());
        return NoAnswer;
    }
}

std::optional<std::string> NetworkHelper::AnswerWithFile(const Request& request) {
    auto& storage = DataStorage::Instance();
    const std::string& file = request.Text("file_name");
    // Shipped files are listed by bare name: "a/b" is looked for as "b.xml".
    const auto& shippedFiles = BuildConfiguration::Instance().includingConfigsList;
    // `state` is corrected after each source that fails, and the next choice is made from it.
    // Offline with an empty saved copy, for example: SavedCopy, then Shipped if the game has the
    // file, and if that fails Nowhere, which answers code 515. Online with saved version 3 and
    // server version 5 it ends in nullopt, and Serve downloads.
    FileState state{.savedVersion = storage.StoredVersion(file),
                    .serverVersion = XMLVersions::Instance().version,
                    .shipped = std::ranges::count(shippedFiles, file.substr(file.rfind('/') + 1) + ".xml") > 0,
                    .online = NetworkAvailable()};
    if (ChooseFileSource(state) == FileSource::SavedCopy) {
        if (auto text = storage.ReadCopy(file); text && !text->empty()) return APIFileMessage::Of(*text);
        storage.ForgetCopy(file);
        state.savedVersion = FileState::NoCopy;
    }
    if (ChooseFileSource(state) == FileSource::Shipped) {
        std::string reply = AnswerHere(request);
        if (ReadJson<APIMessage>(reply, file).Succeeded()) return reply;
        state.shipped = false;
    }
    if (ChooseFileSource(state) == FileSource::Nowhere) return NoConnection;
    return std::nullopt;
}

InternetConnectionType NetworkHelper::InternetConnectionType() const {
    // Counts as ONLY_LOCAL while there is no serverImpl, as before Awake and after OnDestroy.
    return serverImpl ? serverImpl->internetConnectionType : game::InternetConnectionType::ONLY_LOCAL;
}

void NetworkHelper::SaveLocalUserData(const UserData& player) {
    if (InternetConnectionType() == game::InternetConnectionType::LOCAL_AND_INTERNET)
        serverImpl->SaveLocalUserData(player);
}

// What this device answered is stored here already. The rest of the stored player knows more than the shown one.
void NetworkHelper::KeepParts(const std::function<void(UserData&)>& put) {
    // farServerSpeaks is true only while Take runs the answer callback, so a change has to be kept
    // from there, not from a later frame. The stored player is loaded, changed and saved whole,
    // which leaves the parts that `put` doesn't touch as they were.
    if (!farServerSpeaks || !HasLocalState()) return;
    UserData stored = serverImpl->LoadLocalUserData();
    put(stored);
    SaveLocalUserData(stored);
}

// --- the far server

HttpCall NetworkHelper::CallFor(NetworkHelperRequest& errand) const {
    const auto& device = *GetWorld().Get<Platform>().device;
    FillPostData(errand.request, AccountPort::Instance().current(), BuildConfiguration::Instance(), device);
    HttpCall call;
    call.url = host + "/" + errand.request.door + "/" + errand.request.name;
    call.form = FillRequestData(errand.request);
    if (!errand.key.empty()) call.headers.emplace_back("Idempotency-Key", errand.key);
    return call;
}

// Some networks answer for the server with a page of their own.
static bool IsReply(const std::string& body) {
    try {
        ReadJson<APIReply>(body, "reply");
        return true;
    } catch (const DataError&) {
        return false;
    }
}

Routine NetworkHelper::AskServer(Errand errand, HttpCall call) {
    // A failed call is sent again after 1, 2 and so on up to 10 seconds, 55 in all; the failure
    // after the tenth resend asks the player, and each later round waits 10 seconds. Bodies that
    // aren't replies raise the same counter, but once it has reached 3 such a body is passed on as
    // it came.
    constexpr int resendCounterMax = 10, nonsenseMax = 3;
    const std::string& name = errand->request.name;
    int timeLimit = errand->flags.webRequestTimeLimit;
    while (true) {
        auto sent = GetWorld().Get<Platform>().http->Send(call);
        co_await AwaitReply(sent, timeLimit, errand);
        // Only calls with a form are checked, since a Get fetches content that needn't be a reply.
        bool isNonsense = sent->Succeeded() && call.form && !IsReply(sent->Body());
        if (sent->Succeeded() && (!isNonsense || errand->resendCounter >= nonsenseMax)) {
            Take(errand, sent->Body());
            co_return;
        }
        Log("Requested failed:", name);
        // This flag and resendNoNeed both end the errand at its first failure, this one with the
        // device's answer, the other with code 515. This one wins when both are set.
        if (errand->flags.useLocalRequestIfResponseError) {
            co_await Seconds(1);
            Log("Request execute local, after failed:", name);
            Finish(errand, AnswerHere(errand->request));
            co_return;
        }
        if (errand->flags.resendNoNeed) {
            Finish(errand, NoConnection);
            co_return;
        }
        if (errand->resendCounter < resendCounterMax) {
            Log("No Signal Reason: ", name);
            ShowNoSignal(true);
            ++errand->resendCounter;
        } else {
            co_await AskPlayer(errand, sent);
        }
        co_await Seconds(static_cast<float>(errand->resendCounter));
        // The request's own limit holds for the first attempt; 0 makes AwaitReply use its Patience
        // of 30 seconds.
        timeLimit = 0;
        if (!call.form) call.headers = {{"Content-Type", "application/jsonp"}};
    }
}

// A server that took the request and says nothing counts as unreachable after a while, and the player sees the wait.
Routine NetworkHelper::AwaitReply(std::shared_ptr<HttpRequest> call, int timeLimit, Errand errand) {
    constexpr int Patience = 30, QuietTime = 3;
    // Times are cut to whole seconds before subtracting: from 9.9 to 13.0 counts as 4, so the sign
    // can show after little more than 3 seconds.
    auto wholeSeconds = [this] { return static_cast<int>(GetWorld().clock.now); };
    int start = wholeSeconds();
    while (!call->IsDone()) {
        int waited = wholeSeconds() - start;
        if (waited > (timeLimit ? timeLimit : Patience)) {
            call->Abort();
            Log("Request Aborted: ", errand->request.name);
        } else {
            if (errand->id && waited > QuietTime) ShowNoSignal(true);
            co_await NextFrame();
        }
    }
}

Routine NetworkHelper::AskPlayer(Errand errand, std::shared_ptr<HttpRequest> failed) {
    ShowNoSignal(false);
    // With a response code the call's own error is shown; without one the text depends on whether
    // the device has a network.
    std::string message =
        failed->ResponseCode() ? failed->Error() : Localize(NetworkAvailable() ? "technical_work" : "InternetTrouble");
    Log("Response: ", failed->call.url, ": ", message);
    errand->repeat = false;
    auto repeat = [errand] { errand->repeat = true; };
    auto& window = InfoWindow::Instance();
    // Closing the window does the same as the button: AskServer goes on either way, so the request
    // isn't given up.
    window.Show(Localize("Error"), message, Localize("Repeat"), repeat);
    // Another message may have taken the place of this one.
    co_await Until([&] { return errand->repeat || !window.IsShow(); });
}

void NetworkHelper::Take(const Errand& errand, const std::string& body) {
    ShowNoSignal(false);
    bool isElsewhere = IsReply(body) && ReadJson<APIReply>(body, "reply").code == APIMessageCodes::USER_HASH_MISMATCH;
    // Finish isn't called here: the asker hears nothing and a queued errand stays first, so
    // nothing behind it is sent while the window offers to quit.
    if (isElsewhere) {
        auto quit = [&world = GetWorld()] { world.Get<Platform>().quitAsked(); };
        return InfoWindow::Instance().Show(Localize("Error"), Localize("ActiveSessionErrorDesc"), Localize("Quit"),
                                           quit);
    }
    OwedRequest::Settle(errand->key);
    GetWorld().Get<Platform>().preferences->Save();
    // Lets KeepParts write for the length of the callback. Finish catches a std::exception from
    // it, so the flag is cleared again.
    farServerSpeaks = true;
    Finish(errand, body);
    farServerSpeaks = false;
}

// --- what the player sees

bool NetworkHelper::NetworkAvailable() const {
    return GetWorld().Get<Platform>().http->GetReachability() != Reachability::None;
}

void NetworkHelper::ShowNoSignal(bool on) {
    if (noSignalIcon) noSignalIcon->SetActive(on);
}

void NetworkHelper::ShowNoInternetConnectionWindow(std::function<void()> onClick) {
    InfoWindow::Instance().Show(Localize("Need_internet_connection_header"), Localize("Need_internet_connection_body"),
                                Localize("Need_internet_connection_button"), std::move(onClick));
}

// --- faces

void NetworkHelper::LoadAvatarFile(const std::string& path, AvatarHandler avatarHandler) {
    Run(LoadAvatar(path, std::move(avatarHandler)));
}

static Sprite PictureOf(const std::string& path, const HttpRequest& loaded) {
    constexpr int Side = 256;
    // A failed download and a body that can't be decoded both give an empty Sprite, which
    // LoadAvatar replaces with the default picture.
    auto picture = loaded.Succeeded() ? DecodePicture(loaded.Body()) : std::nullopt;
    return picture ? Sprites().Make(path, FittedInto(SquareOf(*picture), Side)) : Sprite();
}

Routine NetworkHelper::LoadAvatar(std::string path, AvatarHandler avatarHandler) {
    constexpr size_t LargestFile = 4 * 1024 * 1024;
    Sprite picture;
    if (path.find("://") != std::string::npos) {
        HttpCall call;
        call.url = path;
        call.sizeLimit = LargestFile;
        call.timeLimit = 20;
        auto loaded = GetWorld().Get<Platform>().http->Send(call);
        co_await Until([&] { return loaded->IsDone(); });
        picture = PictureOf(path, *loaded);
    } else {
        // So that a name, too, is answered after LoadAvatarFile has returned.
        co_await NextFrame();
        if (Sprites().Has(path)) picture = Sprites().Find(path);
    }
    avatarHandler(path, picture ? picture : Sprites().Find("avatars/default"));
}

} // namespace game
