/*
 * Runs a whole game board in a headless world for tests. TestGame makes the world, a
 * TestController as the level and a GameField below it, then generates the board and adds its
 * goals. Tests act through Swipe or the field itself, call Settle to step the world until the
 * board is quiet, and read the outcome from the board or from what the controller noted down.
 */
#pragma once

#include <algorithm>
#include <map>

#include "TestLevel.h"
#include "board/GameField.h"
#include "engine/scenes/Content.h"

namespace game {

// A level that counts and never interferes: there is always something left to collect.
class TestController : public engine::Component, public LevelContext {
public:
    std::map<GameItem, int> made;
    int reshuffles = 0;
    BoosterType booster = BoosterType::None;
    bool lostByShuffle = false;
    bool tutorial = false;

    void Awake() { progress.AddGoal({GameItem::EmptyCell, ItemColor::None}, 1); }
    void Update() { progress.Update(GetWorld().clock.delta); }

    // The goal must have been added before, as the result of Find is used unchecked.
    int Collected(GameItem kind) const { return progress.Find(kind, ItemColor::None)->Collected(); }

    void ShowNoMovesHint() override { ++reshuffles; }
    bool TutorialIsActive() const override { return tutorial; }
    BoosterType SelectedBooster() const override { return booster; }
    void BoosterUsed() override { booster = BoosterType::None; }
    // Lose is called first so that it runs whatever the cause. The flag becomes true only if Lose
    // returns true and a reshuffle was the reason, and each later call sets it anew.
    void LevelLose(bool shuffle) override { lostByShuffle = progress.Lose() && shuffle; }
    void CountBonusMade(GameItem kind) override { ++made[kind]; }
};

// One board in play, without pictures, as fast as the machine can.
struct TestGame {
    // The order of the members matters: level is created in world, and field is added below the
    // owner of level.
    engine::World world;
    TestController& level;
    GameField& field;

    explicit TestGame(const GameFieldSaveData& data, uint64_t seed = 1, size_t part = 0)
        : world(engine::Headless, seed),
          level(world.Create("Level").Add<TestController>()),
          field(level.Owner().AddChild("GameField1").Add<GameField>()) {
        world.Get<engine::Content>().AddFolder("content");
        Generate(data, part);
        // The amounts are worked out from the whole level, even when only one part of it is on the
        // board.
        for (const LevelGoal& goal : data.levelGoals.goals)
            level.progress.AddGoal({goal.gameItem, goal.color}, WantedPieces(data, goal));
    }

    // Can be called again to lay out another board in the same game; the goals stay as the
    // constructor set them. A part that doesn't exist throws from at().
    void Generate(const GameFieldSaveData& data, size_t part = 0) {
        field.GenerateField(SplitIntoParts(data).at(part), data.availableColors);
    }
    // A prill can be a mark on an item of another kind, so for Prill the marked items count as
    // well.
    int Count(GameItem kind) const {
        return static_cast<int>(std::ranges::count_if(field.Data().itemsData, [&](const ItemData* item) {
            return item->Is(kind) || (kind == GameItem::Prill && item->prill);
        }));
    }
    // Coordinates include the border: the top left cell of a drawing is At(1, 1).
    CellData& At(int x, int y) { return *field.Data().GetCellByCoords(x, y); }
    std::string Draw() const { return game::Draw(field.Data()); }
    // What keeps the board from coming to rest.
    std::string Busy() const {
        std::string text = Draw();
        for (const CellData& cell : field.Data().cellsData) {
            const ItemData* item = cell.itemData;
            // Items that are ready for play are passed over, so the text lists only those that
            // hold the board up.
            if (!item || (item->Interactable() && !item->placeholder)) continue;
            text += "\n" + std::string(engine::EnumName(item->gameItem)) + " at " + std::to_string(cell.x) + "," +
                    std::to_string(cell.y) + " state " +
                    std::to_string(static_cast<int>(item->gravity.currentItemState)) +
                    (item->gravity.enabled ? "" : " held") + (item->damageReceived ? " damaged" : "") +
                    (item->willRemoved ? " leaving" : "") + (item->killed ? " killed" : "") +
                    (item->activated ? " activated" : "");
        }
        // Snails are listed from the items rather than the cells, whether they move or not,
        // because their state lies in fields of their own.
        for (const ItemData* item : field.Data().itemsData) {
            if (!item->Is(GameItem::Snail)) continue;
            const auto& snail = static_cast<const SnailData&>(*item);
            text += "\nsnail at " + std::to_string(snail.pointer) + (snail.moving ? " moving" : "") +
                    (snail.isWaitingForItem ? " waiting" : "") + " hits " + std::to_string(snail.hitCounter);
        }
        if (field.shuffle.shuffleInProcess) text += "\nreshuffle";
        if (field.airplanes.AirplaneTargetsExist()) text += "\nairplanes";
        if (field.colorBombs.ColorBombActivated()) text += "\ncolour bomb";
        return text;
    }
    void Swipe(int x, int y, Side direction) { field.swaps.SwipeCell(At(x, y), direction); }
    // Until nothing has moved for a while; false when the board still moves after a minute.
    bool Settle() {
        // Half a second of quiet at 60 steps a second. One moving frame sets the count back to 0,
        // so a short pause between two falls isn't taken for rest. The minute is game time: 3600
        // steps, however fast they run.
        constexpr int Frames = 30;
        int still = 0;
        for (int frame = 0; frame < 3600 && still < Frames; ++frame) {
            world.Step(1 / 60.f);
            still = field.calm.NothingMoves(false) && !field.shuffle.shuffleInProcess ? still + 1 : 0;
        }
        return still == Frames;
    }
};

} // namespace game
