#pragma once

#include <string>

#include "foundation/screens/ScreenType.h"

namespace game {

// Opens the popups of live events, whose scenes may have to be fetched first.
struct UIUtils {
    // "PirateRace" has PirateRacePopup; None, and a line in the log, for an unknown event.
    static ScreenType GetEventPopupType(const std::string& eventId);
    static void ShowEventPopup(const std::string& eventId);
    static ScreenType GetMoneyEventScreenType(const std::string& eventId);
    // Whether the pointer is over any element of the interface.
    static bool MouseOnUI();
};

// The popups of the season pass share one scene.
struct SeasonPassUIUtil {
    static constexpr const char* seasonPassScene = "DefaultSeasonPassScreens";

    static void ShowSeasonPassPopup() { ShowPopup(ScreenType::DefaultSeasonPassPopup); }
    static void ShowSeasonPassStartEndScreen() { ShowPopup(ScreenType::DefaultSeasonPassStartEndScreen); }
    static void ShowSeasonPassEndingScreen() { ShowPopup(ScreenType::DefaultSeasonPassEndingScreen); }
    static void ShowPopup(ScreenType popupType);
};

} // namespace game
