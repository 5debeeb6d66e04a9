/*
 * Checks how level ids become paths and move counts, and that an id which names no level is
 * refused.
 */
#include <gmock/gmock.h>

#include "board/level/LevelsDataManager.h"
#include "engine/World.h"

namespace {

using namespace game;
using testing::HasSubstr;

TEST(Levels, LieWhereTheirIdsSay) {
    EXPECT_EQ(LevelsDataManager::GetLevelPath("1"), "Levels/Main/Lvl_0001");
    EXPECT_EQ(LevelsDataManager::GetLevelPath("12345"), "Levels/Main/Lvl_12345");
    EXPECT_EQ(LevelsDataManager::GetLevelPath("Chest_3"), "Levels/Chest/Chest_3");
    // Of two entries for 12 the first counts. Ids compare as text, so 012 finds none and gets 50.
    MovesData moves{{{"12", 30}, {"12", 25}}};
    EXPECT_EQ(LevelsDataManager::GetMovesAmount("12", moves), 30);
    EXPECT_EQ(LevelsDataManager::GetMovesAmount("012", moves), 50);

    std::string reason;
    engine::World world(engine::Headless);
    LevelsDataManager::GetLevelData("Chest/../../secret", {}, [&](const std::string& text) { reason = text; });
    EXPECT_THAT(reason, HasSubstr("no level"));
}

} // namespace
