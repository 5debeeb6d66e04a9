#pragma once

#include "engine/World.h"
#include "engine/audio/AudioSource.h"

namespace game {

// One place that sounds come from, and the name of what it was last asked to play.
class CustomAudioSource : public engine::Component {
public:
    std::string audioName;

    engine::Voice& Voice() const { return Owner().GetOrAdd<engine::AudioSource>().GetVoice(); }
    bool HasClip(std::string_view name) const { return Voice().Clip() && Voice().Clip()->name == name; }
    bool IsFree() const { return !Voice().Clip() && !Voice().IsPlaying(); }

    void StopAndReset() {
        Voice().Stop();
        Voice().SetClip(nullptr);
        Voice().SetLoop(false);
        audioName.clear();
    }
};

} // namespace game
