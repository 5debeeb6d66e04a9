/*
 * Checks which scenes and buttons have to be loaded before the map is shown. The manager gathers
 * them from the player's events, the season pass and the offers that LoadingPort reports, and
 * returns pairs of folder and asset name. The test asks twice, first with nothing going on and
 * then with something from every source.
 */
#include <gmock/gmock.h>

#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/RulesFixture.h"
#include "server/loading/LoadingPort.h"
#include "server/loading/RequiredAssetsManager.h"

namespace game {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

struct RequiredAssets : RulesFixture {
    engine::World world{engine::Headless, 1};

    static void Play(std::vector<std::pair<const char*, EventState>> events) {
        std::vector<UserEventData> records;
        for (const auto& [id, state] : events) records.push_back({.id = id, .state = state});
        UserDataManager::UserData().SetUserEvents(records);
        // Without the reset, the manager could still work with the events from before the change.
        UserDataManager::Instance().UserEventResetCache();
    }
};

TEST_F(RequiredAssets, TheMapNeedsWhatThePlayerSeesAtOnce) {
    XMLUtil::AddToCache("eventsData", "<Events/>");
    auto& player = UserDataManager::UserData();
    // A pass with no end time calls for no screens.
    player.userSeasonPass.emplace();
    RequiredAssetsData nothing = RequiredAssetsManager::GetRequiredAssetsDataPaths();
    EXPECT_THAT(nothing.requiredScenes, IsEmpty());
    EXPECT_THAT(nothing.requiredButtons, IsEmpty());

    // The completed FunTime adds nothing, and neither does PirateRace, though it is active.
    Play({{"FunTime", EventState::Complete}, {"AirMail", EventState::Active}, {"PirateRace", EventState::Active}});
    // An end time other than 0 is what brings in the pass screens here.
    player.userSeasonPass->endTime = 1;
    // One offer needs its popup scene and the other just its button.
    LoadingPort::Instance().pendingOffers = [] {
        return std::vector<Offer>{{.sceneName = "OfferSeaPopup"}, {.sceneName = "OfferOneTimePopup"}};
    };
    RequiredAssetsData data = RequiredAssetsManager::GetRequiredAssetsDataPaths();
    // The order counts too: events, then the pass, then offers.
    EXPECT_THAT(data.requiredScenes, ElementsAre(Pair("Scenes/Events", "AirMailPopup"),
                                                 Pair("Scenes/SeasonPass", "DefaultSeasonPassScreens"),
                                                 Pair("Scenes/OffersPopup", "OfferOneTimePopup")));
    EXPECT_THAT(data.requiredButtons,
                ElementsAre(Pair("Assets/Prefabs/UI/Events/EventButtonsPrefabs/", "AirMailEventButton"),
                            Pair("Assets/Prefabs/UI/MainMetaRightButtons/OffersButtons/", "OfferSeaPopupButton")));
}

} // namespace game
