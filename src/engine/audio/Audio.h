#pragma once

#include <condition_variable>
#include <deque>
#include <map>
#include <mutex>
#include <thread>

#include "engine/Ref.h"
#include "engine/audio/Mixer.h"
#include "engine/storage/Files.h"

namespace engine {

// Where sounds are heard: opens the sound device and mixes what the voices play. Without a device, or where none can
// be opened, everything runs the same but unheard, at the pace of `Advance`.
//
// The device asks for sound on a thread of its own. One lock, held for well under a millisecond, keeps it and the game
// apart.
class Audio : public Living {
public:
    enum class Output { Device, Silent };

    explicit Audio(Output output);
    ~Audio() override;
    Audio(const Audio&) = delete;
    Audio& operator=(const Audio&) = delete;

    // The clip is named after the file, and is the same for all who ask while somebody keeps it. A file that can't be
    // read leaves a broken clip, which plays nothing.
    std::shared_ptr<AudioClip> Load(const Path& file);

    // Once a frame, with the real time that has passed.
    void Advance(float seconds);

private:
    friend class Voice;

    // Reading a file, or with none unpacking what was read.
    struct Job {
        Path file;
        std::shared_ptr<AudioClip> clip;
    };

    static void Play(void* audio, uint8_t* out, int bytes);
    void Start(Mixer::Playing sound);
    void Unpack(Mixer::Playing& sound);
    void ForgetSeldomPlayed();

    void AddJob(Job job);
    void Do(const Job& job);
    void DoJobs();

    std::mutex mixerMutex;
    Mixer mixer;
    VoiceId lastVoice = 0;
    uint32_t device = 0; // 0: unheard
    std::map<Path, std::weak_ptr<AudioClip>> clips;
    double unheardFrames = 0; // what `Advance` still owes the mixer

    std::vector<std::shared_ptr<AudioClip>> unpacked;
    uint64_t plays = 0;

    std::mutex jobsMutex;
    std::condition_variable jobsChanged;
    std::deque<Job> jobs;
    bool closing = false;
    std::thread decoder;
};

} // namespace engine
