#pragma once

#include "foundation/buttons/ButtonComponent.h"
#include "foundation/screens/ScreenType.h"

// The buttons that lead from screen to screen. While a tutorial is running each waits until the tutorial means it.
namespace game {

// Back to where the player came from.
class CloseCurrentScreenButton : public ButtonComponent {
public:
    void OnClick() override;
    void Click() { OnClick(); }

    template <class V> static void Operations(V& v) { v("Click", &CloseCurrentScreenButton::Click); }
};

class ClosePopupButton : public ButtonComponent {
public:
    void OnClick() override;
};

class ShowMetaMainScreenButton : public ButtonComponent {
public:
    void OnClick() override;
};

class ShowPopupButton : public ButtonComponent {
public:
    void OnClick() override;

    template <class V> static void Fields(V& v) {
        v("screenType", &ShowPopupButton::screenType);
        v("onlyToContinue", &ShowPopupButton::onlyToContinue);
    }

private:
    ScreenType screenType = ScreenType::None;
    bool onlyToContinue = false; // a tutorial's light is not enough
};

class ShowScreenButton : public ButtonComponent {
public:
    void OnClick() override;

    template <class V> static void Fields(V& v) {
        v("screenType", &ShowScreenButton::screenType);
        v("onlyToContinue", &ShowScreenButton::onlyToContinue);
    }

private:
    ScreenType screenType = ScreenType::None;
    bool onlyToContinue = false; // a tutorial's light is not enough
};

} // namespace game
