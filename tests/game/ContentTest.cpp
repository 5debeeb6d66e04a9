#include <gtest/gtest.h>

#include "engine/Platform.h"
#include "engine/fields/DataError.h"
#include "engine/graphics/SpriteCatalogue.h"
#include "engine/platform/LogCapture.h"
#include "engine/scenes/Content.h"
#include "engine/scenes/SceneFile.h"
#include "engine/scenes/Templates.h"

namespace {

using namespace engine;

// Every scene and template can be read, and every picture they name was painted.
TEST(Content, AllScenesAndTemplatesCanBeRead) {
    World world(Headless, 1);
    auto& content = world.Get<Content>();
    Sprites().Open(world.Get<Platform>().folders.shipped / "atlas/atlas.json", std::make_shared<PackedSheet>());
    LogCapture log;
    int files = 0;
    for (const std::string& address : content.List("templates/")) {
        ++files;
        try {
            world.Get<Templates>().Find(address.substr(sizeof "templates"));
        } catch (const DataError& error) {
            ADD_FAILURE() << error.what();
        }
    }
    for (const std::string& address : content.List("scenes/")) {
        ++files;
        try {
            SceneFile::Read(content.ReadText(address), address, world.TemplateShelf().AddChild(address));
        } catch (const DataError& error) {
            ADD_FAILURE() << error.what();
        }
    }
    EXPECT_GT(files, 4);
    for (const auto& line : log.Lines()) ADD_FAILURE() << line.message;
    Sprites().Reset();
}

} // namespace
