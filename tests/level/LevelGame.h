/*
 * Lets tests play the real GameScene on boards written as rows of letters. Rows makes the save
 * data, Open hands it over and loads the scene, and Enter also waits until the entrance is over.
 * Run, Settle and Swipe then move time and chips, while the static accessors go through
 * GameController::Instance() and so need an opened level.
 */
#pragma once

#include <gmock/gmock.h>

#include "board/TestLevel.h"
#include "engine/scenes/Content.h"
#include "engine/scenes/Scenes.h"
#include "foundation/screens/Screens.h"
#include "level/GameController.h"
#include "level/LevelHandover.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/XMLUtil.h"
#include "server/startup/OfflineStart.h"

namespace game {

// The real level scene with a board of the test's own, played without a window.
struct LevelGame : testing::Test {
    engine::World world{engine::Headless, 1};

    LevelGame() {
        world.Get<engine::Content>().AddFolder("content");
        StartOffline(world);
    }
    // The cache isn't part of the world, so entries left in it would reach the next test.
    ~LevelGame() override { XMLUtil::ClearCache(); }

    static GameFieldSaveData Rows(const std::vector<std::string>& rows, std::vector<LevelGoal> goals, int moves = 20) {
        // Letters without a line here are left to DrawLevel.
        GameFieldSaveData level = DrawLevel(rows, [](char letter, CellSaveData& cell) {
            if (letter == 'i') cell.AddRandomColorChip().ice = 1;
            if (letter == 'b') cell.AddItemWithLives(GameItem::BlockerStatic, 1);
            if (letter == '*') cell.AddRandomColorChip();
            if (letter == 'g') cell.AddRandomColorChip().generator = true;
        });
        level.levelGoals = {.movesCount = moves, .goals = std::move(goals)};
        return level;
    }
    void Open(const GameFieldSaveData& level) {
        // The level has to be handed over before the scene loads. The step of zero seconds
        // afterwards moves no clock forward.
        LevelHandover::Instance().startFieldSaveData = level;
        ASSERT_TRUE(world.Get<engine::Scenes>().Load("GameScene"));
        world.Step(0);
    }
    // Until the player may begin.
    void Enter(const GameFieldSaveData& level) {
        Open(level);
        ASSERT_TRUE(world.RunUntil([] { return Level().LevelAppearanceComplete(); }, std::chrono::seconds(10)));
        Settle();
    }
    void Run(float seconds) { world.Run(std::chrono::duration<double>(seconds)); }
    void Settle() {
        // A move that has just been asked for gets time to start, or the board could be taken for
        // resting.
        Run(0.1f);
        world.RunUntil([] { return Field().calm.NothingMoves(false); }, std::chrono::seconds(30));
    }
    // Cells are counted from 1.
    void Swipe(int x, int y, Side direction) {
        Field().swaps.SwipeCell(*Field().Data().GetCellByCoords(x, y), direction);
        Settle();
    }

    static GameController& Level() { return *GameController::Instance(); }
    // The active field changes with the part of the level, so a kept reference goes on meaning the
    // earlier part.
    static GameField& Field() { return *GameController::ActiveGameField(); }
    static LevelProgress& Progress() { return Level().progress; }
    static int Left(size_t goal) { return Progress().Goals()[goal].currentCountLeft; }
    static int ShownLeft(size_t goal) { return Progress().Goals()[goal].animatedCountLeft; }
};

} // namespace game
