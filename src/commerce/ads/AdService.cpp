/*
 * Picks one advert manager for the platform and stands between it and those who want adverts
 * shown. Requests come in through the functions set on `AdsPort` and `LoadingPort`, and the
 * manager's signals lead back to the one callback stored for each kind of advert. A stored
 * `filmEnded` also marks that a film is running, so a second request is refused until it ends.
 */
#include "commerce/ads/AdService.h"

#include "commerce/ads/FilmAdManager.h"
#include "commerce/ads/PageAdManagers.h"
#include "commerce/ads/SilentAdManagers.h"
#include "engine/platform/Log.h"
#include "engine/scenes/Scenes.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/events/Events.h"
#include "foundation/screens/Screens.h"
#include "server/loading/LoadingPort.h"
#include "server/loading/SceneLoaderCanvas.h"

namespace game {

template <class Manager> static IAdManager& Make(engine::Object& place, const char* name) {
    engine::Log("AdService select ", name);
    return place.AddChild(name).Add<Manager>();
}

static IAdManager& Choose(engine::Object& place) {
    const auto& build = BuildConfiguration::Instance();
    using enum PlatformMode;
    switch (build.platformMode) {
        case FB:
            return Make<FBAdManager>(place, "FbAdManager");
        case OK:
            return Make<OkAdManager>(place, "OkAdManager");
        case YA:
            return Make<YaAdManager>(place, "YaAdManager");
        case MOBILE:
            return Make<AppLovinMaxAdManager>(place, "AppLovinMaxAdManager");
        case PC:
            // On a computer only developer builds get the film; other builds fall through to the
            // empty manager.
            if (build.buildMode == BuildMode::DEVELOPER) return Make<FilmAdManager>(place, "FilmAdManager");
            [[fallthrough]];
        default:
            return Make<EmptyAdManager>(place, "EmptyAdManager");
    }
}

void AdService::Open(engine::Object& place) {
    adManager = Choose(place);
    auto endFilm = [this](bool watched) {
        // The callback is taken out before it is called. It may then ask for another film at once,
        // which `ShowRewarded` would refuse while `filmEnded` is set, and a second end signal for
        // the same film finds nothing to call.
        if (auto tell = std::exchange(filmEnded, {})) tell(watched);
    };
    auto endInterstitial = [this] {
        if (auto tell = std::exchange(interstitialEnded, {})) tell();
    };
    // The placement of the signal is ignored, since page managers report `General` whatever was
    // asked for. The stored callback alone tells whose film it was.
    adManager->rewardedVideoWatched.Connect(*this, [endFilm](VideoAdPlacement) { endFilm(true); });
    adManager->rewardedVideoWatchError.Connect(*this, [endFilm](VideoAdPlacement) { endFilm(false); });
    adManager->interstitialWatched.Connect(*this, endInterstitial);
    adManager->interstitialWatchError.Connect(*this, endInterstitial);

    auto& port = AdsPort::Instance();
    // Only the placement is passed on, not whether a film is ready; listeners ask
    // `rewardedAvailable` for that.
    adManager->rewardedVideoStateChanged.Connect(
        *this, [&port](VideoAdPlacement placement, bool) { port.rewardedChanged(placement); });
    port.rewardedAvailable = [this](VideoAdPlacement placement) {
        return adManager && adManager->IsRewardedAdReady(placement);
    };
    port.showRewarded = [this](VideoAdPlacement placement, auto done) { ShowRewarded(placement, std::move(done)); };
    LoadingPort::Instance().showInterstitial = [this](auto ended) { return ShowInterstitial(std::move(ended)); };
    WatchScenes();
}

void AdService::ShowRewarded(VideoAdPlacement placement, std::function<void(bool watched)> done) {
    // A refusal is answered at once with false, so the caller gets an answer in this case too and
    // needs no check of its own.
    if (filmEnded || !adManager || !adManager->IsRewardedAdReady(placement)) return done(false);
    // Stored before the manager is called, because the end can come within that call: a page
    // manager reports a failure immediately when the page function can't be called.
    filmEnded = std::move(done);
    adManager->ShowRewardedVideo(placement);
}

bool AdService::ShowInterstitial(std::function<void()> ended) {
    // After false `ended` is not called, and the caller has to go on by itself. After true it
    // waits for the manager's signal.
    if (!adManager || !adManager->IsInterstitialAdReady()) return false;
    interstitialEnded = std::move(ended);
    adManager->ShowInterstitial();
    return true;
}

// --- the map

bool AdService::MapHasFilms() const {
    using enum PlatformMode;
    constexpr PlatformMode platforms[] = {FB, OK, YA, MOBILE};
    // A computer isn't in the list above, so there the map has films only if the developers'
    // manager was chosen.
    bool forDevelopers = adManager && adManager->As<FilmAdManager>();
    return forDevelopers || std::ranges::count(platforms, BuildConfiguration::Instance().platformMode) > 0;
}

void AdService::WatchScenes() {
    auto& world = engine::World::Current();
    world.Get<engine::Scenes>().loaded.Connect(*this, [](const std::string& name) {
        // The popup has to be there before it is shown: it decides whether there is a button for it.
        if (name == SceneName::Map) Screens::Instance().GetScreen(ScreenType::RewardedVideoScreen);
    });
    UniversalEventBus::EventBus().Subscribe<ChangeScreenEvent>(*this, [this](const ChangeScreenEvent& event) {
        // `RewardedVideoPopup` clears this flag when a film was watched; leaving the map sets it
        // again, so the next visit may offer one.
        if (event.changeScreenDirection == ChangeScreenDirection::FromMeta) videoAdAvailableOnStart = true;
    });
}

} // namespace game
