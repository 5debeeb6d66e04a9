/*
 * Drives the developers' tools through their buttons and fields. The first fixture opens the panel
 * over a running map, clicks buttons by name and reads which windows are open. The second builds
 * just the parameters panel and types into its fields, then compares the parameters in memory with
 * those loaded again from storage. Both let the world run after a click, since the windows and
 * rows are looked up in the scene.
 */
#include "engine/Platform.h"
#include "engine/platform/LogCapture.h"
#include "engine/storage/Files.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/screens/Screens.h"
#include "meta/MapGame.h"
#include "playerdata/apicore/TimeUtil.h"
#include "tools/cheats/Console.h"
#include "tools/panels/ConfigControls.h"
#include "tools/panels/EventWindows.h"
#include "tools/panels/GamePrametersUI.h"
#include "tools/panels/ParameterEditors.h"

namespace {

using namespace game;
using testing::ElementsAre;

// The developers' panel over the real map.
struct Panel : MapGame {
    // Set before the map opens; a test that wants a player's build overrides it before OpenPanel.
    Panel() { BuildConfiguration::Instance().buildMode = BuildMode::DEVELOPER; }
    void OpenPanel() {
        Open(24, 24);
        Run(0.5f);
        // The popup is asked for only when the map can be played, with ten seconds as the limit.
        RunUntil(CanPlay, 10);
        Screens::Instance().ShowPopup(ScreenType::DeveloperToolsScreen);
        Run(0.5f);
    }
    DeveloperTools& Tools() { return TheOnly<DeveloperTools>(); }
    void Click(const std::string& name) {
        engine::Object* object = world.FindByName(name);
        ASSERT_TRUE(object) << name;
        object->GetBelow<engine::Button>()->Click();
        // A few frames pass so that the next look or click meets the scene after this one.
        Run(0.05f);
    }
    // Names come in the order of the enum, not in the order of opening, so the expected strings
    // are stable.
    std::string OpenWindows() {
        std::string all;
        for (WindowName name : engine::EnumValues<WindowName>())
            if (Tools().IsWindowActive(name)) all += std::string(engine::EnumName(name)) + " ";
        return all;
    }
};

TEST_F(Panel, OneWindowIsOpenAndAnEventStandsBesideTheList) {
    OpenPanel();
    EXPECT_EQ(OpenWindows(), "Default ");
    Click("TimeCorrectionButton");
    EXPECT_EQ(OpenWindows(), "Default TimeCorrection ");
    Click("EventsButton");
    Click("PirateRace");
    EXPECT_EQ(OpenWindows(), "Default Events EventSettings ");
    // Another event takes over the open settings; a second click on the same event closes them,
    // and closing the list closes them too.
    Click("AirMail");
    EXPECT_EQ(OpenWindows(), "Default Events EventSettings ");
    Click("AirMail");
    EXPECT_EQ(OpenWindows(), "Default Events ");
    Click("EventsButton");
    EXPECT_EQ(OpenWindows(), "Default ");
}

TEST_F(Panel, PlayersHaveNone) {
    BuildConfiguration::Instance().buildMode = BuildMode::RELEASE;
    engine::LogCapture log;
    OpenPanel();
    EXPECT_FALSE(DeveloperTools::WereOpened(world));
    EXPECT_FALSE(world.Find<CheatWindow>());
}

TEST_F(Panel, AnEventEndsFiveSecondsBeforeTheNewTime) {
    UserEventData race{.id = "PirateRace", .state = EventState::Active};
    OpenPanel();
    // Times of events are in milliseconds, so this is two hours from now.
    race.endTime = TimeUtil::TimeNow(player) + 7'200'000;
    player.SetUserEvent(race);
    Click("EventsButton");
    Click("PirateRace");
    Click("End");
    // The clock is moved in seconds: 7200 to the end of the event and 5 beyond it. The tolerance
    // covers the time that passes while the buttons are clicked.
    EXPECT_NEAR(player.settings->timeLapse, 7205, 1);
    // Not even Default is left, so ending an event closes the panel itself.
    EXPECT_EQ(OpenWindows(), "");
}

// The parameters panel alone.
struct Tuning : testing::Test {
    engine::World world{engine::Headless, 1};
    GamePrametersUI* panel = nullptr;

    Tuning() {
        world.Get<engine::Content>().AddFolder("content");
        // Both names now lead to one folder, so what is written through one is found through the
        // other.
        world.Get<engine::Platform>().folders.shipped = world.Get<engine::Platform>().folders.persistent;
        panel = world.Get<engine::Templates>().Make("tools/Tuning")->Get<GamePrametersUI>();
        panel->Show();
        // A step of no length lets the world take up the new objects without moving its clock.
        world.Step(0);
    }
    void Choose(size_t tab) {
        world.FindByName("Tabs")->Child(tab).Get<engine::Button>()->Click();
        world.Step(0);
    }
    // SetText alone already drives the sound filter; ended is called as well because a value is
    // entered when typing is finished.
    static void Enter(engine::TextField& field, const std::string& text) {
        field.SetText(text);
        field.ended(text);
    }
    engine::TextField& FirstField() { return *world.FindByName("Values")->GetBelow<engine::TextField>(); }
};

TEST_F(Tuning, TheTableMakesTheTabsAndAnEditorForEachField) {
    auto& tabs = *world.FindByName("Tabs");
    ASSERT_EQ(tabs.ChildCount(), 15);
    size_t fields = 0;
    for (size_t i = 0; i < 15; ++i) {
        Choose(i);
        fields += world.FindByName("Values")->ChildCount();
    }
    // The sum over the tabs must match the table, so a field that no tab shows would be noticed.
    EXPECT_EQ(fields, GameParameters::Table().Fields().size());
}

TEST_F(Tuning, AChangeCountsAtOnceAndIsSaved) {
    Enter(FirstField(), "0.5");
    EXPECT_EQ(GameParameters::Instance().timeScale, 0.5f);
    EXPECT_EQ(GameParameters::Load().timeScale, 0.5f);
    // A word is no number: the field falls back to 0, but the parameter keeps its last good value.
    Enter(FirstField(), "fast");
    EXPECT_EQ(FirstField().Text(), "0");
    EXPECT_EQ(GameParameters::Instance().timeScale, 0.5f);
    panel->Reset();
    // Loaded again rather than read from memory, to show that the reset was saved too.
    EXPECT_EQ(GameParameters::Load().timeScale, 1);
}

TEST_F(Tuning, ARowOfNumbersGrowsAndShrinks) {
    Choose(1);
    auto& row = *world.Find<FloatArrayParameter>();
    // A comma serves as the decimal point, so this is 6.5.
    Enter(FirstField(), "6,5");
    row.AddValue();
    EXPECT_THAT(GameParameters::Instance().fallSpeed, ElementsAre(6.5f, 8, 11, 13, 15, 15));
    // Lets the scene settle after the row has grown, before one of its items is looked up and
    // removed.
    world.Step(0);
    row.Owner().GetBelow<ParameterValueItem>()->Remove();
    EXPECT_THAT(GameParameters::Instance().fallSpeed, ElementsAre(8, 11, 13, 15, 15));
}

TEST_F(Tuning, SoundsAreFoundByAPartOfTheirName) {
    GameParameters::Instance().soundsVolume = {{"click", 1}, {"clap", 0.5f}, {"bell", 1}};
    Choose(12);
    auto shown = [&] { return world.FindAll<ParameterValueItem>().size(); };
    EXPECT_EQ(shown(), 3);
    // The part \"cl\" is in click and clap but not in bell; clearing the text brings all three
    // back.
    FirstField().SetText("cl");
    EXPECT_EQ(shown(), 2);
    FirstField().SetText("");
    EXPECT_EQ(shown(), 3);
}

TEST_F(Tuning, TheLastTabComesBack) {
    Choose(3);
    panel->Show();
    auto& preferences = *world.Get<engine::Platform>().preferences;
    EXPECT_EQ(preferences.GetInt(GamePrametersUI::LastTabKey), 3);
    // There are 15 tabs numbered from 0, so 15 is one past the end and the panel must go back to
    // the first.
    preferences.SetInt(GamePrametersUI::LastTabKey, 15);
    panel->Show();
    EXPECT_EQ(preferences.GetInt(GamePrametersUI::LastTabKey), 0);
}

// The last digits are filled with zeros and thousands are set apart by commas, with the sign in
// front.
TEST(ConfigControls, NumbersHaveTwoDecimals) {
    EXPECT_EQ(TwoDecimals(0.1f), "0.10");
    EXPECT_EQ(TwoDecimals(999), "999.00");
    EXPECT_EQ(TwoDecimals(-1234.5f), "-1,234.50");
    EXPECT_EQ(TwoDecimals(1234567), "1,234,567.00");
}

} // namespace
