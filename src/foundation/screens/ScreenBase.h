#pragma once

#include <any>

#include "foundation/screens/ScreenAnimator.h"
#include "foundation/screens/ScreenType.h"

namespace game {

// A screen or popup. It registers with the navigation when it wakes, which moves it to the other screens; from then on
// it is opened and closed by its type:
//
//     Screens::Instance().ShowPopup(ScreenType::Settings);
//
// One that is opened with an argument is a `ScreenWith<Data>`.
class ScreenBase : public engine::Component {
public:
    virtual void Show(const std::any& data);
    virtual void Show();
    virtual void Hide();

    bool IsShow() const { return isShow; }
    ScreenType Type() const { return screenType; }
    // Stands behind the others.
    bool IsOverlay() const { return overlayScreen; }

    void Awake();

    template <class V> static void Fields(V& v) {
        v("screenType", &ScreenBase::screenType);
        v("soundOnOpen", &ScreenBase::soundOnOpen);
        v("soundOnClose", &ScreenBase::soundOnClose);
        v("overlayScreen", &ScreenBase::overlayScreen);
        v("destroyParent", &ScreenBase::destroyParent);
    }

protected:
    engine::Ref<ScreenAnimator> animator;

private:
    ScreenType screenType = ScreenType::None;
    bool soundOnOpen = false;
    bool soundOnClose = false;
    bool overlayScreen = false;
    bool destroyParent = true; // the container that held it in its own scene is of no more use
    bool isShow = false;
};

} // namespace game
