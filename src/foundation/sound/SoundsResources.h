#pragma once

#include "engine/audio/AudioClip.h"
#include "foundation/base/ConfigAssets.h"

namespace game {

// How loud a sound is beside the others, 1 for one that isn't listed.
struct SoundsVolumeData {
    std::string audioClip;
    float audioVolume = 1;

    template <class V> static void Fields(V& v) {
        v("audioClip", &SoundsVolumeData::audioClip);
        v("audioVolume", &SoundsVolumeData::audioVolume);
    }
};

// All sounds of the game by name: "map_click_snd" is the file Sounds/map_click_snd. The files are decoded in the
// background from the first frame on; one that is asked for earlier is fetched at once and heard when it is ready.
class SoundsResources : public ResourcesManager<SoundsResources> {
public:
    using Clip = std::shared_ptr<engine::AudioClip>;

    // Null for an unknown name.
    Clip GetAudioClip(const std::string& soundName);
    float GetSoundVolume(std::string_view soundName) const;

    // In place of one of the same name.
    void AddClip(Clip clip);
    // Gives every sound a factor of 1 in the tuning parameters and saves them, for designers to start from.
    void SetParameters();

    // "folder/m3_swap_snd.ogg" gives "m3_swap_snd".
    static std::string GetSoundNameFromPath(std::string_view filePath);

    template <class V> static void Fields(V& v) { v("soundsVolume", &SoundsResources::soundsVolume); }
    template <class V> static void Operations(V& v) { v("SetParameters", &SoundsResources::SetParameters); }

private:
    std::vector<Clip> clips;
    std::vector<SoundsVolumeData> soundsVolume;
};

} // namespace game
