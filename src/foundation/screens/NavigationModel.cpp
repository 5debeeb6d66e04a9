/*
 * Keeps the current screen, the way back and the popup queue, and turns their changes into calls
 * on the stage. ShowScreen() replaces the screen and drops the whole queue. ShowPopup() with a
 * type queues a popup and brings it forward at once only if the queue was empty. ClosePopup()
 * takes the front one off and leaves it to the stage to call the plain ShowPopup() later for the
 * next.
 */
#include "foundation/screens/NavigationModel.h"

#include <algorithm>

#include "engine/platform/Log.h"

namespace game {

using enum ScreenType;

static bool IsOneOf(ScreenType screen, std::initializer_list<ScreenType> list) {
    return std::ranges::find(list, screen) != list.end();
}

void NavigationModel::ShowScreen(ScreenType screenType, const std::any& data, bool writeInHistory) {
    if (IsOneOf(screenType, {None, MainMeta, RewardScreen, MainGame}))
        history.clear();
    else if (writeInHistory && !IsOneOf(currentScreen, {None, RewardScreen}))
        history.push_back(currentScreen);
    currentScreen = screenType;
    activePopups.clear();
    frontIsShown = false;
    // The screen now shown must not be in its own way back: with A, B in the history and C open,
    // going to A first gives A, B, C and then leaves B, C.
    if (auto again = std::ranges::find(history, screenType); again != history.end()) history.erase(again);

    stage.HideAllBut(screenType);
    if (stage.Has(screenType)) stage.Show(screenType, data);
    stage.ShowClouds(IsOneOf(screenType, {FortuneWheelPopup, RewardScreen}));
}

void NavigationModel::CloseCurrentScreen() {
    ScreenType target = stage.HomeScreen();
    if (!history.empty()) {
        target = history.back();
        history.pop_back();
    }
    // Nothing is written, or the screen just left would become the next way back.
    ShowScreen(target, {}, false);
}

void NavigationModel::ShowPopup(ScreenType screenType, const std::any& data, bool insert) {
    if (screenType == None) return;
    if (!stage.Has(screenType)) {
        engine::Log("Popup ", engine::EnumName(screenType), " is null");
        return;
    }
    if (stage.IsShown(screenType)) return;

    bool first = activePopups.empty();
    // With A in front and B waiting, an inserted C gives A, C, B.
    auto place = insert && !first ? activePopups.begin() + 1 : activePopups.end();
    activePopups.insert(place, {screenType, data});
    if (first)
        ShowFront();
    else
        // The developer's own popup is never in the way.
        if (activePopups.front().screenType == DeveloperToolsScreen) ClosePopup();
}

void NavigationModel::ShowPopup() {
    if (activePopups.empty() || frontIsShown) return;
    ShowFront();
    if (ActivePopupsCount() > 1 && activePopups.front().screenType == DeveloperToolsScreen) ClosePopup();
}

void NavigationModel::ShowFront() {
    // Set before the listeners are told, so that a ClosePopup() from one of them takes effect and
    // is noticed below.
    frontIsShown = true;
    stage.PopupShown();
    // A listener may have closed it.
    if (!frontIsShown || activePopups.empty()) return;
    // A copy, because the queue may change while the popup is being shown.
    PopupData front = activePopups.front();
    stage.Show(front.screenType, front.data);
}

void NavigationModel::ClosePopup() {
    // Closed twice in one frame: the next one has not been seen yet, so it stays.
    if (!frontIsShown) return;
    // Cleared first, so that a second ClosePopup() during the calls below returns at once.
    frontIsShown = false;
    stage.Hide(activePopups.front().screenType);
    if (!activePopups.empty()) activePopups.erase(activePopups.begin());
    stage.PopupHidden();
    stage.AwaitNextPopup();
}

void NavigationModel::HidePopup(ScreenType screenType) {
    auto popup = std::ranges::find(activePopups, screenType, &PopupData::screenType);
    if (popup == activePopups.end()) return;
    if (popup == activePopups.begin() && frontIsShown)
        ClosePopup();
    else
        activePopups.erase(popup);
}

void NavigationModel::CloseAll() {
    if (!activePopups.empty()) {
        if (frontIsShown) stage.Hide(activePopups.front().screenType);
        stage.PopupHidden(); // whoever hears it still sees how many there were
        activePopups.clear();
    }
    history.clear();
    // None empties the history whatever the last argument says, and the call also resets
    // frontIsShown.
    ShowScreen(None, {}, true);
}

} // namespace game
