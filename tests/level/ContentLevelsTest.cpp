/*
 * Holds the shipped level data against the code and tables that depend on it, instead of testing
 * game rules on boards made up for a test. The fixture reads level files as text through the
 * world's Content and turns them into save data with ReadLevel. From there a test plays the data
 * in a TestGame, or compares it with the backgrounds, the moves table or the cells that a tutorial
 * points at. A failure can therefore mean a wrong level file as well as wrong code, which is why
 * the traces name the address, level, step and seed.
 */
#include <gmock/gmock.h>

#include "board/TestGame.h"
#include "board/level/LevelsDataManager.h"
#include "board/progress/GoalRules.h"
#include "engine/fields/Xml.h"
#include "engine/scenes/Templates.h"
#include "foundation/registries/Registries.h"
#include "playerdata/apicore/files/MovesData.h"

// The levels that players get.
namespace {

using namespace game;
using enum GameItem;

// The reference to Content is taken from the world, so the world has to stay declared before it:
// members are initialised in the order of declaration.
struct ContentLevelsTest : testing::Test {
    engine::World world{engine::Headless};
    engine::Content& content = world.Get<engine::Content>();

    ContentLevelsTest() { content.AddFolder("content"); }

    GameFieldSaveData Read(const std::string& address) { return ReadLevel(content.ReadText(address), address); }
    // Takes the number of a main level, counted from 1, and lets GetLevelPath build the address,
    // so 7 is read from Levels/Main/Lvl_0007.
    GameFieldSaveData Read(int level) { return Read(LevelsDataManager::GetLevelPath(std::to_string(level))); }
};

// Returns void because the ASSERT macros need that. A failed one leaves just this function, and
// the caller goes on with its next part.
void PlaySomeMoves(TestGame& game, int count) {
    for (int i = 0; i < count; ++i) {
        // The board has to rest before moves are searched. This also waits for the move of the
        // previous round; the last move of all is played but not waited for.
        ASSERT_TRUE(game.Settle()) << game.Busy();
        std::vector<Move> moves = MoveSearch(game.field.Data(), game.field.patterns).GetExistMoves();
        ASSERT_FALSE(moves.empty()) << game.Draw();
        game.field.swaps.Play(game.world.random.Pick(moves));
    }
}

TEST_F(ContentLevelsTest, EveryLevelCanBePlayed) {
    std::vector<std::string> levels = content.List("Levels/");
    // With an empty list the loop below would check nothing and the test would pass.
    ASSERT_FALSE(levels.empty());
    for (const std::string& address : levels) {
        SCOPED_TRACE(address);
        GameFieldSaveData level = Read(address);
        // A goal with count 0 is meant to be filled from the pieces on the board, so it passes if
        // the level holds at least one. Coins may be wanted with neither.
        for (const LevelGoal& goal : level.levelGoals.goals)
            EXPECT_TRUE(goal.gameItem == Coin || goal.count > 0 || CountPieces(level, goal) > 0)
                << engine::EnumName(goal.gameItem) << " is wanted, but there is none";
        // Each part of a level gets a game of its own, so a later part is tried even if an earlier
        // one can't be won in four moves.
        for (size_t part = 0; part < SplitIntoParts(level).size(); ++part) {
            TestGame game(level, 1, part);
            PlaySomeMoves(game, 4);
        }
    }
}

TEST_F(ContentLevelsTest, EveryLevelLiesInSomeLand) {
    ASSERT_TRUE(world.Get<engine::Templates>().Make("shell/Managers"));
    const auto& lands = MetaBackgroundsResources::Instance();
    // The number of files serves as the last level, which holds as long as the main levels are
    // numbered from 1 without gaps.
    int last = static_cast<int>(content.List("Levels/Main/").size());
    for (int level = 1; level <= last; ++level) EXPECT_NO_THROW(lands.GetBackGroundDataByLevel(level)) << level;
    // Without this a single land covering all the levels would pass too.
    EXPECT_GT(lands.GetBackGroundDataByLevel(last).backgroundViewNumber,
              lands.GetBackGroundDataByLevel(1).backgroundViewNumber);
}

TEST_F(ContentLevelsTest, TheMovesTableHasEveryLevel) {
    auto table = engine::ReadXml<MovesData>(content.ReadText("rules/movesData"), "movesData", MovesData::rootName);
    EXPECT_EQ(table.moves.size(), content.List("Levels/Main/").size());
    for (size_t i = 0; i < table.moves.size(); ++i) {
        // Row 0 must be level 1, row 1 level 2 and so on, which rules out gaps, duplicates and a
        // different order.
        EXPECT_EQ(table.moves[i].levelId, std::to_string(i + 1));
        // The table decides. The level's file repeats it for who tries the level out in the editor.
        LevelGoals level = Read(static_cast<int>(i) + 1).levelGoals;
        EXPECT_EQ(table.moves[i].movesCount, level.movesCount) << "level " << i + 1;
        // The table keeps the flag as a number, and any value but 0 counts as hard.
        EXPECT_EQ(table.moves[i].hard != 0, level.hard) << "level " << i + 1;
    }
}

// What the tutorials tell the player to do must work, whatever chips have fallen around it.
TEST_F(ContentLevelsTest, TutorialMovesDoWhatTheyTeach) {
    // A mark for steps that tap instead of swiping. It is compared before use and isn't handed to
    // Swipe.
    constexpr auto Tap = static_cast<Side>(-1);
    struct Step {
        int level;
        int x, y;
        Side direction;
        GameItem makes = None;
    };
    // Each inner list is played in order in one game, as later steps use what earlier ones made.
    // The file is chosen by the level of the first step.
    const std::vector<std::vector<Step>> tutorials = {
        {{1, 4, 2, Side::Up}},
        {{2, 4, 5, Tap}, {2, 4, 2, Side::Right, LineHorizontal}, {2, 4, 5, Side::Up}},
        {{3, 6, 2, Side::Up, Bomb}, {3, 6, 6, Side::Down}},
        {{4, 7, 2, Side::Right, Airplane}, {4, 8, 4, Side::Up}},
        {{5, 6, 2, Side::Up, ColorBomb}, {5, 6, 2, Side::Right}},
    };
    constexpr uint64_t Games = 20;
    for (const auto& steps : tutorials) {
        GameFieldSaveData level = Read(steps.front().level);
        // The seed changes from game to game while the level stays the same, so a lesson that
        // works just by luck of the fallen chips is caught.
        for (uint64_t seed = 1; seed <= Games; ++seed) {
            TestGame game(level, seed);
            int spent = 0;
            for (const Step& step : steps) {
                SCOPED_TRACE("level " + std::to_string(step.level) + ", step " + std::to_string(spent + 1) + ", seed " +
                             std::to_string(seed));
                ASSERT_TRUE(game.Settle());
                if (step.direction == Tap)
                    game.field.swaps.TapBonus(game.At(step.x, step.y));
                else
                    game.Swipe(step.x, step.y, step.direction);
                ASSERT_TRUE(game.Settle());
                // Each step must cost exactly one move, a tap included: after the third step of
                // level 2 this expects 3.
                EXPECT_EQ(game.level.progress.MovesDone(), ++spent);
                // The count runs from the start of the game, so it tells that the item has been
                // made by now, not how many the step made.
                EXPECT_TRUE(step.makes == None || game.level.made[step.makes] > 0);
            }
        }
    }
}

// Boosters that are taught need something to work on.
TEST_F(ContentLevelsTest, BoosterTutorialsFindTheirCells) {
    // Indices count from 0 here: the third line, the sixth cell.
    EXPECT_GT(Read(8).lines[2].cells[5].blockerStatic, 0);
    GameFieldSaveData vertical = Read(17);
    ASSERT_EQ(vertical.lines.size(), 9u);
    for (const Line& line : vertical.lines) EXPECT_TRUE(line.cells[7].exist);
    GameFieldSaveData horizontal = Read(19);
    // The length is fixed first, as a shorter row could pass the loop without covering the whole
    // width.
    ASSERT_EQ(horizontal.lines[3].cells.size(), 11u);
    for (const CellSaveData& cell : horizontal.lines[3].cells) EXPECT_TRUE(cell.exist);
}

} // namespace
