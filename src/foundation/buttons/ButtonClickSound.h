/*
 * Plays one fixed sound through the scheduler each time its object's button is clicked.
 */
#pragma once

#include "foundation/buttons/ButtonComponent.h"
#include "foundation/sound/SoundSheduler.h"

namespace game {

class ButtonClickSound : public ButtonComponent {
public:
    void OnClick() override { SoundSheduler::Play("map_button_snd"); }
};

} // namespace game
