#pragma once

#include "engine/text/Text.h"
#include "foundation/screens/ScreenBase.h"

namespace game {

class SettingsButton;

// What stands around the board while a level is played: moves, goals, score, settings.
class MainGameScreen : public ScreenBase {
public:
    void Awake();
    void Show() override;
    void Hide() override;
    // The mascot that brings the bonuses for a streak of won levels.
    void ShowWinStackDog() { winStackDog->SetActive(true); }

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("levelName", &MainGameScreen::levelName);
        v("frame", &MainGameScreen::frame);
        v("settings", &MainGameScreen::settings);
        v("winStackDog", &MainGameScreen::winStackDog);
    }

private:
    engine::Ref<engine::Text> levelName; // for designers: the file that is being tried out
    engine::Ref<engine::Object> frame;   // keeps clear of the holes in the screen
    engine::Ref<SettingsButton> settings;
    engine::Ref<engine::Object> winStackDog;
};

} // namespace game
