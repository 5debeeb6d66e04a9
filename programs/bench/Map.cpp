/*
 * Opens the map scene in a headless world for a player at level 24 and measures the time of a
 * frame and its draw calls. The constructor starts the game offline, makes the managers, sets the
 * player's progress and then loads the scene, which runs for three seconds before anything is
 * measured. Each line makes a map of its own.
 */
#include "BakedPictures.h"
#include "Bench.h"
#include "engine/graphics/DrawList.h"
#include "engine/scenes/Scenes.h"
#include "engine/scenes/Templates.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/XMLUtil.h"
#include "server/startup/OfflineStart.h"

// The map of a player in the middle of the game, where everything sways and flutters.

namespace {

using namespace engine;

class VisitedMap {
public:
    VisitedMap() {
        world.Get<Content>().AddFolder("build/content");
        game::StartOffline(world);
        world.Get<Templates>().Make("shell/Managers");
        game::UserData& player = game::UserDataManager::UserData();
        // Has to come before the scene loads, so that the map is built with this progress.
        player.gameLevel = player.userMetaGameData->lastSeenPoint = 24;
        world.Get<Scenes>().Load("MetaScene");
        world.Run(std::chrono::seconds(3));
    }
    ~VisitedMap() { game::XMLUtil::ClearCache(); }

    // Everything but the work of the graphics card.
    void Frame() {
        world.Step(1 / 60.f);
        batch.Clear();
        auto& list = world.Get<DrawList>();
        for (const Camera* camera : list.Cameras()) list.Draw(batch, *camera, nullptr, camera->PixelArea());
    }
    size_t DrawCalls() {
        // The batch is empty until a frame has been gathered.
        Frame();
        return batch.DrawCallCount();
    }

private:
    bench::BakedPictures pictures;
    World world{Headless, 1};
    Batch batch;
};

const bench::Line frame("map", [] {
    VisitedMap map;
    return bench::Time([&] { map.Frame(); }, 1);
});

const bench::Line drawCalls("map-drawcalls", [] {
    return bench::Result{"value", static_cast<double>(VisitedMap().DrawCalls()), 30};
});

} // namespace
