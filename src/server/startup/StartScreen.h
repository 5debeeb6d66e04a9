#pragma once

#include "engine/ui/widgets/Slider.h"

namespace game {

// The first thing a player sees: the name of the game, a bar that fills while everything is made ready, then one
// button.
class StartScreen : public engine::Component {
public:
    engine::Ref<engine::Slider> progress;
    engine::Ref<engine::Object> playButton;

    void Awake();
    void Start();

    template <class V> static void Fields(V& v) {
        v("progress", &StartScreen::progress);
        v("playButton", &StartScreen::playButton);
    }

private:
    engine::Routine MakeReady();
};

} // namespace game
