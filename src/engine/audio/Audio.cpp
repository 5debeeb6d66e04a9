#include "engine/audio/Audio.h"

#include <SDL.h>
#include <stdexcept>

#include "engine/platform/Log.h"

namespace engine {

Audio::Audio(Output output) {
    if (output == Output::Silent) return;
    SDL_AudioSpec wanted{};
    wanted.freq = MixRate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 512;
    wanted.callback = &Audio::Play;
    wanted.userdata = this;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (device == 0) {
        LogWarning("The game is silent, no sound device: ", SDL_GetError());
        return;
    }
    decoder = std::thread([this] { DecodeAll(); });
    SDL_PauseAudioDevice(device, 0);
}

Audio::~Audio() {
    if (device == 0) return;
    SDL_CloseAudioDevice(device);
    {
        std::lock_guard lock(jobsMutex);
        closing = true;
    }
    jobsChanged.notify_all();
    decoder.join();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

std::shared_ptr<AudioClip> Audio::Load(const Path& file) {
    std::weak_ptr<AudioClip>& known = clips[file];
    if (auto clip = known.lock()) return clip;
    auto clip = std::make_shared<AudioClip>();
    known = clip;
    clip->name = file.stem().string();
    Job job{file, clip};
    if (device == 0) {
        // Nobody will hear it: how long it lasts is all there is to know.
        Decode(job, SoundDetail::LengthOnly);
        return clip;
    }
    {
        std::lock_guard lock(jobsMutex);
        jobs.push_back(std::move(job));
    }
    jobsChanged.notify_all();
    return clip;
}

void Audio::Decode(const Job& job, SoundDetail detail) {
    try {
        auto bytes = ReadFile(job.file);
        if (!bytes) throw std::runtime_error("there is no such file");
        job.clip->Finish(DecodeSound(*bytes, detail));
    } catch (const std::exception& error) {
        LogError("Can't play ", job.file, ": ", error.what());
        job.clip->Break();
    }
}

void Audio::DecodeAll() {
    for (;;) {
        std::unique_lock lock(jobsMutex);
        jobsChanged.wait(lock, [this] { return closing || !jobs.empty(); });
        if (closing) return;
        Job job = std::move(jobs.front());
        jobs.pop_front();
        lock.unlock();
        Decode(job, SoundDetail::Everything);
    }
}

void Audio::Play(void* audio, uint8_t* out, int bytes) {
    auto& self = *static_cast<Audio*>(audio);
    std::lock_guard lock(self.mixerMutex);
    self.mixer.Mix(reinterpret_cast<float*>(out), bytes / (2 * sizeof(float)));
}

void Audio::Advance(float seconds) {
    std::lock_guard lock(mixerMutex);
    if (device == 0 && !suspended) {
        unheardFrames += static_cast<double>(seconds) * MixRate;
        auto frames = static_cast<size_t>(unheardFrames);
        unheardFrames -= static_cast<double>(frames);
        mixer.Skip(frames);
    }
    mixer.RemoveEnded();
}

void Audio::SetMasterVolume(float volume) {
    std::lock_guard lock(mixerMutex);
    mixer.masterVolume = volume;
}

void Audio::Suspend(bool suspend) {
    suspended = suspend;
    if (device != 0) SDL_PauseAudioDevice(device, suspend);
}

} // namespace engine
