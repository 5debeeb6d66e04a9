#include "Bench.h"
#include "engine/Platform.h"
#include "engine/scenes/Content.h"
#include "playerdata/apicore/XMLUtil.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "server/local/BaseServerImpl.h"
#include "server/startup/OfflineStart.h"

// A won level on its way through the game's own server: the record of a long-time player is read, the rules run, and it
// is saved on the disk.
namespace {

using namespace game;

bench::Result Measure() {
    engine::World world{engine::Headless, 1};
    world.Get<engine::Content>().AddFolder("content");
    auto& platform = world.Get<engine::Platform>();
    platform.preferences = std::make_unique<engine::Preferences>(platform.folders.persistent / "preferences.json");
    UserData player{.gameLevel = 60};
    player.userOffers.assign(12, {.offerId = "goldPack", .type = "GoldPack", .slotsState = "[0]"});
    player.paymentsData.assign(10, {.itemId = "moneypack1", .paymentAmount = 1.99f});
    UserDataStore(*platform.preferences).Save(player);
    StartOffline(world);

    auto server = BaseServerImpl::Create(world);
    Request won(APIPaths::LEVEL_COMPLETE, {{"event_entities", R"({"AirplaneInit":4,"LevelComplete":1})"}});
    bench::Result time = bench::Time([&] { server->Request(won); }, 1);
    XMLUtil::ClearCache();
    return time;
}

const bench::Line line("request", Measure);

} // namespace
