/*
 * Plays the settings as a player would: buttons are clicked by their path, the world runs a moment
 * so that screens can open or close, and then the screen, the preferences and the requests are
 * checked. The deletion test puts its own server into the post port and changes reply between
 * clicks, so that it refuses, stays silent or agrees.
 */
#include "commerce/accounts/SettingsLanguagesScreen.h"
#include "engine/Platform.h"
#include "engine/ui/widgets/TextField.h"
#include "foundation/dialogs/InfoWindow.h"
#include "foundation/localization/LocalizationService.h"
#include "meta/MetaGame.h"
#include "server/client/NetworkHelper.h"

namespace game {
namespace {

struct Settings : MetaGame {
    void Click(std::string_view path) { Find(path).Get<engine::Button>()->Click(); }
};

TEST_F(Settings, TheWholeGameSpeaksTheChosenLanguage) {
    Screens::Instance().ShowScreen(ScreenType::Settings, true);
    Run(0.4f);
    Click("LanguageButton");
    Run(0.4f);
    auto buttons = Find("Languages").GetAllBelow<SettingsLanguageButton>();
    ASSERT_EQ(buttons.size(), 16u);
    EXPECT_EQ(Find("Lines").ChildCount(), 4u);
    for (auto* button : buttons)
        if (button->Owner().GetBelow<engine::Text>()->text == "Português") button->Get<engine::Button>()->Click();

    // Counts over all buttons, so a tick left on the old language would make two.
    int ticks = 0;
    for (auto* button : buttons) ticks += button->Owner().Find("Check")->IsActiveSelf();
    EXPECT_EQ(ticks, 1);
    EXPECT_EQ(LocalizationService::Instance().CurrentLanguage(), "PT-BR");
    EXPECT_EQ(requests.back().name, "update_user_settings");
    Run(0.5f);
    EXPECT_FALSE(world.FindByName("Languages"));
    EXPECT_EQ(Find("LanguageButton").GetBelow<engine::Text>()->text, "Português");
}

TEST_F(Settings, OnlyWhoTypesTheWordLosesTheAccount) {
    auto& memory = *world.Get<engine::Platform>().preferences;
    world.Create("Network").Add<NetworkHelper>();
    PlayerDataPorts::Instance().post = [this](const Request& request, const PlayerDataPorts::Answer& answer) {
        requests.push_back(request);
        // An empty reply is a server that has not answered yet.
        if (!reply.empty()) answer(reply);
    };
    bool left = false;
    world.Get<engine::Platform>().quitAsked.Connect(world.Get<engine::Platform>(), [&] { left = true; });
    LocalizationService::Instance().SetCurrentLanguage("RU");
    // Drops whatever the change of language has sent, so that the count of two below holds
    // deletions only.
    requests.clear();
    Screens::Instance().ShowPopup(ScreenType::AccountDeletionPopup);
    Run(0.4f);
    auto& field = *Find("Field").Get<engine::TextField>();
    auto& group = *Find("DeleteButton").Get<engine::CanvasGroup>();
    std::string word = Localize("Delete");
    auto type = [&](const std::string& text) {
        field.BeginEdit();
        field.SetText(text);
        field.EndEdit();
        return group.interactable;
    };
    EXPECT_FALSE(group.interactable);
    // One space too many is refused, while the Russian word in capitals passes.
    EXPECT_FALSE(type(word + " "));
    EXPECT_TRUE(type("УДАЛИТЬ"));

    reply = R"({"Code":404})";
    Click("DeleteButton");
    EXPECT_TRUE(InfoWindow::Instance().IsShow());
    EXPECT_TRUE(memory.Has("currentLanguage"));

    // While the server works neither of the buttons answers.
    reply.clear();
    Click("DeleteButton");
    Click("DeleteButton");
    Find("AccountDeletionPopup").Find("Content/CloseButton")->Get<engine::Button>()->Click();
    // The refused deletion and the first unanswered one make two. The second click and the close
    // button did nothing.
    EXPECT_EQ(requests.size(), 2u);
    EXPECT_TRUE(Screens::Instance().GetScreen(ScreenType::AccountDeletionPopup)->IsShow());
    Screens::Instance().ClosePopup();
    Screens::Instance().ShowPopup(ScreenType::AccountDeletionPopup);
    Run(0.6f);
    // The same field is read after the popup was closed and shown again: what was typed is
    // forgotten and the button is locked.
    EXPECT_EQ(field.Text(), "");
    EXPECT_FALSE(group.interactable);

    reply = R"({"Code":200})";
    Click("DeleteButton");
    EXPECT_TRUE(left);
    EXPECT_FALSE(memory.Has("currentLanguage"));
}

} // namespace
} // namespace game
