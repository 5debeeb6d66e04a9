#pragma once

#include "commerce/ads/IAdManager.h"

// Adverts that the page around the game plays. One that it never speaks of again counts as broken off after a while,
// since the game waits for its end.
namespace game {

class PageAdManager : public IAdManager {
public:
    // Pages only listen to players who are logged in.
    void Awake();

protected:
    virtual void Listen() = 0;

    void ShowFilm(const char* pageFunction);
    void FilmEnded(bool watched);
    void ShowBetweenScenes(const char* pageFunction);
    void InterstitialEnded(bool watched);

private:
    void LoseFilm() { FilmEnded(false); }
    void LoseInterstitial() { InterstitialEnded(false); }
};

// The OK page has to fetch a film before it can show it. Adverts between scenes come with the first one.
class OkAdManager : public PageAdManager {
public:
    bool IsRewardedAdReady(VideoAdPlacement) override;
    void ShowRewardedVideo(VideoAdPlacement) override;
    bool IsInterstitialAdReady() override;
    void ShowInterstitial() override;

protected:
    void Listen() override;

private:
    engine::Routine Preload();
    void Loaded(bool ready);

    bool rewardedVideoLoaded = false;
    bool rewardedVideoEverLoaded = false;
};

// Yandex Games always has something to show.
class YaAdManager : public PageAdManager {
public:
    bool IsRewardedAdReady(VideoAdPlacement) override { return true; }
    void ShowRewardedVideo(VideoAdPlacement) override;
    bool IsInterstitialAdReady() override;
    void ShowInterstitial() override;

protected:
    void Listen() override;
};

} // namespace game
