/*
 * Writes small templates and scenes to a folder, loads them through Content, Templates and Scenes,
 * and checks the objects that result. Two components made for the test, Lamp and Switch, carry
 * fields, references and an action, so that reading, linking, copying and calling can be seen on
 * them. Loads and downloads move on with the world's time, so the tests step or run the world
 * before they look.
 */
#include <fstream>
#include <gmock/gmock.h>

#include "engine/fields/DataError.h"
#include "engine/platform/LogCapture.h"
#include "engine/scenes/Action.h"
#include "engine/scenes/Cloner.h"
#include "engine/scenes/Content.h"
#include "engine/scenes/SceneFile.h"
#include "engine/scenes/Scenes.h"
#include "engine/scenes/Templates.h"

namespace {

using namespace engine;
using namespace std::chrono_literals;
using testing::HasSubstr;

// Fields lists what a scene file may set as attributes, Operations what an Action may call by
// name. A member listed in neither can't be reached from XML.
struct Lamp : Component {
    float light = 1;
    std::vector<Color> colors;
    template <class V> static void Fields(V& v) {
        v("light", &Lamp::light);
        v("colors", &Lamp::colors);
    }
    template <class V> static void Operations(V& v) {
        v("Off", &Lamp::Off);
        v("Dim", &Lamp::Dim);
    }
    void Off() { light = 0; }
    void Dim(float to) { light = to; }
};

struct Switch : Component {
    Ref<Lamp> lamp;
    std::vector<Ref<Object>> others;
    Action onClick;
    // Stays 0 until Awake has run, then tells whether the lamp was already linked at that moment:
    // 1 for yes, -1 for no.
    int woken = 0;
    template <class V> static void Fields(V& v) {
        v("lamp", &Switch::lamp);
        v("others", &Switch::others);
        v("onClick", &Switch::onClick);
    }
    void Awake() { woken = lamp ? 1 : -1; }
};

// Makes both types known to the reader by name. Without it <Lamp> would be refused like <Lantern>
// in the error cases.
const Register<Lamp, Switch> known;

struct SceneFileTest : testing::Test {
    World world{Headless, 1};
    std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "scenes_test";

    void Write(const std::string& file, const std::string& text) {
        std::filesystem::create_directories((folder / file).parent_path());
        std::ofstream(folder / file) << text;
    }
    void SetUp() override {
        // The Switch refers to objects of its own template by name, and one of them, #Room, is the
        // template's root, which gets another name wherever it is used.
        Write("templates/Room.xml", R"xml(<Template>
  <Object name="Room" size="100 100">
    <Object name="Ceiling" anchor="top" position="0 -10"><Lamp light="0.5" colors="#FF0000, #00FF0080"/></Object>
    <Object name="Wall"><Switch lamp="#Ceiling" others="#Wall, #Room" onClick="Lamp.Dim(0.25)"/></Object>
  </Object>
</Template>)xml");
        // Cellar changes one field of the Ceiling it gets from the template and adds an object of
        // its own; Kitchen takes the template as it is, apart from name and position.
        Write("scenes/House.xml", R"xml(<Scene>
  <Use template="Room" name="Kitchen" position="5 5"/>
  <Use template="Room" name="Cellar">
    <Object name="Ceiling"><Lamp light="0.1"/></Object>
    <Object name="Stairs" active="false"/>
  </Use>
</Scene>)xml");
        world.Get<Content>().AddFolder(folder);
    }
    void TearDown() override { std::filesystem::remove_all(folder); }
};

TEST_F(SceneFileTest, CopiesOfTemplatesPointIntoThemselves) {
    ASSERT_TRUE(world.Get<Scenes>().Load("House"));
    world.Step(0.01f);
    Object& kitchen = *world.FindByName("Kitchen");
    Object& cellar = *world.FindByName("Cellar");
    EXPECT_EQ(kitchen.AnchoredPosition(), (Vec2{5, 5}));
    auto& kitchenSwitch = *kitchen.Find("Wall")->Get<Switch>();
    auto& cellarSwitch = *cellar.Find("Wall")->Get<Switch>();
    EXPECT_EQ(kitchenSwitch.woken, 1);
    EXPECT_EQ(&kitchenSwitch.lamp->Owner(), kitchen.Find("Ceiling"));
    EXPECT_EQ(&cellarSwitch.lamp->Owner(), cellar.Find("Ceiling"));
    // others[1] was written as #Room. It still leads to the root, though that is called Cellar
    // here.
    EXPECT_EQ(cellarSwitch.others[1], &cellar);
    // The light comes from the scene, the two colours from the template: an override replaces the
    // fields it names and keeps the rest.
    EXPECT_EQ(cellarSwitch.lamp->light, 0.1f);
    EXPECT_EQ(cellarSwitch.lamp->colors.size(), 2u);
    EXPECT_FALSE(cellar.Find("Stairs")->IsActive());
    // Room is 100 high around its middle, so its top edge is at 50, and 10 below that is 40.
    // Kitchen's own position doesn't count in a local one.
    EXPECT_EQ(kitchen.Find("Ceiling")->LocalPosition(), (Vec2{0, 40}));

    kitchenSwitch.onClick(kitchenSwitch.Owner()); // upwards first, then anywhere
    EXPECT_EQ(kitchenSwitch.lamp->light, 0.25f);

    Object& copy = Cloner::Copy(cellar, nullptr);
    EXPECT_EQ(copy.name, "Cellar(Clone)");
    // References inside the copied tree lead to the copy's objects, not back into Cellar.
    EXPECT_EQ(&copy.Find("Wall")->Get<Switch>()->lamp->Owner(), copy.Find("Ceiling"));
}

TEST_F(SceneFileTest, ErrorsNameThePlaceAndLeaveTheWorldAlone) {
    // Each body stands on the second line of its file, after the line break that follows <Object
    // name='A'>, so every message has to begin with s.xml:2.
    struct {
        const char* body;
        const char* message;
    } cases[] = {
        {"<Lantern/>", "there is no component \"Lantern\""},
        {"<Lamp size='1'/>", "Lamp has no field \"size\""},
        {"<Lamp light='bright'/>", "light can't be \"bright\""},
        {"<Switch lamp='#Moon'/>", "there is no object \"Moon\""},
        {"<Switch lamp='#A'/>", "\"A\" has no such component"},
        {"<Switch onClick='Lamp.On'/>", "onClick can't be \"Lamp.On\""},
        {"<Object colour='1'/>", "Object has no field \"colour\""},
        {"<Object anchor='upper'/>", "anchor can't be \"upper\""},
        {"<Lamp enabled='maybe'/>", "enabled can't be \"maybe\""},
        {"<Use template='Attic'/>", "there is no template \"Attic\""},
    };
    Object& scene = world.Create("scene");
    for (const auto& [body, message] : cases) {
        // Clears what an earlier case may have left, so that its objects can't be found by name in
        // this one.
        scene.DestroyChildrenNow();
        try {
            SceneFile::Read("<Scene><Object name='A'>\n" + std::string(body) + "</Object></Scene>", "s.xml", scene);
            // Reached only if the faulty body was accepted.
            ADD_FAILURE() << body;
        } catch (const DataError& error) {
            EXPECT_THAT(error.what(), HasSubstr("s.xml:2: " + std::string(message)));
        }
    }
    // A template that uses itself would unfold without end, so looking it up has to throw.
    Write("templates/Mirror.xml", "<Template><Object><Use template='Mirror'/></Object></Template>");
    world.Get<Content>().AddFolder(folder);
    EXPECT_THROW(world.Get<Templates>().Find("Mirror"), DataError);
    EXPECT_FALSE(world.Get<Scenes>().Load("Nowhere"));
    world.Step(0.01f);
    // A failed Load must not take the present scene away, not even at the next step.
    EXPECT_TRUE(scene.IsAlive());
}

TEST_F(SceneFileTest, ContentCanTakeItsTimeAndFail) {
    auto& content = world.Get<Content>();
    // With no journey set, a file in the folder is there at once.
    EXPECT_TRUE(content.Fetch("templates/Room").IsDone());
    EXPECT_TRUE(content.Fetch("templates/../Room").HasFailed());
    // The journey takes 2 s of world time: after 1 s it is half way, after 2.1 s it is over and
    // has failed.
    content.SetJourney("templates/Room", {.seconds = 2, .size = 1000, .fails = true});
    Download download = content.Fetch("templates/Room");
    world.Run(1s);
    EXPECT_FALSE(download.IsDone());
    EXPECT_NEAR(download.Progress(), 0.5f, 0.01f);
    world.Run(1100ms);
    EXPECT_TRUE(download.HasFailed());
}

TEST_F(SceneFileTest, ScenesComeFromFarAwayAndTheLastWishCounts) {
    Write("scenes/Garden.xml", "<Scene><Object name='Tree'/></Scene>");
    auto& content = world.Get<Content>();
    // Garden was written after SetUp had added the folder, so the folder is added again before it
    // is fetched.
    content.AddFolder(folder);
    content.SetJourney("scenes/Garden", {.seconds = 1});
    content.SetJourney("scenes/Lost", {.seconds = 1, .fails = true});
    auto& scenes = world.Get<Scenes>();
    LogCapture log;
    auto garden = scenes.Fetch("Garden"), again = scenes.Fetch("Garden"), lost = scenes.Fetch("Lost");
    world.Run(500ms);
    EXPECT_NEAR(garden->Progress(), 0.5f, 0.03f);
    EXPECT_FALSE(garden->IsDone());
    world.Run(600ms);
    EXPECT_EQ(garden->Scene(), world.FindScene("Garden"));
    // Two requests for one scene end with the same object rather than two copies.
    EXPECT_EQ(again->Scene(), garden->Scene());
    EXPECT_TRUE(lost->IsDone());
    // A failed fetch is done as well, so whoever waits for IsDone must still check Scene for null.
    EXPECT_FALSE(lost->Scene());
    EXPECT_TRUE(log.Has("Lost"));
    EXPECT_TRUE(scenes.Fetch("Garden")->IsDone());

    // Both loads fall before the same step. The later one replaces the earlier, so House never
    // stays beside Garden.
    scenes.Load("House");
    scenes.Load("Garden");
    world.Get<Templates>().Forget(); // what was read goes with it
    world.Step(0.01f);
    ASSERT_EQ(world.FindScenes().size(), 1u);
    EXPECT_EQ(world.FindScenes()[0]->name, "Garden");
    EXPECT_TRUE(world.FindByName("Tree"));
}

TEST_F(SceneFileTest, ActionsThatFindNobodySaySo) {
    Action action;
    // Parsing doesn't know which type Dim takes, so "much" is accepted here and complained about
    // only when a Lamp is there to receive it.
    ASSERT_TRUE(FromText("Lamp.Dim(much)", action));
    Object& hand = world.Create("Hand");
    LogCapture log;
    action(hand);
    EXPECT_TRUE(log.Has("Hand can't do Lamp.Dim: there is no Lamp"));
    hand.Add<Lamp>();
    action(hand);
    EXPECT_TRUE(log.Has("Hand can't do Lamp.Dim with \"much\""));
}

} // namespace
