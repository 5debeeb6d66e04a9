#include <gtest/gtest.h>

#include "engine/Platform.h"
#include "engine/graphics/Display.h"
#include "engine/platform/FakeDevice.h"
#include "engine/platform/LogCapture.h"
#include "engine/scenes/Content.h"
#include "engine/scenes/Scenes.h"
#include "engine/scenes/Templates.h"
#include "engine/ui/pointer/PointerEvents.h"
#include "engine/ui/widgets/Slider.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/buttons/TabManager.h"
#include "foundation/dialogs/ConfirmDialogue.h"
#include "foundation/dialogs/EnterIdWindow.h"
#include "foundation/dialogs/InfoWindow.h"
#include "foundation/effects/RandomObjectsCreator.h"
#include "foundation/events/Events.h"
#include "foundation/ports/AnalyticsPort.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/registries/Registries.h"
#include "foundation/screens/Screens.h"
#include "foundation/screens/UIUtils.h"
#include "foundation/sound/SoundSheduler.h"

namespace {

using namespace game;

// The shell as the game has it, made of the real templates.
struct ShellTest : testing::Test {
    engine::World world{engine::Headless, 1};
    engine::LogCapture log;
    Screens* screens = nullptr;

    void SetUp() override {
        world.Get<engine::Content>().AddFolder("content");
        Make("shell/Managers");
        screens = Make("shell/Screens").GetBelow<Screens>();
        Wait(0.2f);
    }
    engine::Object& Make(const char* name) { return *world.Get<engine::Templates>().Make(name); }
    void Wait(float seconds) { world.Run(std::chrono::duration<double>(seconds)); }
    engine::Object& Find(std::string_view name) { return *world.FindByName(name); }
    void Click(std::string_view name) { Find(name).Get<engine::Button>()->Click(); }
    bool Sees(std::string_view name) { return world.FindByName(name); }
};

TEST_F(ShellTest, AScreenMovesToTheOthersAndComesAndGoes) {
    std::vector<std::string> seen;
    AnalyticsPort::Instance().screenShown = [&](int, std::string_view screen) { seen.emplace_back(screen); };
    ScreenBase* popup = screens->GetScreen(ScreenType::LeaderboardPopup);
    ASSERT_TRUE(popup);
    EXPECT_EQ(popup->Owner().Parent(), &screens->Owner());
    Wait(0.02f);
    EXPECT_FALSE(popup->Owner().IsActive());

    screens->ShowPopup(ScreenType::LeaderboardPopup);
    Wait(0.2f);
    EXPECT_EQ(popup->Get<engine::CanvasGroup>()->alpha, 1);
    EXPECT_EQ(seen, std::vector<std::string>{"LeaderboardPopup"});
    Click("CloseButton");
    // Opened again while it fades, it stays.
    Wait(0.1f);
    screens->ShowPopup(ScreenType::LeaderboardPopup);
    Wait(1);
    EXPECT_TRUE(popup->Owner().IsActive());
    screens->ClosePopup();
    Wait(0.3f);
    EXPECT_FALSE(popup->Owner().IsActive());
}

TEST_F(ShellTest, TheMusicSwitchAndItsSliderFollowEachOther) {
    Make("ui/SettingsPanel");
    Wait(0.1f);
    auto& slider = *Find("MusicSlider").Get<engine::Slider>();
    auto& sound = SoundSheduler::Instance();
    Click("MusicButton");
    EXPECT_FALSE(sound.MusicEnabled());
    EXPECT_EQ(slider.Value(), 0);
    EXPECT_EQ(sound.MusicVolume(), 0);
    slider.SetValue(0.3f);
    EXPECT_TRUE(sound.MusicEnabled());
    EXPECT_FLOAT_EQ(sound.MusicVolume(), 0.3f);
    slider.SetValue(0);
    EXPECT_FALSE(sound.MusicEnabled());
    Click("MusicButton");
    EXPECT_EQ(sound.MusicVolume(), 1);
    EXPECT_TRUE(sound.SoundsEnabled());

    auto& phone = static_cast<engine::FakeDevice&>(*world.Get<engine::Platform>().device);
    Click("VibrationButton");
    EXPECT_TRUE(phone.vibrations.empty());
    Click("VibrationButton");
    EXPECT_EQ(phone.vibrations, (std::vector<std::vector<int64_t>>{{0, 200}}));
}

TEST_F(ShellTest, TheMessageBoxShowsTheLastMessage) {
    auto& box = InfoWindow::Instance();
    std::string done;
    box.Show("A", "first", "Go", [&] { done += "1"; });
    EXPECT_FALSE(Sees("CloseButton"));
    box.Show("B", "second", "", [&] { done += "2"; });
    Wait(0.1f);
    EXPECT_EQ(Find("Message").Get<engine::Text>()->text, "second");
    EXPECT_EQ(Find("OkButton").GetBelow<engine::Text>()->text, "OK");
    Click("OkButton");
    EXPECT_EQ(done, "2");
    EXPECT_FALSE(box.IsShow());
    // An action may show the next message.
    box.Show("C", "third", "", [&] { box.Show("D", "fourth"); });
    Click("OkButton");
    EXPECT_TRUE(box.IsShow());
    EXPECT_TRUE(Sees("CloseButton"));
}

TEST_F(ShellTest, AQuestionTakesOneAnswer) {
    std::string answers;
    auto ask = [&](bool showCancel) {
        return ConfirmDialogueManager::Instance().ShowConfirmDialogue(
            "Sure?", "Yes", "", [&] { answers += "yes "; }, [&] { answers += "no "; }, showCancel);
    };
    engine::Ref<ConfirmDialogue> dialogue = ask(false);
    Wait(0.3f);
    EXPECT_TRUE(Sees("ConfirmText") && !Sees("ConfirmImage") && Sees("DeclineImage") && !Sees("CloseButton"));
    Click("ConfirmButton");
    Click("ConfirmButton");
    Click("DeclineButton");
    EXPECT_EQ(answers, "yes ");
    Wait(1.1f);
    EXPECT_FALSE(dialogue);
    ask(true);
    Wait(0.1f);
    Click("CloseButton");
    EXPECT_EQ(answers, "yes ");
}

// What sells something closes behind its question, and then the next popup in the queue comes.
TEST_F(ShellTest, AQuestionStaysAboveWhateverOpensNext) {
    auto* question = ConfirmDialogueManager::Instance().ShowConfirmDialogue("Buy?", {}, {}, false);
    screens->ShowPopup(ScreenType::LeaderboardPopup);
    Wait(0.5f);
    engine::Vec2 middle = world.Get<engine::Display>().Size() * 0.5f;
    engine::Object* touched = world.Get<engine::PointerEvents>().ElementAt(middle);
    ASSERT_TRUE(touched);
    EXPECT_TRUE(touched->IsBelow(question->Owner())) << touched->name;
}

TEST_F(ShellTest, TheEnteredNumberIsRemembered) {
    auto& window = *Make("ui/EnterIdWindow").Get<EnterIdWindow>();
    std::string entered;
    window.Show([&](const std::string& id) { entered = id; });
    Wait(0.1f);
    Find("Field").Get<engine::TextField>()->SetText("42");
    Click("OkButton");
    EXPECT_EQ(entered, "42");
    EXPECT_FALSE(window.Owner().IsActive());
    window.Show({});
    EXPECT_EQ(Find("Field").Get<engine::TextField>()->Text(), "42");
}

TEST_F(ShellTest, OnlyWhatATutorialPointsAtCanBePressed) {
    auto& tutorial = TutorialPort::Instance();
    screens->ShowPopup(ScreenType::LeaderboardPopup);
    Wait(0.1f);
    tutorial.isActive = [] { return true; };
    Click("CloseButton");
    EXPECT_EQ(screens->ActivePopupsCount(), 1);
    tutorial.isContinue = [](const engine::Object& object) { return object.name == "CloseButton"; };
    Click("CloseButton");
    EXPECT_EQ(screens->ActivePopupsCount(), 0);
}

TEST_F(ShellTest, TheNoticeForNarrowWindowsIsOnlyForOnePlatform) {
    EXPECT_FALSE(Sees("WrongOrientation"));
    auto& display = world.Get<engine::Display>();
    display.SetSize({720, 1280});
    bool flashed = false;
    world.In(engine::Phase::Draw).Connect(*screens, [&] { flashed |= Sees("Notice"); });
    Make("shell/WrongOrientation");
    Wait(0.1f);
    EXPECT_FALSE(flashed);
    display.SetSize({1280, 720});
    BuildConfiguration::Instance().platformMode = PlatformMode::OK;
    Make("shell/WrongOrientation");
    Wait(0.1f);
    EXPECT_FALSE(Sees("Notice"));
    display.SetSize({720, 1280});
    Wait(0.1f);
    EXPECT_TRUE(Sees("Notice"));
}

TEST_F(ShellTest, EventsFindTheirPopups) {
    EXPECT_EQ(UIUtils::GetEventPopupType("FunTime"), ScreenType::FunTimePopup);
    EXPECT_EQ(UIUtils::GetEventPopupType("GreatTreasure"), ScreenType::None);
    EXPECT_TRUE(log.Has("No popup for event GreatTreasure"));
    EXPECT_EQ(UIUtils::GetMoneyEventScreenType("GreatTreasure"), ScreenType::GreatTreasurePopup);
}

// What no other test opens can be made, and nothing in it complains while it lives.
TEST_F(ShellTest, EffectsAndDecorationsWork) {
    std::vector<std::string> names{"ui/RoundProgress", "ui/ClockIcon", "effects/Fireworks", "effects/BlastRing"};
    constexpr std::string_view folder = "templates/";
    for (const std::string& address : world.Get<engine::Content>().List("templates/decor/"))
        names.push_back(address.substr(folder.size()));
    for (const std::string& name : names) {
        engine::Object* made = world.Get<engine::Templates>().Make(name);
        ASSERT_TRUE(made) << name;
        if (auto* creator = made->Get<RandomObjectsCreator>()) creator->Show();
    }
    Wait(5);
    for (const auto& line : log.Lines()) {
        bool unbaked = line.message.starts_with("Can't find") || line.message.ends_with("not a font");
        EXPECT_TRUE(unbaked || line.level != engine::LogLevel::Error) << line.message;
    }
}

TEST(Registries, GiveTheFirstThatFits) {
    engine::World world{engine::Headless, 1};
    world.Get<engine::Content>().AddFolder("content");
    auto& object = world.Create("a");
    auto& places = object.Add<MetaBackgroundsResources>();
    auto& type = *places.Type().fields;
    size_t hint = 0;
    auto& list = *static_cast<std::vector<MetaBackgroundData>*>(type.Find("location", hint)->In(&places));
    list = {{1, 1, 20, 0}, {2, 21, 0, 0}};
    EXPECT_EQ(places.GetBackGroundDataByLevel(20).backgroundViewNumber, 1);
    EXPECT_EQ(places.GetBackGroundDataByLevel(5000).backgroundViewNumber, 2);
    EXPECT_THROW(places.GetBackGroundDataByLevel(0), std::invalid_argument);

    engine::LogCapture log;
    TemplateEntries<std::string> entries{{"Chest1", engine::Template("a")}, {"Chest1", engine::Template("b")}};
    EXPECT_EQ(FindTemplate(entries, "Chest1", "chest").Address(), "a");
    EXPECT_FALSE(FindTemplate(entries, "chest1", "chest").IsSet());
    EXPECT_TRUE(log.Has("No chest for chest1"));
}

} // namespace
