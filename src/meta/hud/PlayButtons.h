#pragma once

#include "engine/text/Text.h"
#include "engine/ui/CanvasGroup.h"
#include "foundation/buttons/ButtonComponent.h"
#include "level/hud/LevelTypeImageChanger.h"
#include "playerdata/UserDataUpdateListener.h"

// The green button of the map that leads to the next level, and what hangs on it.
namespace game {

// Opens the window in which the player gets ready for the level. While a tutorial leads here, the level starts at once.
class ShowPlayMetaScreenButton : public ButtonComponent {
public:
    void OnClick() override;
};

// Leads there from a popup. What else waits to be seen comes first: the next popup, or rewards that fly over the map.
class ClosePopupShowPlayButton : public ButtonComponent {
public:
    void OnClick() override;
};

// How the button looks: it names the level, is red before a hard one, and pale when there is none left.
class ShowPlayMetaScreenButtonInfo : public UserDataUpdateListener {
public:
    void UserDataUpdated(const UserData& userData) override;

    template <class V> static void Fields(V& v) {
        v("label", &ShowPlayMetaScreenButtonInfo::label);
        v("levelType", &ShowPlayMetaScreenButtonInfo::levelType);
    }

private:
    engine::Ref<engine::Text> label;
    engine::Ref<LevelTypeImageChanger> levelType;
};

// The orange tag that counts down the time of double coins.
class PlayButtonX2Timer : public engine::Component {
public:
    void Update();

    template <class V> static void Fields(V& v) {
        v("x2Tag", &PlayButtonX2Timer::x2Tag);
        v("timerText", &PlayButtonX2Timer::timerText);
    }

private:
    engine::Ref<engine::Object> x2Tag;
    engine::Ref<engine::Text> timerText;
};

// A crown for every level won in a row, up to three.
class PlayButtonCrownUpdateListener : public UserDataUpdateListener {
public:
    void UserDataUpdated(const UserData& userData) override;

    template <class V> static void Fields(V& v) { v("crowns", &PlayButtonCrownUpdateListener::crowns); }

private:
    std::vector<engine::Ref<engine::Object>> crowns; // the first for one win, and so on; only one is seen
};

} // namespace game
