#pragma once

#include <optional>

#include "engine/World.h"
#include "engine/audio/Voice.h"

namespace engine {

// An object with a sound of its own, set up in a scene file or by code: source.GetVoice().Play(). Falls silent when it
// is switched off.
class AudioSource : public Component {
public:
    template <class V> static void Fields(V& v) {
        v("sound", &AudioSource::sound);
        v("volume", &AudioSource::volume);
        v("loop", &AudioSource::loop);
        v("playOnEnable", &AudioSource::playOnEnable);
    }
    template <class V> static void Operations(V& v) {
        v("Play", &AudioSource::Play);
        v("Stop", &AudioSource::Stop);
    }

    Voice& GetVoice();
    void Play() { GetVoice().Play(); }
    void Stop() { GetVoice().Stop(); }

    void OnEnable();
    void OnDisable();

private:
    // How the voice begins.
    std::string sound; // its address in the content, "Sounds/map_firework_snd"
    float volume = 1;
    bool loop = false;
    bool playOnEnable = false;

    std::optional<Voice> voice;
};

} // namespace engine
