#pragma once

#include "foundation/sound/CustomAudioSource.h"

namespace game {

// A sound that goes on as long as something spins: the rotor of an airplane, a colour bomb at work. Falls silent with
// its object.
class AirplaneLoopSoundController : public engine::Component {
public:
    void Play();
    void Stop();

    template <class V> static void Fields(V& v) { v("sound", &AirplaneLoopSoundController::sound); }

private:
    std::string sound;
};

} // namespace game
