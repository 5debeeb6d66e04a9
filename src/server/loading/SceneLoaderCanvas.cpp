/*
 * Runs a change of scene behind a closed curtain as one coroutine: close, bring content, perhaps
 * show an advert, pass through an empty scene, load the next one, let the panel leave, open. Other
 * work is awaited through flags that callbacks set. Opening is a job of its own, so closing again
 * can stop it while it waits. The two scene names are set before anything else because the panel,
 * the content and the events sent on opening depend on them.
 */
#include "server/loading/SceneLoaderCanvas.h"

#include "engine/animation/Animator.h"
#include "engine/platform/Log.h"
#include "engine/scenes/Scenes.h"
#include "foundation/events/Events.h"
#include "foundation/localization/LocalizationService.h"
#include "playerdata/UserDataManager.h"
#include "server/client/NetworkHelper.h"
#include "server/loading/LoadingPort.h"

namespace game {

using namespace engine;

static const Register<SceneLoaderCanvas> known;

void SceneLoaderCanvas::Awake() {
    Singleton::Awake();
    Owner().Get<CanvasGroup>()->alpha = 0;
}

// --- a change of scene

void SceneLoaderCanvas::Leave(std::string_view name, Needs needs) {
    // Checked before the names change, so a refused change leaves the curtain's state as it was.
    if (!GetWorld().Get<Content>().Has("scenes/" + std::string(name)))
        return LogError("There is no scene ", name, " to go to");
    previousSceneName = std::exchange(sceneName, name);
    if (!IsLive()) return ChangeWithoutCurtain(needs);
    // Chosen before `SetState`, which shows it. The competition bar is used only into a level and
    // only where one is set; otherwise it is the hints.
    panel = GameSceneIsNext() && sceneLoaderCompetitionBar ? sceneLoaderCompetitionBar : sceneLoaderHints;
    SetState(State::Close);
    if (change) change->Stop();
    change = Run(Change(needs));
}

void SceneLoaderCanvas::ChangeWithoutCurtain(Needs needs) {
    // Keeps the world and a copy of the name, not the curtain, since the items may arrive much
    // later.
    auto load = [&world = GetWorld(), name = sceneName] { world.Get<Scenes>().Load(name); };
    if (needs != Needs::Items) return load();
    LoadingPort::Instance().bringLevelItems({}, load);
}

Routine SceneLoaderCanvas::Change(Needs needs) {
    constexpr float ClosingTime = 0.7f;
    // Gives the curtain time to close before the scene behind it is touched.
    co_await Seconds(ClosingTime);
    co_await Bring(needs);
    co_await ShowAdvert();

    // Two large scenes never exist together.
    auto& scenes = GetWorld().Get<Scenes>();
    scenes.Load(SceneName::Empty);
    co_await NextFrame();
    // By now the empty scene has replaced the level for a frame, so its pictures can be let go.
    if (sceneName == SceneName::Map) LoadingPort::Instance().dropLevelItems();

    // A panel that is still hidden was never shown, as between two scenes that aren't levels;
    // waiting for `Showed` would then never end.
    if (panel && panel->State() != HintsState::Hidden)
        co_await Until([this] { return panel->State() == HintsState::Showed; });
    if (!scenes.Load(sceneName)) throw std::runtime_error("The game can't go on without the scene " + sceneName);
    co_await NextFrame();

    if (panel && panel->State() != HintsState::Hidden) {
        loadingSlider->Hide();
        panel->Hide();
        co_await Until([this] { return panel->State() == HintsState::Hidden; });
    }
    // Without a panel, a later `SetState(Close)` that covers other work shows no hint.
    panel = nullptr;
    SetState(State::Open);
}

Routine SceneLoaderCanvas::Bring(Needs needs) {
    // Cleared first because `finish` can run before the calls below return.
    contentIsHere = false;
    auto finish = [self = Ref(*this)] {
        if (self) self->contentIsHere = true;
    };
    auto showPart = [self = Ref(*this)](float part) {
        if (self) self->loadingSlider->ShowProgress(0, part, Localize("LoadingLabel"));
    };
    // Passed on as `skipLoadOnFail`: where requests can also be answered locally, a popup that
    // can't be had is left out instead of holding the player up.
    bool playsHere = NetworkHelper::Instance().InternetConnectionType() == InternetConnectionType::LOCAL_AND_INTERNET;
    if (needs == Needs::Items)
        LoadingPort::Instance().bringLevelItems(showPart, finish);
    else if (sceneName == SceneName::Map)
        sceneBundlesLoader->LoadRequiredScenes(finish, playsHere);
    else
        finish();
    co_await Until([this] { return contentIsHere; });
}

Routine SceneLoaderCanvas::ShowAdvert() {
    // The exchange comes first, so the wish is used up even when no advert is available.
    if (!std::exchange(showAd, false) || !UserDataManager::Instance().InterstitialAdAvailable()) co_return;
    advertIsOver = false;
    auto finish = [self = Ref(*this)] {
        if (self) self->advertIsOver = true;
    };
    if (!LoadingPort::Instance().showInterstitial(finish)) co_return;
    co_await Until([this] { return advertIsOver; });
}

// --- the curtain itself

void SceneLoaderCanvas::SetState(State state) {
    if (!IsLive()) return;
    // An opening that still waits for the map would otherwise lift the curtain just closed.
    if (opening) opening->Stop();
    if (state == State::Open) {
        opening = Run(Open());
        return;
    }
    isClosed = true;
    // The last opening may have left a call that sets alpha to 0 within a second, which would make
    // the closed curtain invisible.
    CancelInvoke<&SceneLoaderCanvas::DisableCanvasAlpha>();
    Owner().Get<Animator>()->SetInt("State", 1);
    auto& group = *Owner().Get<CanvasGroup>();
    group.alpha = 1;
    group.blocksRaycasts = true;
    if (panel && (GameSceneIsNext() || GameSceneIsPrevious())) panel->Show();
}

Routine SceneLoaderCanvas::Open() {
    // A level opens at the end of the frame; every other scene waits until the map says that it is
    // ready.
    if (sceneName == SceneName::Level)
        co_await EndOfFrame();
    else
        co_await Until([] { return LoadingPort::Instance().mapIsReady(); });

    isClosed = false;
    Owner().Get<Animator>()->SetInt("State", 0);
    Owner().Get<CanvasGroup>()->blocksRaycasts = false;
    UniversalEventBus::EventBus().Post(PreloaderHideEvent());
    loadingSlider->Hide();
    // The canvas stays visible for another second so that the opening animation can be seen;
    // clicks already pass through.
    Invoke<&SceneLoaderCanvas::DisableCanvasAlpha>(1);
    // Starting the same scene again, such as a level, hides the preloader but isn't announced as a
    // change of screen.
    if (!IsChangeScreen()) co_return;
    ChangeScreenEvent event;
    if (GameSceneIsPrevious()) event.changeScreenDirection = ChangeScreenDirection::FromM3;
    UniversalEventBus::EventBus().Post(event);
}

void SceneLoaderCanvas::DisableCanvasAlpha() { Owner().Get<CanvasGroup>()->alpha = 0; }

} // namespace game
