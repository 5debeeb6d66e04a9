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

    template <class V> static void Fields(V& v) { v("screenType", &ShowPopupButton::screenType); }

private:
    ScreenType screenType = ScreenType::None;
};

class ShowScreenButton : public ButtonComponent {
public:
    void OnClick() override;

    template <class V> static void Fields(V& v) { v("screenType", &ShowScreenButton::screenType); }

private:
    ScreenType screenType = ScreenType::None;
};

} // namespace game
