#include <gmock/gmock.h>

#include <filesystem>

#include "TestGame.h"
#include "board/level/LevelsDataManager.h"
#include "engine/fields/Xml.h"

// The levels of the game, each played by somebody who takes the first good move in sight.
namespace {

using namespace game;
using testing::HasSubstr;

std::string ReadFile(const std::filesystem::path& path) {
    std::ifstream file(path);
    return {std::istreambuf_iterator<char>(file), {}};
}

MovesData ReadMoves() {
    return engine::ReadXml<MovesData>(ReadFile("content/rules/movesData.xml"), "movesData", MovesData::rootName);
}

bool Wins(const GameFieldSaveData& data, int moves, uint64_t seed) {
    TestGame game(data, seed);
    game.level.moves = moves;
    while (!game.level.GameOver()) {
        if (!game.Settle()) return ADD_FAILURE() << game.Busy(), false;
        if (game.level.GetCurrentGoals().empty()) return true;
        MoveSearch search(game.field.Data(), game.field.patterns);
        auto found = search.GetExistMoves();
        search.SortMoves(found);
        if (found.empty() || game.level.GameOver()) {
            game.world.Step(0.1f);
            continue;
        }
        game.field.swaps.Play(found.front());
    }
    return false;
}

TEST(Levels, CanBeWon) {
    MovesData moves = ReadMoves();
    const char* wish = std::getenv("TRIES"); // TRIES=100 tells how hard each level is
    int tries = wish ? std::atoi(wish) : 25;
    for (int id = 1; std::filesystem::exists("content/" + LevelsDataManager::GetLevelPath(std::to_string(id)) + ".xml"); ++id) {
        std::string path = "content/" + LevelsDataManager::GetLevelPath(std::to_string(id)) + ".xml";
        SCOPED_TRACE(path);
        GameFieldSaveData level = ReadLevel(ReadFile(path), path);
        int wins = 0;
        for (int seed = 1; seed <= tries && (wish || wins == 0); ++seed)
            wins += Wins(level, LevelsDataManager::GetMovesAmount(std::to_string(id), moves), seed);
        EXPECT_GT(wins, 0);
        if (wish) std::cout << path << ": " << wins * 100 / tries << "%\n";
    }
}

TEST(Levels, LieWhereTheirIdsSay) {
    EXPECT_EQ(LevelsDataManager::GetLevelPath("1"), "Levels/Main/Lvl_0001");
    EXPECT_EQ(LevelsDataManager::GetLevelPath("12345"), "Levels/Main/Lvl_12345");
    EXPECT_EQ(LevelsDataManager::GetLevelPath("Chest_3"), "Levels/Chest/Chest_3");
    MovesData moves{{{"12", 30}, {"12", 25}}};
    EXPECT_EQ(LevelsDataManager::GetMovesAmount("12", moves), 30);
    EXPECT_EQ(LevelsDataManager::GetMovesAmount("012", moves), 50);

    std::string reason;
    engine::World world(engine::Headless);
    LevelsDataManager::GetLevelData("Chest/../../secret", {}, [&](const std::string& text) { reason = text; });
    EXPECT_THAT(reason, HasSubstr("no level"));
}

} // namespace
