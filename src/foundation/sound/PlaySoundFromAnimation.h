#pragma once

#include "foundation/sound/SoundSheduler.h"

namespace game {

// Lets an animation sound: its events call `PlaySound`.
class PlaySoundFromAnimation : public engine::Component {
public:
    std::string soundName;

    void PlaySound() { SoundSheduler::Play(soundName); }

    template <class V> static void Fields(V& v) { v("soundName", &PlaySoundFromAnimation::soundName); }
    template <class V> static void Operations(V& v) { v("PlaySound", &PlaySoundFromAnimation::PlaySound); }
};

} // namespace game
