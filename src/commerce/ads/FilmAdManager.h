#pragma once

#include "commerce/ads/IAdManager.h"
#include "engine/text/Text.h"

namespace game {

// The game's own short film, in place of an advert. It ends by itself; who leaves earlier gets no present.
class Film : public engine::Component {
public:
    engine::Signal<bool> ended; // watched to the end?

    void Leave() { End(false); }

    void Update();

    template <class V> static void Fields(V& v) {
        v("seconds", &Film::seconds);
        v("timeLeft", &Film::timeLeft);
    }
    template <class V> static void Operations(V& v) { v("Leave", &Film::Leave); }

private:
    void End(bool watched);

    float seconds = 5;
    engine::Ref<engine::Text> timeLeft;
};

// Lets developers try on a computer whatever needs a film. Between scenes it only shows one when it is told to.
class FilmAdManager : public IAdManager {
public:
    bool IsRewardedAdReady(VideoAdPlacement) override { return !film; }
    void ShowRewardedVideo(VideoAdPlacement placement) override;
    bool IsInterstitialAdReady() override { return false; }
    void ShowInterstitial() override;

private:
    void Play(std::function<void(bool watched)> ended);

    engine::Ref<Film> film; // while it runs
};

} // namespace game
