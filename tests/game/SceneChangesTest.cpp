#include <gmock/gmock.h>

#include "engine/Platform.h"
#include "engine/scenes/Scenes.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/events/Events.h"
#include "level/flow/LevelStartRequestManager.h"
#include "playerdata/UserDataManager.h"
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

    ~SceneChanges() override { XMLUtil::ClearCache(); }

    void Open(BuildMode mode) {
        world.Get<engine::Content>().AddFolder("content");
        world.Get<BuildConfiguration>().buildMode = mode;
        world.Get<engine::Scenes>().Load("Launcher");
        UniversalEventBus::EventBus().Subscribe<ChangeScreenEvent>(
            world.Get<EventBus>(), [&](const auto& event) { changes.push_back(event.changeScreenDirection); });
        world.Run(std::chrono::seconds(3));
    }
    void Accept() { world.Find<TermsAccept>()->AcceptAction(); }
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
    EXPECT_THAT(changes, testing::ElementsAre(ChangeScreenDirection::FromMeta));
}

TEST_F(SceneChanges, AnAdvertIsShownOnceOnTheWayIntoALevel) {
    Open(BuildMode::DEVELOPER);
    Accept();
    ASSERT_TRUE(Arrive("MetaScene"));
    std::function<void()> end;
    LoadingPort::Instance().showInterstitial = [&](const auto& ended) {
        EXPECT_TRUE(world.FindScene("MetaScene"));
        end = ended;
        return true;
    };
    UserDataManager::UserData().gameLevel = 2;
    world.Find<LevelStartRequestManager>()->LevelStartRequest();
    EXPECT_FALSE(Arrive("GameScene"));
    ASSERT_TRUE(end);
    std::exchange(end, nullptr)();
    ASSERT_TRUE(Arrive("GameScene"));

    SceneLoaderCanvas::Instance().LoadScene(SceneName::Map);
    ASSERT_TRUE(Arrive("MetaScene"));
    EXPECT_FALSE(end);
    EXPECT_EQ(changes.back(), ChangeScreenDirection::FromM3);
}

} // namespace
