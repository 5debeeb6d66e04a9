/*
 * Shows adverts by calling functions of the page around the game and waits for its messages. Each
 * start sets a timer that reports a failure if no message comes; a call that can't be made fails
 * at once by the same way. Every end goes through `FilmEnded` or `InterstitialEnded`, which stop
 * the timer and send the signal. The OK manager also keeps track of a film loaded in advance,
 * while the Yandex one needs none.
 */
#include "commerce/ads/PageAdManagers.h"

#include "commerce/host/HostPage.h"
#include "commerce/host/OkResponseData.h"
#include "engine/platform/Log.h"
#include "foundation/events/Events.h"
#include "playerdata/UserDataManager.h"

namespace game {

static const engine::Register<OkAdManager, YaAdManager> known;

void PageAdManager::Awake() {
    if (UserDataManager::Instance().HasUserData()) return Listen();
    UniversalEventBus::EventBus().Subscribe<UserDataReadyEvent>(*this, [this](const auto&) {
        // Listening must start only once, as a second `Listen` would add a second `Preload` loop
        // on OK.
        UniversalEventBus::EventBus().Unsubscribe<UserDataReadyEvent>(*this);
        Listen();
    });
}

void PageAdManager::ShowFilm(const char* pageFunction) {
    engine::Log("ShowRewardedVideo call");
    // `FilmEnded` undoes this with `StepBack`, so each way out of a film has to lead through it.
    HostPage::Instance().ComeToFront();
    constexpr float LongestFilm = 180;
    // Set before the call, so that `LoseFilm` finds a timer to cancel even when the page can't be
    // called.
    Invoke<&PageAdManager::LoseFilm>(LongestFilm);
    if (!HostPage::Instance().Call(pageFunction)) LoseFilm();
}

void PageAdManager::FilmEnded(bool watched) {
    // Without this a film that ended after 30 seconds would be reported again, as broken off, once
    // the 180 had passed.
    CancelInvoke<&PageAdManager::LoseFilm>();
    HostPage::Instance().StepBack();
    (watched ? rewardedVideoWatched : rewardedVideoWatchError)(VideoAdPlacement::General);
}

void PageAdManager::ShowBetweenScenes(const char* pageFunction) {
    engine::Log("ShowInterstitial call");
    constexpr float LongestAdvert = 90;
    Invoke<&PageAdManager::LoseInterstitial>(LongestAdvert);
    if (!HostPage::Instance().Call(pageFunction)) LoseInterstitial();
}

void PageAdManager::InterstitialEnded(bool watched) {
    CancelInvoke<&PageAdManager::LoseInterstitial>();
    (watched ? interstitialWatched : interstitialWatchError)();
}

// --- OK

void OkAdManager::Listen() {
    HostPage::Instance().On<OkResponseData>("OKAPI.APICallback", *this, [this](const OkResponseData& answer) {
        // OK answers all requests through one callback, and `method` tells which of them is meant.
        if (answer.method == "loadAd") Loaded(answer.IsOk());
        if (answer.method == "showAd") InterstitialEnded(answer.IsOk());
        if (answer.method != "showLoadedAd") return;
        // The loaded film is used up whether it went well or not. This comes before `FilmEnded`,
        // so those who are told there no longer see it as ready.
        rewardedVideoLoaded = false;
        FilmEnded(answer.IsOk());
        // After a success the next film is fetched at once; after a failure it waits for the next
        // round of `Preload`.
        if (answer.IsOk()) HostPage::Instance().Call("OKAPI.LoadRewardedAd");
    });
    Run(Preload());
}

engine::Routine OkAdManager::Preload() {
    constexpr float Pause = 60;
    while (true) {
        // Asks again each round while nothing is loaded, so a failed load is repeated without any
        // handling of its own.
        if (!rewardedVideoLoaded) HostPage::Instance().Call("OKAPI.LoadRewardedAd");
        co_await engine::Seconds(Pause);
    }
}

void OkAdManager::Loaded(bool ready) {
    rewardedVideoLoaded = ready;
    // Stays true once a film has loaded: after a true and then a false, `IsInterstitialAdReady`
    // still says yes.
    rewardedVideoEverLoaded |= ready;
    rewardedVideoStateChanged(VideoAdPlacement::General, ready);
}

bool OkAdManager::IsRewardedAdReady(VideoAdPlacement) {
    engine::Log("IsRewardedAdReady call");
    return rewardedVideoLoaded;
}

void OkAdManager::ShowRewardedVideo(VideoAdPlacement) { ShowFilm("OKAPI.ShowRewardedAd"); }

bool OkAdManager::IsInterstitialAdReady() {
    engine::Log("InterstitialAdReady call");
    return rewardedVideoEverLoaded;
}

void OkAdManager::ShowInterstitial() { ShowBetweenScenes("OKAPI.ShowInterstitialAd"); }

// --- Yandex Games

void YaAdManager::Listen() {
    auto& page = HostPage::Instance();
    page.OnText("YAAPI.RewardedAdShowed", *this, [this](const std::string&) { FilmEnded(true); });
    page.OnText("YAAPI.RewardedAdError", *this, [this](const std::string&) { FilmEnded(false); });
    page.OnText("YAAPI.InterstitialShowed", *this, [this](const std::string&) { InterstitialEnded(true); });
    page.OnText("YAAPI.InterstitialShowError", *this, [this](const std::string&) { InterstitialEnded(false); });
}

void YaAdManager::ShowRewardedVideo(VideoAdPlacement) { ShowFilm("YAAPI.ShowRewardedAd"); }

bool YaAdManager::IsInterstitialAdReady() {
    engine::Log("InterstitialAdReady call");
    return true;
}

void YaAdManager::ShowInterstitial() { ShowBetweenScenes("YAAPI.ShowInterstitialAd"); }

} // namespace game
