/*
 * Plays effects and music by name, follows the player's settings and the focus of the game, and
 * loads the shipped clips. PlaySound() finds the clip, holds back quick repeats and hands over to
 * PlayMusic() or PlayEffect(). Music has a single source, while effects share a pool that grows on
 * demand. The list activeAmbientSounds says which music is wanted, heard or not, so that
 * ResumeOrPauseMusic() can bring it back. Clips are decoded in the background, so a shipped file
 * can be played only once its clip has been added.
 */
#include "foundation/sound/SoundSheduler.h"

#include "engine/Platform.h"
#include "engine/input/Input.h"
#include "engine/platform/Log.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/sound/PlaySoundFromAnimation.h"
#include "foundation/tuning/GameParameters.h"

namespace game {

// The other two are defined wholly in headers, so they are registered here.
static const engine::Register<SoundSheduler, CustomAudioSource, PlaySoundFromAnimation> known;

// Ten chips that break in one frame sound like one.
static constexpr double MinPause = 0.1;
// How long a volume has to rest before it is sent, so that dragging a slider doesn't send every
// step.
static constexpr float SendDelay = 1;

void SoundSheduler::Start() {
    LoadStreamingSounds();
    auto& platform = GetWorld().Get<engine::Platform>();
    platform.focusChanged.Connect(*this, [this](bool hasFocus) { ApplicationFocus(hasFocus); });
    // The signal tells only of changes, so the present state is applied by hand.
    ApplicationFocus(platform.hasFocus);
}

void SoundSheduler::Update() {
    // Some platforms don't tell that the game is looked at again, but a tap does.
    if (!applicationOnFocus && GetWorld().Get<engine::Input>().Primary().Button().pressed) ApplicationFocus(true);
}

// --- playing

void SoundSheduler::Play(std::string_view soundName, float delay) {
    if (!Instance().IsLive()) return; // a world without sounds
    if (delay > 0)
        Instance().PlayOneShotWithDelay(std::string(soundName), delay);
    else
        Instance().PlayOneShotSound(std::string(soundName));
}

void SoundSheduler::PlayOneShotWithDelay(std::string soundName, float delay) {
    // The callback owns the name, since the caller's string may be gone when it runs.
    After(delay, [this, soundName = std::move(soundName)] { PlayOneShotSound(soundName); });
}

void SoundSheduler::PlaySound(const std::string& soundName, bool isAmbient, bool isLoop) {
    auto clip = SoundsResources::Instance().GetAudioClip(soundName);
    if (!clip) {
        engine::LogError("Can't find ", soundName, " sound");
        return;
    }
    // Noted even if the music can't be heard now, for instance because it is switched off;
    // resuming goes by this list. A name is entered once.
    if (isAmbient && !MusicIsPlaying(soundName)) activeAmbientSounds.push_back(soundName);
    // Music that was stopped a moment ago has to start again: nobody would ask for it later.
    if (!MayStart(soundName) && !(isAmbient && !MusicIsHeard(soundName))) return;
    if (isAmbient)
        PlayMusic(clip);
    else
        PlayEffect(clip, isLoop);
}

bool SoundSheduler::MayStart(const std::string& soundName) {
    double now = GetWorld().clock.now;
    double& last = soundsTime[soundName];
    // A refused request doesn't move the time. With requests at 5.00, 5.06 and 5.12 the second is
    // dropped, but the third plays, as it is measured from 5.00.
    if (now - last < MinPause) return false;
    last = now;
    return true;
}

// Stricter than MusicIsPlaying(): the clip must be in the source and actually sounding.
bool SoundSheduler::MusicIsHeard(std::string_view soundName) const {
    return ambientAudioSource && ambientAudioSource->HasClip(soundName) && ambientAudioSource->Voice().IsPlaying();
}

void SoundSheduler::PlayMusic(const SoundsResources::Clip& clip) {
    if (!ambientAudioSource) return;
    // The clip's own share of the volume is kept, so that SetMusicVolume() can work out the
    // product again. A share of 0.8 at a music volume of 0.5 gives 0.4.
    ambientAudioVolume = GetSoundVolume(clip->name);
    ambientAudioSource->audioName = clip->name;
    auto& voice = ambientAudioSource->Voice();
    voice.SetClip(clip);
    voice.SetVolume(MusicVolume() * ambientAudioVolume);
    voice.SetLoop(true);
    // The clip is in place even while music is off, but it stays silent.
    if (MusicEnabled()) voice.Play();
}

void SoundSheduler::PlayEffect(const SoundsResources::Clip& clip, bool isLoop) {
    CustomAudioSource& source = GetFreeSource();
    auto& voice = source.Voice();
    voice.SetVolume(SoundsVolume() * GetSoundVolume(clip->name));
    if (!SoundsEnabled()) return;
    voice.SetLoop(isLoop);
    // A loop keeps its clip set, so its source doesn't count as free until StopAndReset() clears
    // it.
    if (isLoop) {
        voice.SetClip(clip);
        voice.Play();
    } else {
        voice.PlayOnce(clip);
    }
    // A sound played once isn't set as the clip here; this name is how GetAudioSourceBySoundName()
    // can find it.
    source.audioName = clip->name;
}

// Sources are reused but not removed, so the pool is as large as the most that were needed at one
// time.
CustomAudioSource& SoundSheduler::GetFreeSource() {
    for (const auto& source : audioSources)
        if (source->IsFree()) return *source;
    auto& source = Owner().AddChild("AudioSource").Add<CustomAudioSource>();
    audioSources.emplace_back(source);
    return source;
}

float SoundSheduler::GetSoundVolume(const std::string& soundName) {
    // A volume in GameParameters takes precedence over the one in SoundsResources.
    if (GameParameters::GetSoundVolumeExist(soundName)) return GameParameters::GetSoundVolume(soundName);
    return SoundsResources::Instance().GetSoundVolume(soundName);
}

// --- stopping

CustomAudioSource* SoundSheduler::GetAudioSourceBySoundName(std::string_view soundName) const {
    // Searched from the newest source back, first by clip. The second pass goes by name and asks
    // whether the source is playing, because the name stays after a sound has ended. Music comes
    // last.
    for (auto source = audioSources.rbegin(); source != audioSources.rend(); ++source)
        if ((*source)->HasClip(soundName)) return source->Get();
    for (auto source = audioSources.rbegin(); source != audioSources.rend(); ++source)
        if ((*source)->audioName == soundName && (*source)->Voice().IsPlaying()) return source->Get();
    return ambientAudioSource && ambientAudioSource->HasClip(soundName) ? ambientAudioSource.Get() : nullptr;
}

void SoundSheduler::StopSound(const std::string& soundName, bool continueOnSoundEnable) {
    CustomAudioSource* source = GetAudioSourceBySoundName(soundName);
    if (!source) return;
    // Only paused: the clip and the entry in activeAmbientSounds stay, so that the music can be
    // resumed.
    if (continueOnSoundEnable) {
        source->Voice().Pause();
        return;
    }
    std::erase(activeAmbientSounds, soundName);
    source->StopAndReset();
}

void SoundSheduler::StopSoundWithDelay(std::string soundName, float delay) {
    After(delay, [this, soundName = std::move(soundName)] {
        // Looked up when the delay is over, so it concerns whatever bears the name by then, and
        // nothing if the sound is gone.
        if (CustomAudioSource* source = GetAudioSourceBySoundName(soundName)) source->StopAndReset();
    });
}

// Whether the music is wanted, not whether it is heard: it remains true while the music is paused.
bool SoundSheduler::MusicIsPlaying(std::string_view soundName) const {
    return std::ranges::find(activeAmbientSounds, soundName) != activeAmbientSounds.end();
}

// --- the player's choice

void SoundSheduler::SetSoundsState(bool enabled) {
    PlayerPort::Instance().Change(&PlayerPort::Settings::soundEnabled, enabled);
    SendUserSettings();
}

void SoundSheduler::SetMusicState(bool enabled) {
    // Without a change nothing is sent, and music that is playing isn't started anew.
    if (Settings().musicEnabled == enabled) return;
    PlayerPort::Instance().Change(&PlayerPort::Settings::musicEnabled, enabled);
    SendUserSettings();
    ResumeOrPauseMusic(enabled && applicationOnFocus);
}

// Sounds already under way keep their volume, since PlayEffect() reads it only at the start.
void SoundSheduler::SetSoundsVolume(float volume) {
    PlayerPort::Instance().Change(&PlayerPort::Settings::soundVolume, volume);
    SendUserSettingsSoon();
}

void SoundSheduler::SetMusicVolume(float volume) {
    // Applied to the source at once, so the player hears the slider move; only the sending waits.
    if (ambientAudioSource) ambientAudioSource->Voice().SetVolume(ambientAudioVolume * volume);
    PlayerPort::Instance().Change(&PlayerPort::Settings::musicVolume, volume);
    SendUserSettingsSoon();
}

void SoundSheduler::SendUserSettingsSoon() {
    // Each call starts the wait again. Changes at 0, 0.3 and 0.6 lead to one sending at 1.6.
    CancelInvoke<&SoundSheduler::SendUserSettings>();
    Invoke<&SoundSheduler::SendUserSettings>(SendDelay);
}

void SoundSheduler::ApplicationFocus(bool hasFocus) {
    applicationOnFocus = hasFocus;
    // Without a player record only the flag changes and the music is left alone.
    if (PlayerPort::Instance().hasRecord()) ResumeOrPauseMusic(MusicEnabled() && !adInProcess);
}

void SoundSheduler::ResumeOrPauseMusic(bool resume) {
    // Goes over a copy, because PlaySound() and StopSound() can both change the list. All names
    // share one source, so when several are resumed, each replaces the one before.
    for (const std::string& name : std::vector(activeAmbientSounds)) {
        if (resume)
            PlaySound(name, true, false);
        else
            StopSound(name, true);
    }
}

// --- clips

void SoundSheduler::LoadStreamingSounds() {
    for (const engine::Path& file : engine::ListFolder(GetWorld().Get<engine::Platform>().folders.shipped / "Sounds")) {
        if (file.extension() == ".meta") continue;
        LoadClip(file, [file](const SoundsResources::Clip& clip) {
            // The name is set before the clip is added, as sounds are asked for by name.
            clip->name = SoundsResources::GetSoundNameFromPath(file.string());
            if (BuildConfiguration::Instance().buildMode == BuildMode::DEVELOPER) {
                engine::Log("File path: ", file);
                engine::Log("Clip loaded: ", clip->name);
            }
            SoundsResources::Instance().AddClip(clip);
        });
    }
}

void SoundSheduler::LoadClip(engine::Path soundPath, LoadedClip onLoadingCompleted) {
    Run(AwaitClip(std::move(soundPath), std::move(onLoadingCompleted)));
}

// The arguments are taken by value, because the routine goes on after LoadClip() has returned. A
// broken clip is logged and the callback isn't called.
engine::Routine SoundSheduler::AwaitClip(engine::Path path, LoadedClip onLoadingCompleted) {
    auto clip = GetWorld().Get<engine::Platform>().audio->Load(path);
    co_await engine::Until([&] { return clip->GetState() != engine::AudioClip::State::Decoding; });
    if (clip->GetState() == engine::AudioClip::State::Broken)
        engine::LogError("Clip loading error: ", path);
    else
        onLoadingCompleted(clip);
}

} // namespace game
