/*
 * Checks the mixer, the voices and the sound decoding with tones whose result can be worked out
 * beforehand. The mixer tests ask for frames directly; the voice tests run on a silent output
 * where Advance moves the time. The decoding tests build their files with MakeWav and MakeOgg and
 * compare loudness rather than samples, since Vorbis doesn't keep samples exactly. One test plays
 * through SDL in real time, so it waits on a clock.
 */
#include <chrono>
#include <cmath>
#include <gmock/gmock.h>

#include "engine/audio/SoundFiles.h"
#include "engine/audio/Voice.h"
#include "engine/platform/LogCapture.h"
#include "engine/storage/TemporaryFolder.h"

namespace {

using namespace engine;
using testing::Each;
using testing::FloatNear;

// One channel with the same value throughout: 0.5 becomes 16384. The level must stay below 1,
// because 32768 doesn't fit into 16 bits.
std::shared_ptr<AudioClip> Constant(float level, size_t frames) {
    auto value = static_cast<int16_t>(level * 32768);
    return std::make_shared<AudioClip>("tone", SoundData{1, frames, std::vector<int16_t>(frames, value)});
}

std::vector<float> Mix(Mixer& mixer, size_t frames) {
    // Two samples for each frame. The 99 shows where the mixer leaves something unwritten, so
    // silence has to be written as 0.
    std::vector<float> out(frames * 2, 99.f);
    mixer.Mix(out.data(), frames);
    return out;
}

TEST(Mixer, AddsSoundsByTheirVolumes) {
    Mixer mixer;
    mixer.Add({.voice = 1, .clip = Constant(0.5f, 100), .volume = 0.5f});
    mixer.Add({.voice = 2, .clip = Constant(0.25f, 50)});
    // Frame 0 holds 0.5 * 0.5 + 0.25 = 0.5. Index 101 is the right side of frame 50, where the
    // second sound is over, and index 200 is frame 100, where both are.
    auto out = Mix(mixer, 150);
    EXPECT_NEAR(out[0], 0.5f, 1e-4);
    EXPECT_NEAR(out[101], 0.25f, 1e-4);
    EXPECT_EQ(out[200], 0);
    EXPECT_FALSE(mixer.IsPlaying(1));
}

TEST(Mixer, LoopsWithoutAGap) {
    Mixer mixer;
    mixer.Add({.voice = 1, .clip = Constant(0.5f, 7), .loop = true});
    // 1000 frames run through the end of the 7-frame clip 142 times; a frame lost or added twice
    // would show as another value.
    EXPECT_THAT(Mix(mixer, 1000), Each(FloatNear(0.5f, 1e-4f)));
    EXPECT_TRUE(mixer.IsPlaying(1));
}

TEST(Mixer, NeverClicksNorCutsOff) {
    Mixer mixer;
    // Simply added, these would reach 20.
    for (int i = 0; i < 40; ++i) mixer.Add({.voice = 1, .clip = Constant(0.5f, 5000), .loop = true});
    for (float sample : Mix(mixer, 100)) EXPECT_LE(sample, 1);

    Mixer one;
    one.Add({.voice = 1, .clip = Constant(0.5f, 5000), .loop = true});
    Mix(one, 10);
    // The sound counts as over at once but still fades. With steps below 0.01, the way from 0.5 to
    // 0 takes more than 50 frames, and it must be done within the 400.
    one.ForEach(1, [](Mixer::Playing& sound) { sound.stopping = true; });
    EXPECT_FALSE(one.IsPlaying(1));
    auto out = Mix(one, 400);
    EXPECT_EQ(out.back(), 0);
    float before = 0.5f;
    for (size_t i = 0; i < out.size(); i += 2) {
        EXPECT_LT(std::abs(out[i] - before), 0.01f);
        before = out[i];
    }
}

struct SilentAudio : testing::Test {
    // Declared before the voice, which uses it, and so destroyed after it.
    Audio audio{Audio::Output::Silent};
    Voice voice{audio};
};

TEST_F(SilentAudio, PlaysAtThePaceOfTheClock) {
    // As many frames as the mix rate make exactly one second.
    voice.SetClip(Constant(0.5f, MixRate));
    EXPECT_FALSE(voice.IsPlaying());
    voice.Play();
    for (int i = 0; i < 59; ++i) audio.Advance(1 / 60.f);
    EXPECT_TRUE(voice.IsPlaying());
    // Without a new start the clip would end 1/60 s later, well within the next 0.9 s.
    voice.Play(); // from the start again
    audio.Advance(0.9f);
    EXPECT_TRUE(voice.IsPlaying());
    voice.Pause();
    EXPECT_FALSE(voice.IsPlaying());
    // Paused time doesn't count: 0.9 s were played before it, and the 0.2 s after Resume end the
    // clip.
    audio.Advance(5);
    voice.Resume();
    EXPECT_TRUE(voice.IsPlaying());
    audio.Advance(0.2f);
    EXPECT_FALSE(voice.IsPlaying());

    voice.SetLoop(true);
    voice.Play();
    audio.Advance(100);
    EXPECT_TRUE(voice.IsPlaying());
    voice.Stop();
    EXPECT_FALSE(voice.IsPlaying());
}

TEST_F(SilentAudio, ASoundPlayedOnceLeavesTheClipAlone) {
    // The loop setting holds for the voice's own clip and must not keep a sound played once going.
    voice.SetLoop(true);
    voice.PlayOnce(Constant(0.5f, MixRate));
    EXPECT_EQ(voice.Clip(), nullptr);
    EXPECT_TRUE(voice.IsPlaying());
    audio.Advance(1.1f);
    EXPECT_FALSE(voice.IsPlaying());
}

TEST(DecodeSound, ReadsWavAndOggAtAnyRate) {
    std::vector<float> tone(22050);
    std::vector<short> shorts(22050);
    for (size_t i = 0; i < tone.size(); ++i) {
        tone[i] = 0.5f * std::sin(static_cast<float>(i) * 0.1f);
        shorts[i] = static_cast<short>(tone[i] * 32767);
    }
    for (const std::string& file : {MakeWav(shorts, 22050), MakeOgg(tone, 22050)}) {
        SoundData sound = DecodeSound(file);
        EXPECT_EQ(sound.channels, 1);
        // One second at 22050 must become one second at the mix rate, give or take 100 frames.
        EXPECT_NEAR(sound.frames, MixRate, 100);
        EXPECT_NEAR(ReadSoundInfo(file).frames, sound.frames, 100);
        double power = 0;
        for (int16_t sample : sound.samples) power += static_cast<double>(sample) * sample / (32768. * 32768);
        // A sine of height 0.5 has a root mean square of 0.5 / sqrt(2), about 0.354, whatever the
        // rate.
        EXPECT_NEAR(std::sqrt(power / sound.frames), 0.5 / std::sqrt(2), 0.02);
    }
}

// SDL's "dummy" device takes sound at the true pace, as a real one does.
TEST(Audio, DecodesInTheBackgroundAndPlaysWhenReady) {
    // SDL reads this when it opens its audio, so it has to be set before the Audio is made.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    // The folder and the log come before the audio, so they are still there while it shuts down.
    TemporaryFolder folder;
    WriteFile(folder / "map_click_snd.wav", MakeWav(std::vector<short>(4410, 1000), 44100));
    WriteFile(folder / "broken_snd.ogg", "OggS, and no more");
    LogCapture log;
    Audio audio(Audio::Output::Device);
    Voice voice(audio);
    Voice broken(audio);
    auto clip = audio.Load(folder / "map_click_snd.wav");
    EXPECT_EQ(clip->name, "map_click_snd");
    voice.PlayOnce(clip);
    broken.PlayOnce(audio.Load(folder / "broken_snd.ogg"));
    // The voice counts as playing from the call on, even if the clip isn't decoded yet.
    EXPECT_TRUE(voice.IsPlaying());
    auto start = std::chrono::steady_clock::now();
    // A file that can't be decoded has to end its voice too; the five seconds keep a failure from
    // hanging the test.
    while ((voice.IsPlaying() || broken.IsPlaying()) &&
           std::chrono::steady_clock::now() - start < std::chrono::seconds(5)) {
        audio.Advance(0.001f);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_FALSE(voice.IsPlaying());
    EXPECT_FALSE(broken.IsPlaying());
    EXPECT_EQ(clip->GetState(), AudioClip::State::Ready);
    // The clip lasts 0.1 s, so it can't be over much sooner if the device sets the pace.
    EXPECT_GT(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(60));
    EXPECT_TRUE(log.Has("broken_snd.ogg: it is no Ogg Vorbis file"));
}

// Only what is played is unpacked, and a long piece runs through its end without a break.
TEST(Audio, MusicIsUnpackedWhileItPlays) {
    std::vector<float> tone(12 * MixRate);
    for (size_t i = 0; i < tone.size(); ++i) tone[i] = 0.5f * std::sin(static_cast<float>(i) * 0.05f);
    std::string file = MakeOgg(tone, MixRate);
    auto clip = std::make_shared<AudioClip>();
    clip->Finish(file, ReadSoundInfo(file));
    ASSERT_TRUE(clip->Streams());
    EXPECT_EQ(clip->Frames(), tone.size());

    Mixer mixer;
    // The stream belongs to this one playing of the clip, and holds its place in the compressed
    // data.
    mixer.Add({.voice = 1, .clip = clip, .loop = true, .stream = std::make_unique<SoundStream>(clip)});
    // 25 seconds pass the end of the 12-second piece twice. In any one second, silence of a little
    // over a tenth would push the loudness out of the tolerance.
    for (int second = 0; second < 25; ++second) {
        auto out = Mix(mixer, MixRate);
        double power = 0;
        for (float sample : out) power += sample * sample;
        EXPECT_NEAR(std::sqrt(power / static_cast<double>(out.size())), 0.5 / std::sqrt(2), 0.02) << second;
    }
}

} // namespace
