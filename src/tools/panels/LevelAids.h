#pragma once

#include "board/model/GameItem.h"
#include "engine/text/Text.h"
#include "engine/ui/CanvasGroup.h"
#include "foundation/buttons/ButtonComponent.h"

// What developers use inside a level.
namespace game {

// A button with a key that the scene chooses.
class HotkeyButton : public ButtonComponent {
public:
    engine::Key HotKey() const override { return keyCode; }

    template <class V> static void Fields(V& v) { v("keyCode", &HotkeyButton::keyCode); }

private:
    engine::Key keyCode;
};

ENUM(LevelAid, Win, Lose, Reshuffle, Restart, PlayNextLevel, PlayPrevLevel)

// Ends the level, mixes its board, or leads to another one.
class LevelAidButton : public HotkeyButton {
public:
    void OnClick() override;

    template <class V> static void Fields(V& v) {
        HotkeyButton::Fields(v);
        v("action", &LevelAidButton::action);
    }

private:
    LevelAid action = LevelAid::Win;
};

// Shows and hides the developers' panel, which takes the place of the boosters. A tutorial keeps it hidden.
class ShowHideDeveloperToolsButton : public ButtonComponent {
public:
    void SetToolsActive(bool active);
    void OnClick() override;
    void Start();

    // Only for now: the next level has the panel again.
    void HideTools() { SetToolsActive(false); }

    template <class V> static void Fields(V& v) { v("developerTools", &ShowHideDeveloperToolsButton::developerTools); }
    template <class V> static void Operations(V& v) { v("HideTools", &ShowHideDeveloperToolsButton::HideTools); }

private:
    engine::Ref<engine::CanvasGroup> developerTools;
    engine::Ref<engine::Object> boosters; // of the level that it stands in
    bool developerToolsIsActive = false;
};

// The speed of the game. The middle mouse button brings back the normal one.
class TimeScaleUI : public engine::Component {
public:
    void Up();
    void Down();
    void Update();

    template <class V> static void Fields(V& v) { v("timeScaleText", &TimeScaleUI::timeScaleText); }
    template <class V> static void Operations(V& v) {
        v("Up", &TimeScaleUI::Up);
        v("Down", &TimeScaleUI::Down);
    }

private:
    engine::Ref<engine::Text> timeScaleText;
};

// "FPS: 60", once a second. Hidden until somebody has pressed it five times; then it stays, in later levels too.
class FPSText : public ButtonComponent {
public:
    void OnClick() override;
    void Start();
    void Update();

    template <class V> static void Fields(V& v) {
        v("text", &FPSText::text);
        v("updateTime", &FPSText::updateTime);
    }

private:
    engine::Ref<engine::Text> text;
    float timer = 0;
    float updateTime = 1;
    int clickCounter = 0;
};

// Bonuses to put on the board: a press picks one, the next press on a cell places it.
class GameDeveloperTools : public engine::Component {
public:
    void Select(GameItem item);
    void ResetSelectedItem() { Show(GameItem::None); }

    void Start();
    void OnDestroy();

private:
    void Show(GameItem item);

    GameItem selectedItem = GameItem::None;
};

class BonusPickButton : public ButtonComponent {
public:
    void OnClick() override;
    void ShowPicked(GameItem picked) const { outline->SetActive(picked == item); }

    template <class V> static void Fields(V& v) {
        v("item", &BonusPickButton::item);
        v("outline", &BonusPickButton::outline);
    }

private:
    GameItem item = GameItem::Bomb;
    engine::Ref<engine::Object> outline;
};

} // namespace game
