/*
 * Checks what the bake step makes of its sources: pictures packed into atlas pages, rows expanded
 * from JSON, and scores read from text. The first two tests write to a folder under the test's
 * temporary directory and remove it at the end; the score test works in memory.
 */
#include <fstream>
#include <gtest/gtest.h>
#include <random>

#include "Rows.h"
#include "pictures/Atlas.h"
#include "pictures/PictureRow.h"
#include "sounds/Score.h"

namespace bake {

TEST(Atlas, KeepsPicturesApartOnAllPages) {
    std::minstd_rand random(7);
    Atlas atlas;
    for (int i = 0; i < 400; i++) {
        engine::Picture picture(int(random() % 300) + 1, int(random() % 300) + 1);
        atlas.Add({std::to_string(i), {}, picture, false});
    }
    auto folder = std::filesystem::path(testing::TempDir()) / "atlas_test";
    atlas.Pack();
    atlas.Write(folder);
    auto file = engine::ReadJson<AtlasFile>(ReadFile(folder / "atlas/atlas.json"), "atlas.json");
    // 400 pictures of about 150 by 150 pixels come to some 9 million pixels, while a page of 2048
    // by 2048 holds 4.2 million.
    EXPECT_GT(file.pages.size(), 1u);

    std::vector<std::vector<bool>> taken(file.pages.size(), std::vector<bool>(256 * 256));
    for (const auto& [name, sprite] : file.sprites) {
        ASSERT_EQ(sprite.x % 8, 0);
        ASSERT_EQ(sprite.y % 8, 0);
        // With 8 free pixels all around, in squares of 8.
        for (int y = sprite.y / 8 - 1; y * 8 < sprite.y + sprite.height + 8; y++) {
            // A picture at x = 8 that is 10 wide claims squares 0 to 3. Margins are marked as
            // taken too, so neighbors must be at least 16 pixels apart.
            for (int x = sprite.x / 8 - 1; x * 8 < sprite.x + sprite.width + 8; x++) {
                ASSERT_TRUE(x >= 0 && y >= 0 && x < 256 && y < 256) << name << " leaves its page";
                ASSERT_FALSE(taken[size_t(sprite.page)][size_t(y * 256 + x)]) << name << " lies on another picture";
                taken[size_t(sprite.page)][size_t(y * 256 + x)] = true;
            }
        }
    }
    std::filesystem::remove_all(folder);
}

TEST(Rows, StandForTheirVariantsAndRefuseUnknownOptions) {
    auto folder = std::filesystem::path(testing::TempDir()) / "rows_test";
    WriteFile(folder / "a.json",
              R"({"defaults": {"size": 20}, "sets": {"two": {"red": {"turn": 5}, "blue": {"size": 9}}},
        "rows": [{"name": "plain"}, {"name": "chip_{}", "turn": 1, "variants": "two"}]})");
    // A variant overrides its row, and the row overrides the defaults: red takes turn 5 from
    // itself and size 20 from the defaults, blue takes turn 1 from the row.
    auto rows = ReadRows<PictureRow>(folder);
    ASSERT_EQ(rows.size(), 3u);
    EXPECT_EQ(rows[1].name, "chip_red");
    EXPECT_EQ(rows[1].turn, 5);
    EXPECT_EQ(rows[1].size, 20);
    EXPECT_EQ(rows[2].turn, 1);
    EXPECT_EQ(rows[2].size, 9);

    // "siez" is no option of a row, so reading must fail instead of quietly using the default
    // size.
    WriteFile(folder / "a.json", R"({"rows": [{"name": "plain", "siez": 5}]})");
    EXPECT_THROW(ReadRows<PictureRow>(folder), engine::DataError);
    std::filesystem::remove_all(folder);
}

TEST(Score, ReadsNotesChordsRestsAndPatterns) {
    // Length and strength carry over until changed: the rest lasts 0.5 like the note before it,
    // and kick lasts 1 like the end of the pattern. The bar line takes no time, and up+12 raises
    // E4 from 64 to 76.
    Score score = ReadScore("C4*0.5!70 - | F#4+Bb3*2 (up+12) kick", {{"up", "E4*1 G4"}});
    struct {
        float start, length;
        int key, strength;
    } expected[] = {{0, 0.5f, 60, 70}, {1, 2, 66, 70}, {1, 2, 58, 70}, {3, 1, 76, 70}, {4, 1, 79, 70}, {5, 1, 36, 70}};
    ASSERT_EQ(score.notes.size(), std::size(expected));
    for (size_t i = 0; i < score.notes.size(); i++) {
        EXPECT_EQ(score.notes[i].start, expected[i].start);
        EXPECT_EQ(score.notes[i].length, expected[i].length);
        EXPECT_EQ(score.notes[i].key, expected[i].key);
        EXPECT_EQ(score.notes[i].strength, expected[i].strength);
    }
    EXPECT_EQ(score.length, 6);
    // The last one is a pattern that contains itself and has to be refused, not followed forever.
    for (const char* wrong : {"H4", "C", "C4*x", "(none)", "(loop)"}) {
        EXPECT_THROW(ReadScore(wrong, {{"loop", "(loop)"}}), std::runtime_error) << wrong;
    }
}

} // namespace bake
