#pragma once

#include <any>
#include <vector>

#include "foundation/screens/ScreenType.h"

namespace game {

// What the navigation does to the screens that are really there.
class NavigationStage {
public:
    virtual bool Has(ScreenType screen) const = 0;
    virtual bool IsShown(ScreenType screen) const = 0;
    virtual void Show(ScreenType screen, const std::any& data) = 0;
    virtual void Hide(ScreenType screen) = 0;
    virtual void HideAllBut(ScreenType screen) = 0;
    virtual void ShowClouds(bool on) = 0;
    // The screen to fall back on: of the map or of the level.
    virtual ScreenType HomeScreen() const = 0;

    virtual void PopupShown() = 0;
    virtual void PopupHidden() = 0;
    // `ShowPopup()` is to be called at the end of the frame.
    virtual void AwaitNextPopup() = 0;

protected:
    ~NavigationStage() = default;
};

// Decides what the player sees: one screen, the way back from it, and a queue of popups of which only the first is
// visible. The next one comes forward at the end of the frame in which that one is closed.
class NavigationModel {
public:
    explicit NavigationModel(NavigationStage& stage) : stage(stage) {}

    ScreenType CurrentScreen() const { return currentScreen; }
    const std::vector<ScreenType>& History() const { return history; }
    int ActivePopupsCount() const { return static_cast<int>(activePopups.size()); }

    void ShowScreen(ScreenType screenType, const std::any& data, bool writeInHistory);
    void CloseCurrentScreen();
    void ClearHistory() { history.clear(); }

    // With `insert` right behind the visible popup, else at the end of the queue.
    void ShowPopup(ScreenType screenType, const std::any& data, bool insert);
    // Brings the first of the queue forward, if it isn't.
    void ShowPopup();
    void ClosePopup();
    // One that still waits only leaves the queue.
    void HidePopup(ScreenType screenType);
    void CloseAll();

private:
    struct PopupData {
        ScreenType screenType;
        std::any data;
    };
    void ShowFront();

    NavigationStage& stage;
    ScreenType currentScreen = ScreenType::None;
    std::vector<ScreenType> history; // the oldest first
    std::vector<PopupData> activePopups;
    bool frontIsShown = false;
};

} // namespace game
