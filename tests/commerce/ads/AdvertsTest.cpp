/*
 * Checks that whoever asks for an advert gets an end to it, whether the film was seen, refused,
 * failed or forgotten by the page. Adverts plays the page: the ports are asked, page.Receive
 * answers, and ends keeps the results in the order they come, with true also for an interstitial
 * that is over. FilmOnMap uses the Film that runs in developer mode and follows the coins from the
 * server's answer to the wallet.
 */
#include "commerce/accounts/HostPageGame.h"
#include "commerce/ads/AdService.h"
#include "commerce/ads/FilmAdManager.h"
#include "commerce/ads/PlacementProviders.h"
#include "meta/MapGame.h"
#include "meta/hud/MetaSidePanelButtonsLayout.h"
#include "server/loading/LoadingPort.h"

namespace game {
namespace {

using testing::ElementsAre;

struct Adverts : HostPageGame {
    std::vector<bool> ends;
    void Watch() {
        AdsPort::Instance().showRewarded(VideoAdPlacement::GetContinue,
                                         [this](bool watched) { ends.push_back(watched); });
    }
    static bool HasFilm() { return AdsPort::Instance().rewardedAvailable(VideoAdPlacement::Meta); }
};

TEST_F(Adverts, TheOkPageFetchesAFilmBeforeItShowsOne) {
    Begin(PlatformMode::OK);
    Run(0.1f);
    EXPECT_THAT(called, ElementsAre("OKAPI.LoadRewardedAd"));
    Watch();
    EXPECT_THAT(ends, ElementsAre(false));
    auto between = [&] { return LoadingPort::Instance().showInterstitial([&] { ends.push_back(true); }); };
    EXPECT_FALSE(between());
    auto answer = [&](const char* method, const char* result) {
        page.Receive("OKAPI.APICallback", std::string(R"({"method":")") + method + R"(","result":")" + result + "\"}");
    };
    answer("loadAd", "error");
    Run(61);
    EXPECT_EQ(called.size(), 2u); // it asks again
    answer("loadAd", "ok");
    EXPECT_TRUE(HasFilm());
    Watch();
    Watch(); // one at a time
    EXPECT_THAT(ends, ElementsAre(false, false));
    answer("showLoadedAd", "ok");
    // The second Watch ended at once with false while the first was still running. The page's ok
    // ends the first with true, uses up the film and makes the game fetch another.
    EXPECT_THAT(ends, ElementsAre(false, false, true));
    EXPECT_FALSE(HasFilm());
    EXPECT_EQ(called.back(), "OKAPI.LoadRewardedAd");

    EXPECT_TRUE(between());
    answer("showAd", "error");
    // An interstitial that fails still ends, so whoever waits for it goes on.
    EXPECT_EQ(ends.size(), 4u);
}

TEST_F(Adverts, YandexAlwaysHasOne) {
    Begin(PlatformMode::YA);
    EXPECT_TRUE(HasFilm());
    Watch();
    page.Receive("YAAPI.RewardedAdError", "closed");
    Watch();
    page.Receive("YAAPI.RewardedAdShowed", "");
    page.Receive("YAAPI.RewardedAdShowed", ""); // of nobody's film
    EXPECT_THAT(ends, ElementsAre(false, true));
}

TEST_F(Adverts, OneThatNeverEndsHoldsNobodyUp) {
    Begin(PlatformMode::YA);
    auto between = [&] { LoadingPort::Instance().showInterstitial([&] { ends.push_back(true); }); };
    Watch();
    between();
    Run(60);
    EXPECT_TRUE(ends.empty());
    Run(121);
    // After 181 seconds both have been given up. The interstitial ends first though it was asked
    // for second, and the film counts as not watched.
    EXPECT_THAT(ends, ElementsAre(true, false));
    page.call = nullptr;
    Watch();
    between();
    // With no page to call both end inside the call, and the long run after this shows that no
    // timer ends them again.
    EXPECT_THAT(ends, ElementsAre(true, false, false, true));
    Run(200);
    EXPECT_EQ(ends.size(), 4u);
}

TEST_F(Adverts, ElsewhereThereIsNoneAndNobodyWaits) {
    BuildConfiguration::Instance().buildMode = BuildMode::RELEASE;
    for (auto platform : {PlatformMode::PC, PlatformMode::MOBILE, PlatformMode::FB, PlatformMode::VK}) {
        world.Get<TheOne<APISController>>().component = nullptr;
        Begin(platform);
        EXPECT_FALSE(HasFilm());
        Watch();
        EXPECT_FALSE(LoadingPort::Instance().showInterstitial([] {}));
    }
    EXPECT_THAT(ends, ElementsAre(false, false, false, false));
}

TEST_F(Adverts, PlacesFollowWhatTheyEarn) {
    RotatingPlacementProvider places("places", 2, {"dear", "fair", "cheap"});
    // Three errors lead to the last place and not past it. The 2 works as the number of loads
    // needed to climb: the first load stays at index 2, the second moves to 1. A new provider with
    // the same name starts from there.
    for (int i = 0; i < 3; ++i) places.HandleError();
    EXPECT_EQ(places.Id(), "cheap");
    places.HandleLoad();
    EXPECT_EQ(places.Index(), 2);
    places.HandleLoad();
    EXPECT_EQ(places.Id(), "fair");
    EXPECT_EQ(RotatingPlacementProvider("places", 2, {"dear", "fair", "cheap"}).Index(), 1);
}

// --- coins on the map

struct FilmOnMap : MapGame {
    FilmOnMap() {
        BuildConfiguration::Instance().buildMode = BuildMode::DEVELOPER;
        answers["rewarded_video"] = R"({"Code":200,"Content":{"MoneyAmount":3100}})";
        AdService::Instance().Open(world.Create("Adverts"));
        world.Persist(*world.FindByName("Adverts"));
    }
    bool IsOffered() { return world.FindByName("AdvertButton(Clone)"); }
};

TEST_F(FilmOnMap, AFilmBringsCoinsOnceForEachLevel) {
    std::vector<std::string> reported;
    PlayerDataPorts::Instance().reportGold = [&](int count, int total, std::string_view from) {
        reported.push_back(std::to_string(count) + " of " + std::to_string(total) + " " + std::string(from));
    };
    Open(11, 11);
    Run(2);
    ASSERT_TRUE(IsOffered());
    for (bool toTheEnd : {false, true}) {
        // Opened directly, because the button on the map is already gone in the second round.
        Screens::Instance().ShowPopup(ScreenType::RewardedVideoScreen);
        Run(0.6f);
        world.FindByName("WatchButton")->Get<engine::Button>()->Click();
        Run(0.1f);
        EXPECT_FALSE(IsOffered());
        if (toTheEnd)
            Run(6);
        else
            TheOnly<Film>().Leave();
        Run(0.1f);
        // Leaving early pays nothing, so the wallet stays at 3000; the full film brings it to the
        // server's 3100.
        EXPECT_EQ(player.wallet->moneyAmount, toTheEnd ? 3100 : 3000);
    }
    EXPECT_FALSE(IsOffered());
    EXPECT_FALSE(AdService::Instance().videoAdAvailableOnStart);
    // The gain comes first, 3100 - 3000 = 100, and only the film seen to its end is reported.
    EXPECT_THAT(reported, ElementsAre("100 of 3100 adReward"));
}

TEST_F(FilmOnMap, BeginnersAndThoseWhoPaidSeeNone) {
    Open(10, 10);
    Run(1);
    EXPECT_FALSE(IsOffered());
    player.userStat->payAmount = 1;
    // Level 10 was too low and the test above is offered a film at 11, so at 12 it is the payment
    // that hides the offer.
    Open(12, 12);
    Run(1);
    EXPECT_FALSE(IsOffered());
}

} // namespace
} // namespace game
