#pragma once

#include "foundation/buttons/ButtonComponent.h"

namespace game {

// "Play" on the popup that opens a level, when it is shown inside a level: for another try.
class InGameScreenPlayButton : public ButtonComponent {
public:
    void OnClick() override;
};

} // namespace game
