#pragma once

#include "foundation/buttons/ButtonComponent.h"
#include "foundation/screens/ScreenBase.h"
#include "playerdata/UserDataUpdateListener.h"

// The panel over the map in which developers change the game around the player.
namespace game {

// clang-format off
ENUM(WindowName, Default, MetaEdit, Events, EventSettings, AddEntities, SelectLevel, ResetData, TimeCorrection,
     OffersData)
// clang-format on

// One window of the panel.
class CheatWindow : public UserDataUpdateListener {
public:
    WindowName Name() const { return windowName; }
    void UserDataUpdated(const UserData&) override {}

    template <class V> static void Fields(V& v) { v("windowName", &CheatWindow::windowName); }

private:
    WindowName windowName = WindowName::Default;
};

// Opens and closes the windows. The default one, a list of buttons, is there all the time; of the others one is open,
// but an event's settings stand beside the list of events. The panel stays as it was until the next start.
class DeveloperTools : public engine::Component {
public:
    static constexpr const char* OpenedKey = "DeveloperToolsOpened";
    static bool WereOpened(engine::World& world);
    static void RememberOpened(engine::World& world, bool opened);

    void Show() { ToggleDevTool(true); }
    void Hide() { ToggleDevTool(false); }
    void ToggleWindowTool(WindowName windowName);
    bool IsWindowActive(WindowName windowName) const;
    CheatWindow* Window(WindowName windowName) const;
    // Lights the buttons of what is open.
    void ButtonSelectableUpdate();

    template <class V> static void Fields(V& v) { v("devToolsView", &DeveloperTools::devToolsView); }

private:
    void ToggleDevTool(bool stateActive);
    void CloseCheatWindow();
    void HideAnotherActiveWindow(WindowName currentWindow);

    engine::Ref<engine::Object> devToolsView; // its children are the windows
};

// A button of the list: opens its window, or closes it again.
class UniversalCheatButton : public ButtonComponent {
public:
    void OnClick() override;
    void ShowOutline(const DeveloperTools& tools) const;

    template <class V> static void Fields(V& v) {
        v("cheatName", &UniversalCheatButton::cheatName);
        v("buttonOutline", &UniversalCheatButton::buttonOutline);
    }

private:
    WindowName cheatName = WindowName::Default;
    engine::Ref<engine::Object> buttonOutline;
};

// The panel as a popup of the map.
class DeveloperToolsScreen : public ScreenBase {
public:
    void Show() override;
    void Hide() override;
};

// The round button with the wrench. It opens the panel by itself where it was open at the last start.
class ShowDevToolsButton : public ButtonComponent {
public:
    void OnClick() override;
    void Start();
};

} // namespace game
