#include <gtest/gtest.h>
#include <numeric>

#include "engine/Platform.h"
#include "engine/platform/LogCapture.h"
#include "foundation/random/ExtentionMethods.h"
#include "foundation/sound/SoundSheduler.h"
#include "foundation/tuning/GameParameters.h"

namespace {

using namespace game;

// A world with three sounds of a second each, and a player who has logged in.
struct SoundTest : testing::Test {
    engine::World world{engine::Headless, 1};
    PlayerPort& player = PlayerPort::Instance();
    int sent = 0;
    SoundSheduler* scheduler = nullptr;
    CustomAudioSource* music = nullptr;

    void SetUp() override {
        player.hasRecord = [] { return true; };
        player.sendSettings = [this] { ++sent; };
        auto& assets = world.Create("Assets");
        auto& sounds = assets.Add<SoundsResources>();
        assets.Add<ConfigAssetsManager>().configAssets = {&sounds};
        for (const char* name : {"click_snd", "fire_snd", "theme", "other"})
            sounds.AddClip(std::make_shared<engine::AudioClip>(name, engine::SoundData{.frames = engine::MixRate}));

        auto& object = world.Create("Sound");
        music = &object.AddChild("Music").Add<CustomAudioSource>();
        scheduler = &object.Add<SoundSheduler>();
        Set("ambientAudioSource", engine::Ref<CustomAudioSource>(music));
        Wait(0.2f);
    }
    template <class V> void Set(std::string_view field, const V& value) {
        size_t hint = 0;
        auto& type = *scheduler->Type().fields;
        *static_cast<V*>(type.Find(field, hint)->In(scheduler)) = value;
    }
    void Wait(float seconds) { world.Run(std::chrono::duration<double>(seconds)); }
    // Effects that are heard now.
    int Playing() {
        int count = 0;
        for (auto& child : scheduler->Owner().Children())
            count += child->name == "AudioSource" && child->Get<CustomAudioSource>()->Voice().IsPlaying();
        return count;
    }
    bool MusicHeard() { return music->Voice().IsPlaying(); }
};

TEST_F(SoundTest, TheSameSoundWaitsATenthOfASecondAndSourcesAreUsedAgain) {
    scheduler->PlayOneShotSound("click_snd");
    scheduler->PlayOneShotSound("click_snd");
    scheduler->PlayOneShotSound("fire_snd");
    EXPECT_EQ(Playing(), 2);
    Wait(0.15f);
    SoundSheduler::Play("click_snd", 0.5f);
    EXPECT_EQ(Playing(), 2);
    Wait(0.55f);
    EXPECT_EQ(Playing(), 3);
    Wait(1.5f);
    EXPECT_EQ(Playing(), 0);
    scheduler->PlayLoopSound("fire_snd");
    EXPECT_EQ(scheduler->Owner().ChildCount(), 4u);
    Wait(3);
    EXPECT_EQ(Playing(), 1);
    scheduler->StopSound("fire_snd");
    EXPECT_EQ(Playing(), 0);
}

TEST_F(SoundTest, UnknownSoundsAreLoggedAndChangeNothing) {
    engine::LogCapture log;
    scheduler->PlayAmbientSound("nothing");
    EXPECT_TRUE(log.Has("Can't find nothing sound"));
    EXPECT_FALSE(scheduler->MusicIsPlaying("nothing"));
}

TEST_F(SoundTest, MusicFollowsTheSwitchAndTheFocus) {
    scheduler->SetMusicState(false);
    EXPECT_EQ(sent, 1);
    scheduler->PlayAmbientSound("theme");
    EXPECT_TRUE(scheduler->MusicIsPlaying("theme"));
    EXPECT_FALSE(MusicHeard());
    Wait(0.2f);
    scheduler->SetMusicState(true);
    EXPECT_TRUE(MusicHeard());

    auto& platform = world.Get<engine::Platform>();
    platform.focusChanged(false);
    EXPECT_FALSE(MusicHeard());
    EXPECT_FALSE(scheduler->SoundsEnabled());
    Wait(0.2f);
    scheduler->adInProcess = true;
    platform.focusChanged(true);
    EXPECT_FALSE(MusicHeard());
    scheduler->adInProcess = false;
    platform.focusChanged(true);
    EXPECT_TRUE(MusicHeard());

    platform.focusChanged(false); // for less than a tenth of a second
    platform.focusChanged(true);
    scheduler->SetMusicState(false);
    scheduler->SetMusicState(true);
    EXPECT_TRUE(MusicHeard());

    scheduler->StopSound("theme", true);
    EXPECT_TRUE(scheduler->MusicIsPlaying("theme"));
    scheduler->StopSound("theme");
    EXPECT_FALSE(scheduler->MusicIsPlaying("theme"));
}

TEST_F(SoundTest, ADraggedSliderIsSentOnceWhenItRests) {
    scheduler->PlayAmbientSound("theme");
    GameParameters::Instance().soundsVolume["theme"] = 0.5f;
    Wait(0.2f);
    scheduler->PlayAmbientSound("theme");
    for (int step = 2; step <= 8; ++step) {
        scheduler->SetMusicVolume(step / 10.f);
        Wait(0.05f);
    }
    EXPECT_FLOAT_EQ(music->Voice().Volume(), 0.4f);
    Wait(0.8f);
    EXPECT_EQ(sent, 0);
    Wait(0.4f);
    EXPECT_EQ(sent, 1);
}

TEST(SoundNames, ComeFromTheFile) {
    EXPECT_EQ(SoundsResources::GetSoundNameFromPath(R"(C:\sounds\map_click_snd.wav)"), "map_click_snd");
    EXPECT_EQ(SoundsResources::GetSoundNameFromPath("folder/m3_swap_snd.ogg"), "m3_swap_snd");
}

TEST(Picks, ShufflesKeepEveryElementAndLeaveTheWorldsChanceAlone) {
    engine::World world{engine::Headless, 1};
    std::vector<int> list{1, 2, 3, 4, 5};
    ExtentionMethods::Shuffle(list);
    engine::Random before = world.random;
    ExtentionMethods::Shuffle(list);
    EXPECT_EQ(before.Value(), world.random.Value());
    EXPECT_EQ(std::accumulate(list.begin(), list.end(), 0), 15);
    EXPECT_TRUE(std::ranges::count(list, ExtentionMethods::Random(list)));
}

} // namespace
