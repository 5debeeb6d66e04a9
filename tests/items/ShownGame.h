#pragma once

#include "board/TestGame.h"
#include "engine/storage/Files.h"
#include "items/ItemViews.h"
#include "items/config/GameItemsLoader.h"

namespace game {

// One board in play with all its pictures, as fast as the machine can.
struct ShownGame {
    engine::World world;
    TestController& level;
    GameField& field;

    explicit ShownGame(const GameFieldSaveData& data, uint64_t seed = 1)
        : world(engine::Headless, seed),
          level(world.Create("Level").Add<TestController>()),
          field(level.Owner().AddChild("GameField1").Add<GameField>()) {
        world.Get<engine::Content>().AddFolder("content");
        auto& loader = level.Owner().Add<GameItemsLoader>();
        field.Owner().Add<ItemViews>();
        bool filled = false;
        loader.FillItemsCache(data.GetExistedItems(), {}, [&] { filled = true; });
        world.RunUntil([&] { return filled; }, std::chrono::seconds(1));
        field.GenerateField({data.lines, data.walls, data.plaids}, data.availableColors);
        field.FieldAppearance(true);
        Run(1);
    }

    static GameFieldSaveData Read(const std::string& name) {
        std::string file = "tests/items/levels/" + name + ".xml";
        return ReadLevel(*engine::ReadTextFile(file), file);
    }

    void Run(float seconds) { world.Run(std::chrono::duration<double>(seconds)); }
    CellData& At(int x, int y) { return *field.Data().GetCellByCoords(x, y); }
    void Hit(int x, int y) { field.hits.DestroyItemByRightClick(At(x, y)); }
    // The picture of an item, a wall or a blanket as the class that it is.
    template <class Picture, class Record> Picture& PictureOf(const Record& record) {
        return dynamic_cast<Picture&>(*record.view.Get());
    }
};

} // namespace game
