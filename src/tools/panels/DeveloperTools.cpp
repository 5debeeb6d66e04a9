/*
 * Runs the developers' panel: a button shows or hides a popup screen, whose Show and Hide open and
 * close DeveloperTools. That component switches its windows by activating and deactivating the
 * children of devToolsView, and redraws the button outlines after a window is toggled or the panel
 * closes. Whether the panel is open is kept in the preferences, which ShowDevToolsButton reads at
 * its start.
 */
#include "tools/panels/DeveloperTools.h"

#include "engine/Platform.h"
#include "engine/platform/Log.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/screens/Screens.h"
#include "tools/panels/EventWindows.h"

namespace game {

static const engine::Register<CheatWindow, DeveloperTools, UniversalCheatButton, DeveloperToolsScreen,
                              ShowDevToolsButton>
    known;

static bool ForDevelopers() { return BuildConfiguration::Instance().buildMode == BuildMode::DEVELOPER; }

// --- panel

bool DeveloperTools::WereOpened(engine::World& world) {
    return world.Get<engine::Platform>().preferences->GetInt(OpenedKey) == 1;
}

void DeveloperTools::RememberOpened(engine::World& world, bool opened) {
    auto& preferences = *world.Get<engine::Platform>().preferences;
    preferences.SetInt(OpenedKey, opened);
    preferences.Save();
}

// Outside developer builds this only warns, and the remembered state stays untouched. Opening
// needs a Default window among the children of the view, as the result of Window is used directly.
void DeveloperTools::ToggleDevTool(bool stateActive) {
    if (!ForDevelopers()) return engine::LogWarning("Can't open dev tool.");
    if (stateActive) {
        devToolsView->SetActive(true);
        Window(WindowName::Default)->Owner().SetActive(true);
    } else {
        CloseCheatWindow();
    }
    RememberOpened(GetWorld(), stateActive);
}

void DeveloperTools::CloseCheatWindow() {
    // The windows are switched off one by one and not just hidden with the view, so that the next
    // opening starts with the default one alone.
    for (const auto& window : devToolsView->Children()) window->SetActive(false);
    devToolsView->SetActive(false);
    ButtonSelectableUpdate();
}

CheatWindow* DeveloperTools::Window(WindowName windowName) const {
    for (const auto& child : devToolsView->Children())
        if (auto* window = child->Get<CheatWindow>(); window && window->Name() == windowName) return window;
    return nullptr;
}

bool DeveloperTools::IsWindowActive(WindowName windowName) const {
    CheatWindow* window = Window(windowName);
    return window && window->Owner().IsActive() && window->IsEnabled();
}

// The others are hidden first, whether this window then opens or closes. With AddEntities open, a
// click for Events hides AddEntities and shows Events; a second click leaves only the default
// window.
void DeveloperTools::ToggleWindowTool(WindowName windowName) {
    CheatWindow* window = Window(windowName);
    if (!window) return engine::LogError("windowName out of range: ", engine::EnumName(windowName));
    HideAnotherActiveWindow(windowName);
    window->Owner().SetActive(!window->Owner().IsActiveSelf());
    ButtonSelectableUpdate();
}

void DeveloperTools::HideAnotherActiveWindow(WindowName currentWindow) {
    using enum WindowName;
    for (const auto& child : devToolsView->Children()) {
        WindowName name = child->Get<CheatWindow>()->Name();
        // This holds in one direction only: toggling EventSettings leaves Events open, but
        // toggling Events hides EventSettings.
        bool beside = currentWindow == EventSettings && name == Events;
        if (name != currentWindow && name != Default && !beside) child->SetActive(false);
    }
}

void DeveloperTools::ButtonSelectableUpdate() {
    for (auto* button : devToolsView->GetAllBelow<UniversalCheatButton>(true)) button->ShowOutline(*this);
    // The cast relies on the window named EventSettings being an EventSettingsWindow. Without such
    // a window the event buttons keep their outlines as they are.
    auto* settings = static_cast<EventSettingsWindow*>(Window(WindowName::EventSettings));
    if (!settings) return;
    for (auto* button : devToolsView->GetAllBelow<EventCheatButton>(true))
        button->ShowOutline(settings->Event() == button->Event() && IsWindowActive(WindowName::EventSettings));
}

// --- buttons

void UniversalCheatButton::OnClick() { Owner().GetInParents<DeveloperTools>()->ToggleWindowTool(cheatName); }

void UniversalCheatButton::ShowOutline(const DeveloperTools& tools) const {
    if (buttonOutline) buttonOutline->SetActive(tools.IsWindowActive(cheatName));
}

void ShowDevToolsButton::Start() {
    ButtonComponent::Start();
    if (ForDevelopers() && DeveloperTools::WereOpened(GetWorld()))
        Screens::Instance().ShowPopup(ScreenType::DeveloperToolsScreen);
}

void ShowDevToolsButton::OnClick() {
    if (!ForDevelopers()) return;
    auto& screens = Screens::Instance();
    ScreenBase* panel = screens.GetScreen(ScreenType::DeveloperToolsScreen);
    if (panel && panel->IsShow())
        screens.HidePopup(ScreenType::DeveloperToolsScreen);
    else
        screens.ShowPopup(ScreenType::DeveloperToolsScreen);
}

// --- screen

void DeveloperToolsScreen::Show() {
    ScreenBase::Show();
    // Asked again after the base class, so the tools open only if the screen really came up.
    if (IsShow()) Get<DeveloperTools>()->Show();
}

void DeveloperToolsScreen::Hide() {
    // Asked before the base class hides the screen. Hiding one that is not shown thus does not
    // overwrite the remembered state, and other builds don't get the warning of ToggleDevTool.
    if (IsShow() && ForDevelopers()) Get<DeveloperTools>()->Hide();
    ScreenBase::Hide();
}

} // namespace game
