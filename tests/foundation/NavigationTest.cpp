/*
 * Tests the order of screens and popups without any scene. The fixture is itself the stage that
 * NavigationModel gives its orders to, and it writes each one down as words. A test makes some
 * calls, lets a frame end where a popup is awaited, and compares the story, which is emptied by
 * reading it. What matters is the exact order and that nothing is shown or hidden twice.
 */
#include <gtest/gtest.h>
#include <set>

#include "engine/platform/LogCapture.h"
#include "foundation/screens/NavigationModel.h"

namespace {

using namespace game;
using enum ScreenType;
using Types = std::vector<ScreenType>;

// Screens on paper: what is shown, and everything that happened as one line of words.
struct NavigationTest : testing::Test, NavigationStage {
    // Constructed before the fields below it, so its constructor must not call stage methods that
    // use them.
    NavigationModel navigation{*this};
    std::set<ScreenType> shown;
    std::string story;
    int awaited = 0;
    bool clouds = false;
    ScreenType home = MainMeta;

    // Collections and None play the screens that don't exist.
    bool Has(ScreenType screen) const override { return screen != Collections && screen != None; }
    bool IsShown(ScreenType screen) const override { return shown.contains(screen); }
    void Show(ScreenType screen, const std::any& data) override {
        // Showing what is already there leaves no trace in the story.
        if (!shown.insert(screen).second) return;
        story += "+" + std::string(engine::EnumName(screen));
        // The data must be an int, since any other type makes the cast throw.
        if (data.has_value()) story += "(" + std::to_string(std::any_cast<int>(data)) + ")";
        story += " ";
    }
    void Hide(ScreenType screen) override {
        if (shown.erase(screen)) story += "-" + std::string(engine::EnumName(screen)) + " ";
    }
    void HideAllBut(ScreenType kept) override {
        // Walks over a copy, because Hide removes from the set itself.
        for (ScreenType screen : std::set(shown))
            if (screen != kept) Hide(screen);
    }
    void ShowClouds(bool on) override { clouds = on; }
    ScreenType HomeScreen() const override { return home; }
    void PopupShown() override { story += "show "; }
    // Writes down how many popups the model still counts at this very moment, the waiting ones
    // included.
    void PopupHidden() override { story += "hide" + std::to_string(navigation.ActivePopupsCount()) + " "; }
    void AwaitNextPopup() override { ++awaited; }

    void EndFrame() {
        // Plays the next frame: one ShowPopup for each time the model asked to be called again.
        for (; awaited > 0; --awaited) navigation.ShowPopup();
    }
    std::string Story() { return std::exchange(story, ""); }
};

TEST_F(NavigationTest, ScreensRememberTheWayBack) {
    navigation.ShowScreen(Bank, {}, true);
    navigation.ShowScreen(Settings, {}, true);
    // Going back to Bank takes it out of the history, which leaves only Settings. Closing then
    // leads to Settings and home instead of round in a circle.
    navigation.ShowScreen(Bank, {}, true);
    EXPECT_EQ(navigation.History(), Types{Settings});
    navigation.CloseCurrentScreen();
    EXPECT_EQ(navigation.CurrentScreen(), Settings);
    EXPECT_TRUE(navigation.History().empty());
    navigation.CloseCurrentScreen();
    EXPECT_EQ(shown, std::set{MainMeta});

    navigation.ShowScreen(RewardScreen, {}, true);
    EXPECT_TRUE(clouds);
    // RewardScreen isn't remembered as a way back, and its clouds go with it.
    navigation.ShowScreen(Bank, {}, true);
    EXPECT_TRUE(navigation.History().empty());
    EXPECT_FALSE(clouds);
    // With no history left, closing asks for the home screen at that moment, so the changed one
    // counts.
    home = MainGame;
    navigation.CloseCurrentScreen();
    EXPECT_EQ(navigation.CurrentScreen(), MainGame);
}

TEST_F(NavigationTest, PopupsWaitForTheOneInFront) {
    navigation.ShowPopup(Bank, 1, false);
    navigation.ShowPopup(BuyLive, 2, false);
    // The true puts it ahead of BuyLive, which has been waiting longer.
    navigation.ShowPopup(BuyBooster, 3, true);
    // Bank is already in front, so this call adds nothing: after the close two popups are left,
    // not three.
    navigation.ShowPopup(Bank, 4, false);
    EXPECT_EQ(Story(), "show +Bank(1) ");
    navigation.ClosePopup();
    // The next popup doesn't appear within the same call, only once the frame has ended.
    EXPECT_EQ(Story(), "-Bank hide2 ");
    EndFrame();
    EXPECT_EQ(Story(), "show +BuyBooster(3) ");
    // The one behind it goes without being seen.
    navigation.HidePopup(BuyLive);
    EXPECT_EQ(Story(), "");
    navigation.HidePopup(BuyBooster);
    EndFrame();
    EXPECT_EQ(Story(), "-BuyBooster hide0 ");
}

TEST_F(NavigationTest, EachPopupIsSeenOnceWhateverHappensInOneFrame) {
    navigation.ShowPopup(Bank, {}, false);
    navigation.ClosePopup();
    // The close has already asked for the next frame, and this call shows its popup at once. The
    // frame's end must not show it again.
    navigation.ShowPopup(BuyLive, {}, false);
    EndFrame();
    EXPECT_EQ(Story(), "show +Bank -Bank hide0 show +BuyLive ");
    navigation.ShowPopup(BuyBooster, {}, false);
    navigation.ClosePopup();
    // Nothing is in front any more, and BuyBooster hasn't been shown yet. This second close must
    // not throw it away unseen.
    navigation.ClosePopup();
    EndFrame();
    EXPECT_EQ(Story(), "-BuyLive hide1 show +BuyBooster ");
}

TEST_F(NavigationTest, DeveloperToolsGiveWay) {
    navigation.ShowPopup(DeveloperToolsScreen, {}, false);
    // Any other popup pushes the tools aside instead of waiting behind them.
    navigation.ShowPopup(Bank, {}, false);
    EndFrame();
    EXPECT_EQ(shown, std::set{Bank});
    navigation.ShowPopup(DeveloperToolsScreen, {}, false);
    navigation.ShowPopup(BuyLive, {}, false);
    navigation.ClosePopup();
    EndFrame();
    EndFrame();
    EXPECT_EQ(shown, std::set{BuyLive});
}

TEST_F(NavigationTest, CloseAllTellsHowManyThereWere) {
    navigation.ShowScreen(Bank, {}, true);
    navigation.ShowPopup(Settings, {}, false);
    navigation.ShowPopup(BuyLive, {}, false);
    Story();
    navigation.CloseAll();
    // The count is taken before the queue is emptied, so it is 2 with BuyLive, which was never
    // shown. There is one report for all popups, and the screen goes last.
    EXPECT_EQ(Story(), "-Settings hide2 -Bank ");
    EXPECT_EQ(navigation.ActivePopupsCount(), 0);
    EXPECT_EQ(navigation.CurrentScreen(), None);
}

TEST_F(NavigationTest, AnUnknownPopupIsLogged) {
    engine::LogCapture log;
    navigation.ShowPopup(Collections, {}, false);
    navigation.ShowPopup(None, {}, false);
    // One line for two calls: Collections is reported, None is passed over in silence.
    EXPECT_EQ(log.Lines().size(), 1u);
    EXPECT_TRUE(log.Has("Popup Collections is null"));
}

} // namespace
