/*
 * Checks the small tools the game is built on: singletons, registered config assets, the object
 * pool, the event bus and the parameters read from JSON. Each test of the fixture gets a headless
 * world of its own, stepped by hand where time matters. Singletons belong to the current world, so
 * none is carried over from one test to the next.
 */
#include <gtest/gtest.h>

#include "foundation/base/ConfigAssets.h"
#include "foundation/base/ObjectsPoolManager.h"
#include "foundation/events/Events.h"
#include "foundation/tuning/GameParameters.h"

namespace {

using namespace game;
using engine::Headless;

struct Manager : Singleton<Manager> {};
struct Sheet : ResourcesManager<Sheet> {};
struct Coin : engine::Component {};

struct BaseTest : testing::Test {
    engine::World world{Headless, 1};
};

TEST_F(BaseTest, TheFirstSingletonStaysAndOutlivesScenes) {
    Manager& standIn = Manager::Instance();
    EXPECT_FALSE(standIn.Owner().IsActive());
    auto& first = world.Create("a").Add<Manager>();
    engine::Ref<engine::Object> second = world.Create("b");
    second->Add<Manager>();
    world.ReplaceScenes([] {});
    world.Step(0.01f);
    EXPECT_EQ(&Manager::Instance(), &first);
    EXPECT_FALSE(second);

    first.Owner().DestroyNow();
    EXPECT_EQ(&Manager::Instance(), &standIn);
    auto& next = world.Create("c").Add<Manager>();
    EXPECT_EQ(&Manager::Instance(), &next);
    // A newer world has its own instance, although the manager of the older one is still alive.
    engine::World other{Headless, 1};
    EXPECT_NE(&Manager::Instance(), &next);
}

TEST_F(BaseTest, ConfigAssetsAreFoundOnceTheyAreRegistered) {
    auto& manager = world.Create("assets").Add<ConfigAssetsManager>();
    auto& sheet = world.Create("sheet").Add<Sheet>();
    EXPECT_NE(&Sheet::Instance(), &sheet);
    // Being in the world isn't enough for an asset; it must be in this list. Of two with the same
    // type the first counts.
    manager.configAssets = {&sheet, &world.Create("other").Add<Sheet>()};
    EXPECT_EQ(&Sheet::Instance(), &sheet);
}

TEST_F(BaseTest, PoolsGrowOnlyWhenAllCopiesAreInUse) {
    ObjectsPoolManager<Coin> pool;
    pool.InitPool(2, world.Create("coin").Add<Coin>(), nullptr);
    Coin& a = pool.GetObjectInstance();
    pool.GetObjectInstance();
    EXPECT_EQ(pool.CurrentLength(), 2);
    pool.GetObjectInstance();
    EXPECT_EQ(pool.CurrentLength(), 3);
    // An inactive object counts as free, so the pool hands out this copy again instead of making a
    // fourth.
    a.Owner().SetActive(false);
    EXPECT_EQ(&pool.GetObjectInstance(), &a);
}

TEST_F(BaseTest, TheBusReachesWhoWaitsForTheRecord) {
    auto& bus = UniversalEventBus::EventBus();
    auto& listener = world.Create("listener");
    std::vector<int> heard;
    bus.Subscribe<ScreensEvent>(listener, [&](const ScreensEvent& event) { heard.push_back((int)event.eventType); });
    bus.Post(ScreensEvent{{}, ScreensEventType::HidePopup});
    bus.Post(CloseBankEvent{});
    bus.Unsubscribe<ScreensEvent>(listener);
    bus.Post(ScreensEvent{});
    // Only the first post is heard: CloseBankEvent is of another type, and the last one comes
    // after the listener has left. HidePopup has the number 1.
    EXPECT_EQ(heard, std::vector<int>{1});
}

TEST(GameParameters, ReadsWhatIsThereAndKeepsTheRest) {
    auto parameters = GameParameters::FromJson(R"({"timeScale":2.0,"fallSpeed":[1,2,3],"nothing":1})");
    EXPECT_EQ(parameters.timeScale, 2);
    EXPECT_EQ(parameters.fallSpeed.size(), 3u);
    EXPECT_EQ(parameters.destroyPlaidDelay, 2);
    // An empty list counts as no list, so the five default speeds stay.
    EXPECT_EQ(GameParameters::FromJson(R"({"fallSpeed":[]})").fallSpeed.size(), 5u);
    // Pins the number of fields, so adding or removing one means changing it here too.
    EXPECT_EQ(GameParameters::Table().Fields().size(), 134u);
    EXPECT_TRUE(GameParameters{}.ToJson().starts_with(
        R"({"timeScale":1.0,"shadowAlpha":0.2,"fallSpeed":[5.0,8.0,11.0,13.0,15.0],"moveWaitingTime":0.001,)"));
}

} // namespace
