/*
 * Plays a crowded level in a headless world and measures the time of a frame and the highest
 * number of draw calls. BusyLevel starts the game offline, fills the item cache, hands over the
 * level and loads the scene, in this order. Frame then sets off bombs, steps the world and gathers
 * what the cameras see into a batch. Each of the two lines builds a level of its own.
 */
#include "BakedPictures.h"
#include "Bench.h"
#include "FullBoard.h"
#include "engine/graphics/DrawList.h"
#include "engine/scenes/Scenes.h"
#include "items/config/GameItemsLoader.h"
#include "level/GameController.h"
#include "level/LevelHandover.h"
#include "playerdata/apicore/XMLUtil.h"
#include "server/startup/OfflineStart.h"

// A full level at its busiest: bombs go off every second, so that chips burst and fall all the time, with the interface
// around them. Everything is done that a frame needs but for the work of the graphics card.

namespace {

using namespace engine;

class BusyLevel {
public:
    BusyLevel() {
        world.Get<Content>().AddFolder("build/content");
        game::StartOffline(world);

        game::GameFieldSaveData level = bench::FullBoard();
        level.levelGoals.movesCount = 1000;
        // Out of reach: the timed line plays 102 seconds of the game, which would take some 98 red
        // chips a second on a board of 81 cells.
        level.levelGoals.goals = {{game::GameItem::ColorChip, game::ItemColor::Red, 10000}};
        bool filled = false;
        auto& loader = world.Create("Loader").Add<game::GameItemsLoader>();
        // The callback tells when the items are there; the world has to run for that, for ten
        // seconds at most.
        loader.FillItemsCache(level.GetExistedItems(), {}, [&] { filled = true; });
        world.RunUntil([&] { return filled; }, std::chrono::seconds(10));

        game::LevelHandover::Instance().startFieldSaveData = std::move(level);
        world.Get<Scenes>().Load("GameScene");
        world.Run(std::chrono::seconds(6));
    }
    // The cache is static and would stay for the next line in the same process.
    ~BusyLevel() { game::XMLUtil::ClearCache(); }

    void Frame() {
        if (world.clock.frame % 60 == 0) SetOffABomb();
        world.Step(1 / 60.f);
        batch.Clear();
        auto& list = world.Get<DrawList>();
        for (const Camera* camera : list.Cameras()) list.Draw(batch, *camera, nullptr, camera->PixelArea());
        mostCalls = std::max(mostCalls, batch.DrawCallCount());
    }
    size_t MostDrawCalls() const { return mostCalls; }

private:
    void SetOffABomb() {
        game::GameField& field = *game::GameController::ActiveGameField();
        game::CellData& cell = *field.Data().GetCellByCoords(world.random.Range(2, 9), world.random.Range(2, 9));
        // Where the cell is empty or its item can't be used, this second passes without a bomb.
        if (!cell.itemData || !cell.itemData->Interactable()) return;
        if (game::ItemData* bomb = field.hits.CreateItem(game::GameItem::Bomb, cell, true))
            field.bonuses.Activate(*bomb);
    }

    bench::BakedPictures pictures;
    World world{Headless, 1};
    Batch batch;
    size_t mostCalls = 0;
};

const bench::Line drawCalls("drawcalls", [] {
    BusyLevel level;
    // Ten seconds of the game, with ten tries at a bomb.
    for (int i = 0; i < 600; ++i) level.Frame();
    return bench::Result{"value", static_cast<double>(level.MostDrawCalls()), 20};
});

// The average over whole seconds: single frames differ much.
const bench::Line frame("frame", [] {
    constexpr int Frames = 60;
    BusyLevel level;
    bench::Result second = bench::Time(
        [&] {
            for (int i = 0; i < Frames; ++i) level.Frame();
        },
        2);
    // Only the time is divided: 120 ms for 60 frames gives 2 ms, beside an aim that already stands
    // for one frame.
    return bench::Result{"value", second.value / Frames, second.aim};
});

} // namespace
