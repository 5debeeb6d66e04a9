/*
 * Runs the game from its launcher through whole changes of scene, in simulated time and without a
 * window. A test first stores a player or spoils some content, then opens the launcher, accepts
 * the terms and waits until a scene has arrived. Functions set on LoadingPort take the place of
 * adverts and offers, and journeys set on Content make a download slow or let it fail. Changes of
 * screen are gathered from the event bus for comparison at the end.
 */
#include <gmock/gmock.h>

#include "engine/Platform.h"
#include "engine/scenes/Scenes.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/dialogs/InfoWindow.h"
#include "foundation/events/Events.h"
#include "foundation/screens/Screens.h"
#include "level/flow/LevelStartRequestManager.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/UserDataStore.h"
#include "playerdata/apicore/XMLUtil.h"
#include "server/loading/LoadingPort.h"
#include "server/loading/SceneLoaderCanvas.h"
#include "server/startup/Launcher.h"
#include "server/startup/TermsAccept.h"

namespace {

using namespace game;

// The whole game on a computer, without a window.
struct SceneChanges : testing::Test {
    engine::World world{engine::Headless, 1};
    std::vector<ChangeScreenDirection> changes;

    SceneChanges() { world.Get<engine::Content>().AddFolder("content"); }
    // The cache is static and would outlive this world, handing the rules read here to the next
    // test.
    ~SceneChanges() override { XMLUtil::ClearCache(); }

    // A stored player and changed content have to be in place before this call, because the
    // launcher loads during its three seconds. The build mode is set ahead of the scene for the
    // same reason.
    void Open(BuildMode mode) {
        world.Get<BuildConfiguration>().buildMode = mode;
        world.Get<engine::Scenes>().Load("Launcher");
        UniversalEventBus::EventBus().Subscribe<ChangeScreenEvent>(
            world.Get<EventBus>(), [&](const auto& event) { changes.push_back(event.changeScreenDirection); });
        world.Run(std::chrono::seconds(3));
    }
    void StorePlayer(int level) {
        auto& platform = world.Get<engine::Platform>();
        UserData player;
        player.gameLevel = level;
        UserDataStore(*platform.preferences, platform.folders.persistent / "player.json").Save(player);
    }
    void Accept() { world.Find<TermsAccept>()->AcceptAction(); }
    // Arrived means that the scene exists, the curtain is open again and the launcher is gone. The
    // result is false if that takes more than 20 simulated seconds, which a test may also expect.
    bool Arrive(std::string_view scene) {
        auto open = [&] {
            return world.FindScene(scene) && !SceneLoaderCanvas::Instance().IsClosed() && !world.FindScene("Launcher");
        };
        return world.RunUntil(open, std::chrono::seconds(20));
    }
};

TEST_F(SceneChanges, ANewPlayerAgreesToTheTermsAndBeginsInTheFirstLevel) {
    Open(BuildMode::RELEASE);
    EXPECT_TRUE(Launcher::LaunchScreenIsActive()); // everything is loaded, the player still reads
    Accept();
    ASSERT_TRUE(Arrive("GameScene"));
    EXPECT_FALSE(Launcher::LaunchScreenIsActive());
    EXPECT_EQ(UserDataManager::UserData().gameLevel, 1);
    // Exactly one change may be announced between the launcher and the first level.
    EXPECT_THAT(changes, testing::ElementsAre(ChangeScreenDirection::FromMeta));
}

TEST_F(SceneChanges, TheFirstVisitOfADayBringsItsBonusAndStartsAnOffer) {
    StorePlayer(23);
    Open(BuildMode::RELEASE);
    Accept();
    ASSERT_TRUE(Arrive("MetaScene"));
    // Looked up anew on every check, as the popup opens some time after the map has arrived.
    auto seen = [] { return Screens::Instance().GetScreen(ScreenType::DailyBonusPopup)->IsShow(); };
    EXPECT_TRUE(world.RunUntil(seen, std::chrono::seconds(5)));
    EXPECT_EQ(UserDataManager::UserData().userOffers.size(), 1u);
}

TEST_F(SceneChanges, APlayerWithoutTheRulesIsToldWhyAndOnlyPresentsCanBeMissed) {
    const engine::Path rules = world.Get<engine::Platform>().folders.persistent / "rules";
    // Sound XML with the wrong root element, while the next file breaks off inside its first tag.
    // Both kinds of damage have to end in a message.
    engine::WriteFile(rules / "seasonPassData.xml", "<Other/>");
    engine::WriteFile(rules / "dailyBonusData.xml", "<DailyBonusData");
    // The parent folder is added because addresses begin with "rules/". These files must win over
    // those of the same name in "content", which was added first.
    world.Get<engine::Content>().AddFolder(rules.parent_path());
    StorePlayer(23);
    Open(BuildMode::RELEASE);
    Accept();
    // Waits for the message, looks for the wanted words in any text below the window and presses
    // OK, which lets loading go on.
    auto read = [&](std::string_view wanted) {
        auto& message = InfoWindow::Instance();
        world.RunUntil([&] { return message.IsShow(); }, std::chrono::seconds(5));
        auto isThere = [&](const auto* text) { return text->text.find(wanted) != std::string::npos; };
        EXPECT_TRUE(std::ranges::any_of(message.Owner().GetAllBelow<engine::Text>(), isThere)) << wanted;
        message.OkClick();
    };
    read("(seasonPassData:1: ");
    // The same complaint again: OK repeats the attempt, and the file is still wrong.
    read("(seasonPassData:1: ");
    // No world time has passed since the last OK, so the next attempt already finds the good file.
    engine::WriteFile(rules / "seasonPassData.xml", *engine::ReadFile("content/rules/seasonPassData.xml"));
    read("(dailyBonusData.xml ");
    // dailyBonusData.xml is never repaired, yet one OK is enough to reach the map. The season pass
    // rules, in contrast, are demanded until they can be read.
    EXPECT_TRUE(Arrive("MetaScene"));
}

TEST_F(SceneChanges, AnAdvertIsShownOnceOnTheWayIntoALevel) {
    Open(BuildMode::DEVELOPER);
    Accept();
    ASSERT_TRUE(Arrive("MetaScene"));
    std::function<void()> end;
    // Keeps the callback instead of calling it, so the advert lasts until the test ends it.
    // Returning true says that one is being shown.
    LoadingPort::Instance().showInterstitial = [&](const auto& ended) {
        EXPECT_TRUE(world.FindScene("MetaScene"));
        end = ended;
        return true;
    };
    UserDataManager::UserData().gameLevel = 2;
    world.Find<LevelStartRequestManager>()->LevelStartRequest();
    // Waits the full 20 seconds: the level must not open while the advert runs.
    EXPECT_FALSE(Arrive("GameScene"));
    ASSERT_TRUE(end);
    // Emptied before the call, so that a second advert would fill it again and be noticed on the
    // way back to the map.
    std::exchange(end, nullptr)();
    ASSERT_TRUE(Arrive("GameScene"));

    SceneLoaderCanvas::Instance().LoadScene(SceneName::Map);
    ASSERT_TRUE(Arrive("MetaScene"));
    EXPECT_FALSE(end);
    EXPECT_EQ(changes.back(), ChangeScreenDirection::FromM3);
}

TEST_F(SceneChanges, TheCurtainBringsWhatTheMapNeedsAndAsksAgainForWhatFails) {
    Open(BuildMode::DEVELOPER);
    Accept();
    ASSERT_TRUE(Arrive("MetaScene"));
    // Another place on the map, and an offer whose popup is far away.
    auto& content = world.Get<engine::Content>();
    // Level 10 belongs to Land2, which now has to be fetched when the map is loaded again.
    UserDataManager::UserData().gameLevel = 10;
    // The 38'000'000 bytes need two seconds, so after about one the bar reads 19.00 of 38.00 MB.
    content.SetJourney("templates/map/Land2", {.seconds = 2, .size = 38'000'000});
    content.SetJourney("scenes/Screens/Settings", {.seconds = 0.5f, .size = 1, .fails = true});
    LoadingPort::Instance().pendingOffers = [] { return std::vector<Offer>{{.sceneName = "Settings"}}; };

    SceneLoaderCanvas::Instance().LoadScene(SceneName::Map);
    auto& message = InfoWindow::Instance();
    ASSERT_TRUE(world.RunUntil([&] { return message.IsShow(); }, std::chrono::seconds(5)));
    // The failure is lifted before OK is pressed, so the repeated attempt gets through.
    content.SetJourney("scenes/Screens/Settings", {});
    message.OkClick();

    auto* bar = world.Find<SceneLoaderCanvas>()->Owner().GetBelow<BundlesLoadingSlider>(true);
    auto halfway = [&] { return bar->Owner().GetBelow<engine::Text>(true)->text == "Loading 19.00/38.00 MB"; };
    EXPECT_TRUE(world.RunUntil(halfway, std::chrono::seconds(5)));
    EXPECT_TRUE(bar->Owner().IsActive());
    EXPECT_TRUE(Arrive("MetaScene"));
    // The same bar was visible halfway, so it has to be put away once the map is there.
    EXPECT_FALSE(bar->Owner().IsActive());
}

} // namespace
