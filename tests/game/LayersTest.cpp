/*
 * Walks through the sources under "src", picks the quoted includes out of their text and compares
 * the places of both rooms in the list. The path is relative, so the test has to run in the folder
 * that holds "src".
 */
#include <algorithm>
#include <filesystem>
#include <gtest/gtest.h>
#include <regex>

#include "engine/storage/Files.h"

namespace {

namespace fs = std::filesystem;

// The rooms of the program from the ground up. Each may use those before it, never one after it.
const std::vector<std::string> rooms = {"engine", "foundation", "playerdata", "server",   "board", "items",
                                        "level",  "meta",       "events",     "commerce", "tools"};

// A room missing from the list gets 11, one above "tools" at 10, so no listed room may include it.
long Floor(const std::string& room) { return std::ranges::find(rooms, room) - rooms.begin(); }

TEST(Layers, NoRoomUsesOneAboveIt) {
    const std::regex include("#include \"([a-z]+)/([^\"]+)\"");
    int files = 0;
    for (const auto& entry : fs::recursive_directory_iterator("src")) {
        // Files directly in "src" belong to no room and may include anything.
        if (!entry.is_regular_file() || entry.path().parent_path() == "src") continue;
        std::string path = fs::relative(entry.path(), "src").generic_string();
        std::string room = path.substr(0, path.find('/'));
        // Two libraries know nothing of the engine around them.
        bool fields = path.starts_with("engine/fields/");
        bool rules = path.starts_with("playerdata/apicore/");
        std::string text = engine::ReadTextFile(entry.path()).value_or("");
        ++files;
        for (std::sregex_iterator found(text.begin(), text.end(), include), end; found != end; ++found) {
            std::string used = (*found)[1].str() + "/" + (*found)[2].str();
            EXPECT_LE(Floor((*found)[1]), Floor(room)) << path << " uses " << used;
            if (fields || rules) {
                EXPECT_TRUE(used.starts_with("engine/fields/") || (rules && used.starts_with("playerdata/apicore/")))
                    << path << " uses " << used;
            }
        }
    }
    // Without this, a walk that finds hardly any files would pass.
    EXPECT_GT(files, 100);
}

} // namespace
