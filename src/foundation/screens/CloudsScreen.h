#pragma once

#include "foundation/screens/ScreenAnimator.h"

namespace game {

// Clouds that close over the map behind the fortune wheel and the reward screen.
class CloudsScreen : public engine::Component {
public:
    virtual void Show();
    virtual void Hide();
    // Skips the way there: for a scene that starts behind them.
    void InstantShow();

    void Awake();

private:
    engine::Ref<ScreenAnimator> animator;
    bool isShow = false;
};

} // namespace game
