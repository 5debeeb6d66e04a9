/*
 * Carries out single steps of the start: finding the account, reading the server's parameters,
 * logging the player in, and fetching the art and the map. Load resets the state and calls Begin,
 * and the step later ends through Done or Fail, mostly from a callback. The steps share data
 * through singletons: the parameters step sets the versions and the highest map level, and login
 * installs the player whose level picks the art.
 */
#include "server/startup/StartupLoaders.h"

#include "engine/platform/Log.h"
#include "foundation/dialogs/InfoWindow.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/registries/Registries.h"
#include "playerdata/DataStorage.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/XMLUtil.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/SessionReplies.h"
#include "playerdata/apicore/files/MaxMetaLevelData.h"
#include "playerdata/requests/Ask.h"
#include "server/client/NetworkHelper.h"
#include "server/loading/AssetBundlesLoader.h"
#include "server/loading/SceneLoaderCanvas.h"
#include "server/startup/InstallPlayer.h"
#include "server/startup/StartupPort.h"

namespace game {

using engine::Ref;

static const engine::Register<AccountLoader, ServerParametersLoader, LoginLoader, LocationBundlesLoader,
                              MetaSceneLoader>
    known;

// The state is reset before Begin, because a step can finish inside it: the default findAccount
// calls back at once, and a later reset would wipe that result. Calling Load again starts the step
// afresh.
void StartupLoader::Load() {
    isDone = false;
    loadingInProcess = true;
    progress = 0;
    Begin();
}

void AccountLoader::Begin() {
    // The answer may come when this component is already gone, so the callbacks test a Ref instead
    // of relying on this.
    auto known = [self = Ref(*this)] {
        if (self) self->Done();
    };
    // The message is shown even if the loader is gone; only Fail needs it.
    auto failed = [self = Ref(*this)](const std::string& header, const std::string& message) {
        InfoWindow::Instance().Show(header, message);
        if (self) self->Fail();
    };
    StartupPort::Instance().findAccount(known, failed);
}

// --- what the server announces

void ServerParametersLoader::Begin() {
    // A reply that can't be read ends in the same message and failure as a request that went
    // wrong.
    auto take = [this](const APIMessage& reply) {
        try {
            Take(reply.ReadContent<ServerParameters>());
        } catch (const engine::DataError& error) {
            ShowError(error.what());
        }
    };
    Ask<APIMessage>({APIPaths::LOAD_SERVER_PARAMETERS}, *this, take,
                    [this](const APIReply& reply) { ShowError(reply.ToString()); });
}

void ServerParametersLoader::ShowError(const std::string& reason) {
    InfoWindow::Instance().Show(Localize("Error"), "Server parameters load error: " + reason);
    Fail();
}

// Publishes the announced versions, then loads the file that says how far the map is built. The
// step is done only once that file has been parsed.
void ServerParametersLoader::Take(const ServerParameters& parameters) {
    XMLVersions::Instance().version = parameters.xMLVersion;
    BundleVersions::Instance().bundlesVersions = parameters.assetBundlesVersions;
    constexpr const char* File = "maxMetaLevel";
    auto onFailed = [self = Ref(*this)](const std::string& reason) {
        if (self) self->ShowError(reason);
    };
    // The announced level is copied, since the parameters are a temporary of the caller that may
    // be gone when the text arrives.
    auto onLoaded = [self = Ref(*this), onFailed, announced = parameters.maxMetaLevel](const std::string& text) {
        XMLUtil::AddToCache(File, text);
        try {
            int inFile = XMLUtil::LoadXmlData<MaxMetaLevelData>(File).maxMetaLevel;
            // A level announced by the server wins unless it is 0: 40 against 30 in the file gives
            // 40, 0 against 30 gives 30. The file is parsed either way, so a damaged one fails the
            // step even when its number isn't needed.
            UserDataManager::Instance().maxMetaLevel = announced ? announced : inFile;
        } catch (const engine::DataError& error) {
            // Drops the stored copy of a text that couldn't be parsed before the failure is
            // reported.
            DataStorage::Instance().ForgetCopy(File);
            return onFailed(error.what());
        }
        if (self) self->Done();
    };
    DataStorage::Instance().LoadXML(File, parameters.xMLVersion, onLoaded, onFailed);
}

// --- login

void LoginLoader::Begin() {
    auto& network = NetworkHelper::Instance();
    bool hasLocalState = network.HasLocalState();
    engine::Log(hasLocalState, " hasLocalState");
    // Gives up without asking only if there is neither a local state nor a network. With a local
    // state the login goes ahead offline too, and fromServer stays off.
    if (!hasLocalState && !network.NetworkAvailable()) return ShowRetryButton();
    Request login(APIPaths::LOGIN);
    login.fromServer = !hasLocalState;
    auto take = [this](const APILoginMessage& reply) {
        try {
            InstallPlayer(reply.ReadContent<UserData>());
            Done();
        } catch (const engine::DataError& error) {
            // An unreadable player is logged for us, but the player sees the same window as for a
            // lost connection.
            engine::LogError("The server sent no player: ", error.what());
            ShowRetryButton();
        }
    };
    Ask<APILoginMessage>(login, *this, take, [this](const APIReply&) { ShowRetryButton(); });
}

void LoginLoader::ShowRetryButton() {
    InfoWindow::Instance().Show(Localize("Need_internet_connection_header"), Localize("Need_internet_connection_body"),
                                Localize("Repeat"));
    Fail();
}

// --- content

void LocationBundlesLoader::Begin() {
    int level = UserDataManager::UserData().gameLevel;
    // Needs the player from the login step: the game level picks a background, and its view number
    // names the bundles to load.
    int location = MetaBackgroundsResources::Instance().GetBackGroundDataByLevel(level).backgroundViewNumber;
    // The bar is optional: without it the bundles load all the same and only the display is left
    // out.
    auto showPart = [bar = loadingSlider](uint64_t length, float part) {
        if (bar) bar->ShowProgress(length, part, Localize("Resources"));
    };
    auto loaded = [self = Ref(*this)] {
        if (!self) return;
        if (self->loadingSlider) self->loadingSlider->Hide();
        self->Done();
    };
    AssetBundlesLoader::Instance().LoadLocation(location, loaded, showPart);
}

void MetaSceneLoader::Begin() { sceneLoader = GetWorld().Get<engine::Scenes>().Fetch(SceneName::Map); }

// Polls the fetch that Begin started. Before Begin and after a failure there is no fetch, so
// nothing happens.
void MetaSceneLoader::Update() {
    if (isDone || !sceneLoader) return;
    progress = sceneLoader->Progress();
    if (!sceneLoader->IsDone()) return;
    if (sceneLoader->Scene()) return Done();
    // A fetch that is done but has no scene has failed. Letting go of it first keeps the next
    // frame from reporting the same failure again.
    sceneLoader.reset();
    ShowFileFailure(std::string(SceneName::Map) + ".xml is missing or damaged");
    Fail();
}

} // namespace game
