#pragma once

#include "foundation/base/Singleton.h"
#include "foundation/ports/PlayerPort.h"
#include "foundation/sound/CustomAudioSource.h"
#include "foundation/sound/SoundsResources.h"

namespace game {

// Plays every sound of the game by name: effects on as many sources as are needed at once, and one piece of music.
//
//     SoundSheduler::Play("map_click_snd");
//     SoundSheduler::Play("r_m3_swap_snd", 0.2f); // in a moment
//
// The music stands still while nobody looks at the game, and starts over when they come back. The player's switches
// and volumes are sent to the server when they change; a slider that is being dragged once, a second after it stops.
class SoundSheduler : public Singleton<SoundSheduler> {
public:
    using LoadedClip = std::function<void(const SoundsResources::Clip&)>;

    // An effect, now or later; silence where the world has no scheduler.
    static void Play(std::string_view soundName, float delay = 0);

    void PlayOneShotSound(const std::string& soundName) { PlaySound(soundName, false, false); }
    void PlayLoopSound(const std::string& soundName) { PlaySound(soundName, false, true); }
    // Music: replaces the track that plays.
    void PlayAmbientSound(const std::string& soundName) { PlaySound(soundName, true, false); }
    void PlaySound(const std::string& soundName, bool isAmbient, bool isLoop);
    void PlayOneShotWithDelay(std::string soundName, float delay);

    // A track that is to continue when sounds are switched on again is only paused.
    void StopSound(const std::string& soundName, bool continueOnSoundEnable = false);
    void StopSoundWithDelay(std::string soundName, float delay);

    // Whether this track is the wish of the moment, heard or not.
    bool MusicIsPlaying(std::string_view soundName) const;
    static float GetSoundVolume(const std::string& soundName);

    // --- the player's choice
    bool SoundsEnabled() const { return applicationOnFocus && Settings().soundEnabled; }
    bool MusicEnabled() const { return applicationOnFocus && Settings().musicEnabled; }
    void SetSoundsState(bool enabled);
    void SetMusicState(bool enabled);
    float SoundsVolume() const { return Settings().soundVolume; }
    void SetSoundsVolume(float volume);
    float MusicVolume() const { return Settings().musicVolume; }
    void SetMusicVolume(float volume);

    void ApplicationFocus(bool hasFocus);
    void LoadClip(engine::Path soundPath, LoadedClip onLoadingCompleted);

    void Start();
    void Update();

    template <class V> static void Fields(V& v) {
        v("ambientAudioSource", &SoundSheduler::ambientAudioSource);
        v("adInProcess", &SoundSheduler::adInProcess);
    }
    template <class V> static void Operations(V& v) {
        v("PlayOneShotSound", &SoundSheduler::PlayOneShotSound);
        v("PlayLoopSound", &SoundSheduler::PlayLoopSound);
        v("PlayAmbientSound", &SoundSheduler::PlayAmbientSound);
    }

    bool adInProcess = false; // an advert has the loudspeaker: the music waits

private:
    static PlayerPort::Settings Settings() { return PlayerPort::Instance().readSettings(); }

    void LoadStreamingSounds();
    engine::Routine AwaitClip(engine::Path path, LoadedClip onLoadingCompleted);

    bool MayStart(const std::string& soundName);
    bool MusicIsHeard(std::string_view soundName) const;
    void PlayMusic(const SoundsResources::Clip& clip);
    void PlayEffect(const SoundsResources::Clip& clip, bool isLoop);
    void ResumeOrPauseMusic(bool resume);
    CustomAudioSource* GetAudioSourceBySoundName(std::string_view soundName) const;
    CustomAudioSource& GetFreeSource();
    void SendUserSettings() { PlayerPort::Instance().sendSettings(); }
    void SendUserSettingsSoon();

    std::vector<std::string> activeAmbientSounds;
    std::map<std::string, double> soundsTime; // when each sound last started
    engine::Ref<CustomAudioSource> ambientAudioSource;
    float ambientAudioVolume = 1;
    std::vector<engine::Ref<CustomAudioSource>> audioSources;
    bool applicationOnFocus = false;
};

} // namespace game
