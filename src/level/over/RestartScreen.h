#pragma once

#include "engine/text/Text.h"
#include "foundation/screens/ScreenBase.h"

namespace game {

// A board that can't be played any more, whatever is mixed: the level is over, and can only be tried again.
class RestartScreen : public ScreenBase {
public:
    void Show() override;

    void Restart();
    void ReloadMeta();

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("headerText", &RestartScreen::headerText);
    }
    template <class V> static void Operations(V& v) {
        v("Restart", &RestartScreen::Restart);
        v("ReloadMeta", &RestartScreen::ReloadMeta);
    }

private:
    engine::Ref<engine::Text> headerText;
};

} // namespace game
