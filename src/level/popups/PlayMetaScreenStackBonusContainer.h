#pragma once

#include "engine/ui/widgets/Slider.h"
#include "foundation/buttons/ButtonComponent.h"

namespace game {

// The strip of gifts for levels won in a row: each win fills it up to the next gift, which then lies on the board of
// the coming level.
class PlayMetaScreenStackBonusContainer : public engine::Component {
public:
    void UpdateStateContainer();

    void OnEnable() { UpdateStateContainer(); }

    template <class V> static void Fields(V& v) {
        v("useLastWinStack", &PlayMetaScreenStackBonusContainer::useLastWinStack);
        v("winStackSlider", &PlayMetaScreenStackBonusContainer::winStackSlider);
        v("particles", &PlayMetaScreenStackBonusContainer::particles);
        v("icons", &PlayMetaScreenStackBonusContainer::icons);
        v("fillLine1", &PlayMetaScreenStackBonusContainer::fillLine1);
        v("fillLine2", &PlayMetaScreenStackBonusContainer::fillLine2);
    }

private:
    bool useLastWinStack = false; // the wins that the level being played began with
    engine::Ref<engine::Slider> winStackSlider;
    engine::Ref<engine::Object> particles;
    std::vector<engine::Ref<engine::Object>> icons; // one for each number of wins, from 0 on
    engine::Ref<engine::Object> fillLine1;
    engine::Ref<engine::Object> fillLine2;
};

// Explains the strip.
class ShowStackBonusScreenButton : public ButtonComponent {
public:
    void OnClick() override;
};

} // namespace game
