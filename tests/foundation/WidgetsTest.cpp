#include <gtest/gtest.h>

#include "engine/graphics/Display.h"
#include "engine/scenes/SceneFile.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "foundation/buttons/ButtonPressScale.h"
#include "foundation/buttons/TabManager.h"
#include "foundation/effects/RandomObjectsCreator.h"
#include "foundation/effects/SortingUtil.h"
#include "foundation/widgets/Labels.h"
#include "foundation/widgets/MouseDownHandler.h"
#include "foundation/widgets/RoundProgressBar.h"

namespace {

using namespace game;

struct WidgetsTest : testing::Test {
    engine::World world{engine::Headless, 1};

    void Read(const std::string& body) {
        engine::Object& screen = world.Create("Screen");
        screen.SetActive(false);
        engine::SceneFile::Read("<Scene>" + body + "</Scene>", "test", screen);
        screen.SetActive(true);
        Wait(0.02f);
    }
    void Wait(float seconds) { world.Run(std::chrono::duration<double>(seconds)); }
    engine::Object& Find(std::string_view name) { return *world.ActiveScene().FindBelow(name); }
};

TEST_F(WidgetsTest, OneTabIsSeenAndTheThirdHasItsOwnBackground) {
    Read(R"(<Object name="Tabs"> <TabManager tabs="#A, #B, #C" mainBg="#Main" newsBg="#News"/>
              <Object name="A"/> <Object name="B"/> <Object name="C"/> <Object name="Main"/> <Object name="News"/>
              <Object name="ToC"> <TabButton index="2" selectedSprite="#On" unselectedSprite="#Off"/>
                <Object name="On"/> <Object name="Off"/> </Object> </Object>)");
    auto seen = [&] {
        std::string all;
        for (const char* name : {"A", "B", "C", "Main", "News"}) all += Find(name).IsActive() ? std::string(name) : "";
        return all;
    };
    Find("ToC").Get<TabButton>()->OnClick();
    EXPECT_EQ(seen(), "CNews");
    Find("Tabs").Get<TabManager>()->ShowTab(0);
    EXPECT_EQ(seen(), "AMain");
}

TEST_F(WidgetsTest, ACanvasFitsTheNarrowSideOfTheWindow) {
    Read(R"(<Object name="C"> <Canvas/> <CanvasScaleController/> </Object>)");
    auto& canvas = *Find("C").Get<engine::Canvas>();
    EXPECT_EQ(canvas.match, 0); // 16:9 counts as narrow
    world.Get<engine::Display>().SetSize({1560, 720});
    Wait(0.05f);
    EXPECT_EQ(canvas.match, 1);
}

TEST_F(WidgetsTest, ASquarerWindowStillShowsAllOfAPopup) {
    Read(R"(<Object name="C" size="10 10"> <Canvas referenceSize="760 720"/>
              <CanvasScaleController horizontalMaxAspect="1" wideSize="1240 720" narrowSize="760 1280"/> </Object>)");
    for (auto [window, seen] : {std::pair{engine::Vec2{1024, 768}, engine::Vec2{1240, 930}},
                                {{1440, 720}, {1440, 720}},
                                {{760, 1400}, {760, 1400}},
                                {{768, 1024}, {960, 1280}}}) {
        world.Get<engine::Display>().SetSize(window);
        Wait(0.05f);
        EXPECT_NEAR(Find("C").Size().x, seen.x, 0.1f);
        EXPECT_NEAR(Find("C").Size().y, seen.y, 0.1f);
    }
}

TEST_F(WidgetsTest, AnElementHasAPlaceForEachShapeOfTheWindow) {
    Read(R"(<Object name="S" size="1280 720">
              <Object name="A" position="100 0" size="10 10"> <PortraitPlace place="#Tall"/> </Object>
              <Object name="Tall" position="0 50" size="20 20"/>
            </Object>)");
    auto& element = Find("A");
    world.Get<engine::Display>().SetSize({720, 1280});
    Wait(0.05f);
    EXPECT_EQ(element.GetAnchors().position, (engine::Vec2{0, 50}));
    world.Get<engine::Display>().SetSize({1280, 720});
    Wait(0.05f);
    EXPECT_EQ(element.GetAnchors().position, (engine::Vec2{100, 0}));
}

TEST_F(WidgetsTest, AButtonGivesWayAndComesBackExactly) {
    Read(R"(<Object name="B" scale="2"> <ButtonPressScale/> </Object>)");
    auto& button = Find("B");
    auto& press = *button.Get<ButtonPressScale>();
    press.OnPointerDown({});
    Wait(0.1f);
    EXPECT_LT(button.LocalScale().x, 1.95f);
    press.OnPointerUp({});
    Wait(0.3f);
    EXPECT_EQ(button.LocalScale().x, 2);
    press.OnPointerDown({});
    Wait(0.1f);
    button.SetActive(false);
    EXPECT_EQ(button.LocalScale().x, 2);
}

TEST_F(WidgetsTest, ADoubleTapDoesNotCloseWhatItOpened) {
    Read(R"(<Object name="Shade"> <MouseDownHandler/> </Object>)");
    auto& shade = *Find("Shade").Get<MouseDownHandler>();
    int closed = 0;
    shade.onMouseDown.Connect(shade, [&] { ++closed; });
    Wait(0.1f);
    shade.OnPointerDown({});
    EXPECT_EQ(closed, 0);
    Wait(0.5f);
    shade.OnPointerDown({});
    EXPECT_EQ(closed, 1);
}

TEST_F(WidgetsTest, NothingToShowIsNotShownForEver) {
    Read(R"(<Object name="R"> <RandomFireworks loop="true" delay="0"/> </Object>)");
    Find("R").Get<RandomObjectsCreator>()->Show();
    Wait(0.1f);
    EXPECT_EQ(Find("R").ChildCount(), 0u);
}

TEST_F(WidgetsTest, LabelsAndBarsFollowTheirValues) {
    Read(R"(<Object name="T"> <Text text="1234567" size="40"/> <FontSizeChanger text="#T"/> </Object>
            <Object name="P" size="10 10"> <Image/> <RoundProgressBar/> <Object name="ProgressEndContainer"/> </Object>)");
    auto& text = *Find("T").Get<engine::Text>();
    EXPECT_EQ(text.size, 60);
    text.text = "12345678";
    Wait(0.05f);
    EXPECT_EQ(text.size, 50);
    Find("P").Get<RoundProgressBar>()->SetProgress(1.5f);
    EXPECT_FLOAT_EQ(Find("P").Get<engine::Image>()->fillAmount, 0.842f);
    EXPECT_FLOAT_EQ(Find("ProgressEndContainer").LocalRotation(), -122);

    auto& building = world.Create("house");
    EXPECT_EQ(SortingUtil::GetStartOrder(building), -1000);
    building.SetPosition({0, -100});
    EXPECT_EQ(SortingUtil::GetStartOrder(building), 0);
}

} // namespace
