#include <gtest/gtest.h>

#include <set>

#include "engine/Platform.h"
#include "engine/fields/DataError.h"
#include "engine/graphics/SpriteCatalogue.h"
#include "engine/platform/LogCapture.h"
#include "engine/scenes/Content.h"
#include "engine/scenes/SceneFile.h"
#include "engine/scenes/Templates.h"
#include "foundation/buttons/ButtonClickSound.h"
#include "foundation/buttons/ButtonPressScale.h"

namespace {

using namespace engine;

// Puts every scene and template on the world's shelf. Returns how many there are.
int ReadAll(World& world) {
    auto& content = world.Get<Content>();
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
    return files;
}

// Every scene and template can be read, and every picture they name was painted.
TEST(Content, AllScenesAndTemplatesCanBeRead) {
    World world(Headless, 1);
    Sprites().Open(world.Get<Platform>().folders.shipped / "atlas/atlas.json", std::make_shared<PackedSheet>());
    LogCapture log;
    EXPECT_GT(ReadAll(world), 4);
    for (const auto& line : log.Lines()) ADD_FAILURE() << line.message;
    Sprites().Reset();
}

std::string PathOf(const Object& object) {
    return (object.Parent() ? PathOf(*object.Parent()) : "") + "/" + object.name;
}

// Whatever the player presses gives way under the finger and sounds.
TEST(Content, EveryButtonGivesWayAndSounds) {
    constexpr std::string_view excused[] = {
        // Tools.
        "/editor/", "/scenes/EditorScene/", "/engine/", "/tools/", "/DeveloperToolsScreen/",
        // The darkness behind a window.
        "/Shade", "/Around",
        // Sound by what the press does.
        "/WorldMapItem/Window", "/StealingCross", "/OtherPlayerScreen/Cross",
    };
    World world(Headless, 1);
    ReadAll(world);
    std::set<Object*> buttons;
    for (Button* button : world.TemplateShelf().GetAllBelow<Button>(true)) buttons.insert(&button->Owner());
    for (auto* action : world.TemplateShelf().GetAllBelow<game::ButtonComponent>(true)) buttons.insert(&action->Owner());
    EXPECT_GT(buttons.size(), 100u);
    for (const Object* object : buttons) {
        std::string path = PathOf(*object);
        if (std::ranges::any_of(excused, [&](auto part) { return path.find(part) != path.npos; })) continue;
        auto* button = object->Get<Button>();
        EXPECT_TRUE(!button || button->squeeze < 1 || object->Get<game::ButtonPressScale>()) << path << " stays stiff";
        EXPECT_TRUE(object->Get<game::ButtonClickSound>()) << path << " is silent";
    }
}

} // namespace
