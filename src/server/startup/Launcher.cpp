/*
 * Runs the start screen: it settles which server to talk to, works through the loaders one by one
 * and then leads on to the first level or the map. Update does nothing until configurationLoaded
 * is set, which happens at once for test and local servers and after a good answer for production.
 * When all loaders are done, Update switches itself off and ShowPlayButton takes over. That
 * routine stops if the terms aren't accepted yet, and TermsAccepted starts it again.
 */
#include "server/startup/Launcher.h"

#include "engine/Object.h"
#include "engine/platform/Log.h"
#include "foundation/dialogs/InfoWindow.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/screens/Screens.h"
#include "playerdata/DataStorage.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "server/client/NetworkHelper.h"
#include "server/client/RequestForm.h"
#include "server/loading/AssetBundlesLoader.h"
#include "server/loading/LoadingPort.h"
#include "server/loading/SceneLoaderCanvas.h"
#include "server/startup/LaunchConfiguration.h"
#include "server/startup/StartupPort.h"
#include "server/startup/TermsAccept.h"

namespace game {

using namespace engine;

static const Register<Launcher> known;

// `-buildMode DEVELOPER` lets a player's build be looked into.
static void ChooseBuildMode(World& world) {
    // Without the argument, or with a name that is no build mode, the mode stays as it was built.
    auto asked = world.Get<Platform>().arguments.GetArg("-buildMode");
    if (!asked) return;
    if (auto mode = EnumFromName<BuildMode>(*asked))
        BuildConfiguration::Instance().buildMode = *mode;
    else
        LogError("There is no build mode ", *asked);
}

void Launcher::Awake() {
    SceneController::Awake();
    ChooseBuildMode(GetWorld());
    AssetBundlesLoader::Instance(); // the login may start an offer, which needs its popup
    launcherCanvas->SetBool("Show", true);
    // Their order in the scene tree is the order in which RunSteps works through them.
    for (Loader* loader : Owner().GetAllBelow<Loader>()) loaders.emplace_back(loader);
    LoadConfiguration();
    StartupPort::Instance().begin();
}

// --- the server

void Launcher::LoadConfiguration() {
    auto& network = NetworkHelper::Instance();
    network.assetBundlesUrl = contentAddress;
    const auto& build = BuildConfiguration::Instance();
    // Only production has to be asked first. For the others this is true already, and the first
    // Update may begin loading.
    configurationLoaded = build.serverMode != ServerMode::Prod;
    if (build.serverMode == ServerMode::Local) network.host = localServer;
    if (build.serverMode == ServerMode::Test) network.host = testServer;
    if (configurationLoaded) return;

    std::string door = GetApiPath(build.platformMode, AccountPort::Instance().current());
    // The answer may come when this scene is gone, so the launcher is held by a Ref and tested
    // before use.
    auto take = [self = Ref(*this)](const std::string& text) {
        if (self) self->TakeConfiguration(text);
    };
    network.Get(productionServer + "/" + door, APIPaths::LOAD_LAUNCH_CONFIGURATION, take);
}

// Names as they stand in the Platform field of the configuration.
static std::string_view StoreName(PlatformMode platform) {
    if (platform == PlatformMode::AMAZON_ANDROID) return "AMAZON_ANDROID";
    return platform == PlatformMode::MOBILE ? "ANDROID" : "";
}

static std::optional<LaunchConfiguration> ReadConfiguration(const std::string& text) {
    try {
        // A JSON null or an empty JSON string is an answer without a configuration. It ends like
        // text that can't be read, with nullopt, but isn't logged here.
        if (text != "null" && text != R"("")") return ReadJson<LaunchConfiguration>(text, "launch configuration");
    } catch (const DataError& error) {
        LogError(error.what());
    }
    return std::nullopt;
}

void Launcher::TakeConfiguration(const std::string& text) {
    auto configuration = ReadConfiguration(text);
    // configurationLoaded stays false, so no loader starts behind the window.
    if (!configuration) {
        LogError("Response data is null");
        auto quit = [&world = GetWorld()] { world.Get<Platform>().quitAsked(); };
        return InfoWindow::Instance().Show(Localize("Error"), Localize("technical_work"), Localize("Repeat"), quit);
    }
    const auto& build = BuildConfiguration::Instance();
    std::string_view store = StoreName(build.platformMode);
    // Equal versions go on as usual. With a newer one in the store the method leaves before
    // configurationLoaded is set, so the update button is the only way on.
    if (!store.empty() && IsNewerVersion(configuration->GetBundleVersion(store), build.FullVersion())) {
        Run(ShowUpdateButton());
        return;
    }
    // The host is set before the flag, because loaders may send requests as soon as Update lets
    // them start.
    NetworkHelper::Instance().host = productionServer;
    configurationLoaded = true;
}

// --- the steps

void Launcher::Update() {
    if (!configurationLoaded) return;
    slider->Owner().SetActive(true);
    allLoadersComplete = RunSteps();
    if (!allLoadersComplete) return;
    slider->SetValue(1);
    // Stops Update, so that the steps below happen once. ReloadBundles switches it on again.
    SetEnabled(false);
    // Set by ReloadBundles: the screens must learn of the player's data again after the bundles
    // have changed.
    if (updateUserDataOnLoadComplete) {
        UserDataManager::Instance().SendDataUpdatedEvent();
        Screens::Instance().ShowScreen(ScreenType::MainMeta, true);
    }
    Run(ShowPlayButton());
}

// At most one begins in a frame. True when all are done.
bool Launcher::RunSteps() {
    auto next = std::ranges::find_if(loaders, [](const auto& loader) { return !loader->isDone; });
    if (next == loaders.end()) return true;
    Loader& loader = **next;
    // A loader that stopped without being done comes here again and is started anew. While a
    // window is open this waits, so the player can read the message before the next try.
    if (!loader.loadingInProcess) {
        bool playerReadsWhy = InfoWindow::Instance().IsShow();
        if (!playerReadsWhy) loader.Load();
        return false;
    }
    auto done = static_cast<float>(next - loaders.begin());
    // Each loader has an equal share. With 4 loaders, 2 done and the third halfway, the bar stands
    // at 2.5 / 4 = 0.625.
    slider->SetValue((done + loader.progress) / static_cast<float>(loaders.size()));
    return false;
}

// --- the way on

bool Launcher::StartsInFirstLevel() const {
    return UserDataManager::UserData().gameLevel == 1 && !StartupPort::Instance().tutorsIsOff();
}

Routine Launcher::ShowPlayButton() {
    if (!TermsAccept::TermsWasAccept()) co_return; // it begins anew with `TermsAccepted`
    co_await Seconds(1);
    // Such a player isn't sent on automatically: the play button appears, with the sign-in buttons
    // if there are any.
    if (BuildConfiguration::Instance().platformMode == PlatformMode::YA && StartupPort::Instance().playerLite()) {
        slider->Hide();
        co_await Seconds(0.5f);
        playButton->SetActive(true);
        CheckLoginButtonVisibility();
        co_return;
    }
    if (StartsInFirstLevel()) {
        StartFirstLevel();
        co_return;
    }
    auto& curtain = SceneLoaderCanvas::Instance();
    curtain.SetState(SceneLoaderCanvas::State::Close);
    co_await Seconds(0.5f);
    // This removes the scene a second later, so the curtain opens half a second before that, while
    // the launcher still exists.
    Unload();
    co_await Seconds(0.5f);
    curtain.SetState(SceneLoaderCanvas::State::Open);
}

Routine Launcher::ShowUpdateButton() {
    DisableButtons();
    slider->Hide();
    co_await Seconds(0.5f);
    updateButton->SetActive(true);
}

void Launcher::TermsAccepted() {
    // If loading still goes on, nothing is started here, as Update will run the routine at its
    // end.
    if (configurationLoaded && allLoadersComplete) Run(ShowPlayButton());
}

void Launcher::Play() {
    const auto& port = StartupPort::Instance();
    // A press is ignored while a sign-in is running, since that may still change who plays.
    if (!TermsAccept::TermsWasAccept() || port.signInProcess()) return;
    port.startScreenPlay();
    if (StartsInFirstLevel())
        StartFirstLevel();
    else
        Unload();
}

void Launcher::StartFirstLevel() {
    // The level is entered only when its preparation has succeeded. The launcher may be gone by
    // then, hence the Ref.
    auto enter = [self = Ref(*this)] {
        if (!self) return;
        self->isShown = false;
        StartupPort::Instance().firstLevelStart();
        SceneLoaderCanvas::Instance().LoadSceneAfterItems(SceneName::Level);
    };
    auto fail = [](const std::string& reason) {
        LogError("The first level can't be started: ", reason);
        ShowFileFailure(reason);
    };
    LoadingPort::Instance().prepareLevel("1", enter, fail);
}

// The map lies behind this scene already.
void Launcher::Unload() {
    launcherCanvas->SetBool("Show", false);
    isShown = false;
    // The scene stays for one more second after Show is turned off.
    Invoke<&Launcher::UnloadScene>(1);
}

void Launcher::UnloadScene() { GetWorld().UnloadScene(*Owner().Scene()); }

// --- signing in

void Launcher::CheckLoginButtonVisibility() {
    if (!allLoadersComplete || !configurationLoaded || !TermsAccept::TermsWasAccept()) return;
    constexpr float Alone = 200, AboveOthers = 390;
    // The call shows the sign-in buttons and tells whether there are any; the play button moves up
    // to make room for them.
    bool others = StartupPort::Instance().showSignInButtons();
    playButton->SetAnchoredPosition({0, others ? AboveOthers : Alone});
}

void Launcher::DisableButtons() {
    playButton->SetActive(false);
    StartupPort::Instance().hideSignInButtons();
}

void Launcher::ReloadBundles() {
    // RunSteps passes over loaders that are done, so the mark has to be cleared for this one to
    // run again.
    locationBundlesLoader->isDone = false;
    // The other loaders are dropped from the list, so the bar measures this one alone.
    loaders = {locationBundlesLoader};
    updateUserDataOnLoadComplete = true;
    SetEnabled(true);
}

void Launcher::SignInError() {
    // Gives the player the way on without signing in; its position is worked out again, as the
    // sign-in buttons may have changed.
    playButton->SetActive(true);
    CheckLoginButtonVisibility();
    Screens::Instance().ShowScreen(ScreenType::MainMeta, true);
}

} // namespace game
