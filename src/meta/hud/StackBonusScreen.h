#pragma once

#include "foundation/screens/ScreenBase.h"

namespace game {

// Explains what levels won in a row give, with a light behind what the player has now.
class StackBonusScreen : public ScreenBase {
public:
    void Show() override;

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("flags", &StackBonusScreen::flags);
    }

private:
    std::vector<engine::Ref<engine::Object>> flags; // for one win, for two, for three
};

} // namespace game
