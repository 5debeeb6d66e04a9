#pragma once

#include "commerce/ads/IAdManager.h"

namespace game {

// Has the one advert manager of the running game, chosen by the platform, and lets the folders below show its films.
// They ask through `AdsPort` and `LoadingPort`; whoever asked for an advert is told how it ended, nobody else.
class AdService : public engine::Service {
public:
    static AdService& Instance() { return engine::World::Current().Get<AdService>(); }

    // The manager is made on an object that lasts as long as the game.
    void Open(engine::Object& place);
    // None before that.
    IAdManager* AdManager() const { return adManager.Get(); }

    // The map may offer coins for a film. Once they are taken, the next level has to come first.
    bool videoAdAvailableOnStart = true;
    // Whether the platform has films to offer there.
    bool MapHasFilms() const;

private:
    void ShowRewarded(VideoAdPlacement placement, std::function<void(bool watched)> done);
    bool ShowInterstitial(std::function<void()> ended);
    void WatchScenes();

    engine::Ref<IAdManager> adManager;
    std::function<void(bool watched)> filmEnded; // of the film that is shown
    std::function<void()> interstitialEnded;
};

} // namespace game
