/*
 * Plays a countdown in place of an advert and reports its end through the same signals as a real
 * one. `film` is set while it runs, which makes `IsRewardedAdReady` false.
 */
#include "commerce/ads/FilmAdManager.h"

#include "engine/scenes/Templates.h"

namespace game {

static const engine::Register<Film, FilmAdManager> known;

void Film::Update() {
    seconds -= GetWorld().clock.delta;
    // Rounded up, so 4.2 seconds show as 5 and 0 appears only when the time is over; a long last
    // frame can't show a negative number.
    timeLeft->text = std::to_string(std::max(static_cast<int>(std::ceil(seconds)), 0));
    if (seconds <= 0) End(true);
}

void Film::End(bool watched) {
    SetEnabled(false);
    Owner().Destroy();
    ended(watched);
}

void FilmAdManager::Play(std::function<void(bool watched)> ended) {
    if (film) return;
    film = GetWorld().Get<engine::Templates>().Make("ads/Film")->Get<Film>();
    film->ended.Connect(*this, [this, ended = std::move(ended)](bool watched) {
        // Cleared before anyone is told, so that whoever asks during `ended` or the signal below
        // already finds the manager ready.
        film = nullptr;
        ended(watched);
        rewardedVideoStateChanged(VideoAdPlacement::Meta, true); // it can be played again
    });
}

void FilmAdManager::ShowRewardedVideo(VideoAdPlacement placement) {
    Play([this, placement](bool watched) { (watched ? rewardedVideoWatched : rewardedVideoWatchError)(placement); });
}

void FilmAdManager::ShowInterstitial() {
    Play([this](bool watched) { (watched ? interstitialWatched : interstitialWatchError)(); });
}

} // namespace game
