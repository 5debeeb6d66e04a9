/*
 * Spreads the work over three threads: the game loads and starts sounds, a decoder reads and
 * unpacks them, and the device's thread mixes through Play. A started sound waits in the mixer
 * until its clip is there; Advance asks for the unpacking of those whose file has arrived since,
 * and drops what has ended or is seldom played. mixerMutex guards the mixer and the unpacked
 * samples, jobsMutex the queue; where both are needed, mixerMutex is taken first. Without a device
 * there is no decoder thread, and Load reads the file itself before it returns.
 */
#include "engine/audio/Audio.h"

#include <SDL.h>
#include <algorithm>
#include <numeric>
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
    // With no changes allowed, SDL converts for the device, so Play can count on stereo floats at
    // MixRate.
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (device == 0) {
        LogWarning("The game is silent, no sound device: ", SDL_GetError());
        return;
    }
    decoder = std::thread([this] { DoJobs(); });
    SDL_PauseAudioDevice(device, 0);
}

Audio::~Audio() {
    if (device == 0) return;
    // Closed first, so that Play no longer runs while the rest is taken down.
    SDL_CloseAudioDevice(device);
    {
        std::lock_guard lock(jobsMutex);
        // Set under the lock, or the decoder could miss it between its check and its sleep, and
        // join would wait for ever.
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
    if (device == 0)
        Do({file, clip});
    else
        AddJob({file, clip});
    return clip;
}

// --- in the background

void Audio::AddJob(Job job) {
    {
        std::lock_guard lock(jobsMutex);
        // Somebody is waiting for a sound that is to be unpacked.
        jobs.insert(job.file.empty() ? jobs.begin() : jobs.end(), std::move(job));
    }
    jobsChanged.notify_all();
}

void Audio::Do(const Job& job) {
    AudioClip& clip = *job.clip;
    try {
        if (job.file.empty()) {
            // Decoded before the lock is taken, or the device's thread would have to wait that
            // long for its sound.
            auto samples = std::make_shared<SoundData>(DecodeSound(clip.Packed()));
            std::lock_guard lock(mixerMutex);
            clip.unpacked = std::move(samples);
            return;
        }
        auto bytes = ReadFile(job.file);
        if (!bytes) throw std::runtime_error("there is no such file");
        SoundInfo info = ReadSoundInfo(*bytes);
        clip.Finish(std::move(*bytes), info);
    } catch (const std::exception& error) {
        LogError("Can't play ", job.file.empty() ? Path(clip.name) : job.file, ": ", error.what());
        clip.Break();
    }
}

void Audio::DoJobs() {
    for (;;) {
        std::unique_lock lock(jobsMutex);
        jobsChanged.wait(lock, [this] { return closing || !jobs.empty(); });
        if (closing) return;
        Job job = std::move(jobs.front());
        jobs.pop_front();
        // Do takes mixerMutex, and Start holds that while AddJob wants this lock: keeping it here
        // could block both for ever.
        lock.unlock();
        Do(job);
    }
}

// --- what is heard

void Audio::Start(Mixer::Playing sound) {
    std::lock_guard lock(mixerMutex);
    sound.clip->lastPlayed = ++plays;
    if (sound.clip->GetState() == AudioClip::State::Ready) Unpack(sound);
    mixer.Add(std::move(sound));
}

void Audio::Unpack(Mixer::Playing& sound) {
    AudioClip& clip = *sound.clip;
    if (device == 0 || clip.unpacked || clip.unpacking) return;
    if (clip.Streams()) {
        // Every playing sound gets a stream of its own, as a stream has just one position.
        sound.stream = std::make_unique<SoundStream>(sound.clip);
        return;
    }
    clip.unpacking = true;
    unpacked.push_back(sound.clip);
    AddJob({{}, sound.clip});
}

// A level needs some forty effects again and again; the rest would only take room.
void Audio::ForgetSeldomPlayed() {
    // 45 seconds of sound, 1984500 frames. Dropping a clip's samples doesn't cut off a sound that
    // plays, which shares them.
    constexpr size_t MostFrames = 45 * MixRate;
    auto frames = [](size_t sum, const auto& clip) { return sum + clip->Frames(); };
    while (std::accumulate(unpacked.begin(), unpacked.end(), size_t{0}, frames) > MostFrames) {
        auto oldest = std::ranges::min_element(unpacked, {}, [](const auto& clip) { return clip->lastPlayed; });
        if (!(*oldest)->unpacked && (*oldest)->GetState() == AudioClip::State::Ready) return; // it is being done
        (*oldest)->unpacked.reset();
        (*oldest)->unpacking = false;
        unpacked.erase(oldest);
    }
}

void Audio::Play(void* audio, uint8_t* out, int bytes) {
    auto& self = *static_cast<Audio*>(audio);
    std::lock_guard lock(self.mixerMutex);
    self.mixer.Mix(reinterpret_cast<float*>(out), bytes / (2 * sizeof(float)));
}

void Audio::Advance(float seconds) {
    std::lock_guard lock(mixerMutex);
    if (device == 0) {
        unheardFrames += static_cast<double>(seconds) * MixRate;
        auto frames = static_cast<size_t>(unheardFrames);
        // The fraction is kept for the next call: of 736.5 frames due, 736 are skipped and 0.5
        // stays, so time doesn't drift.
        unheardFrames -= static_cast<double>(frames);
        mixer.Skip(frames);
    }
    mixer.RemoveEnded();
    mixer.ForEachWaiting([this](Mixer::Playing& sound) { Unpack(sound); });
    ForgetSeldomPlayed();
}

} // namespace engine
