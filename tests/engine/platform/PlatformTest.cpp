/*
 * Runs whole headless worlds and checks what their platform and sounds do. World time passes only
 * through Run, so delays are tested without waiting, and the end of a world's scope is part of
 * each test.
 */
#include <gtest/gtest.h>

#include "engine/Platform.h"
#include "engine/audio/AudioSource.h"
#include "engine/net/FakeHttp.h"

namespace {

using namespace engine;
using namespace std::chrono_literals;

TEST(Platform, AHeadlessWorldLeavesNoTrace) {
    Path folder;
    {
        World world{Headless};
        Platform& platform = world.Get<Platform>();
        folder = platform.folders.persistent;
        EXPECT_TRUE(WriteFile(folder / "levels.xml", "<levels/>"));
        platform.preferences->SetInt("level", 3);
        EXPECT_TRUE(platform.preferences->SaveAndWait());
        EXPECT_EQ(ListFolder(folder).size(), 1u);

        auto& http = static_cast<FakeHttp&>(*platform.http);
        // The reply takes 1 s of world time: after 0.9 s the request is open, after 1.1 s it is
        // done.
        http.server = [](const HttpCall&) { return FakeHttp::Reply{.body = "ok", .delay = 1}; };
        auto request = http.Get("http://game/login");
        world.Run(0.9s);
        EXPECT_FALSE(request->IsDone());
        world.Run(0.2s);
        EXPECT_TRUE(request->Succeeded());
    }
    EXPECT_FALSE(std::filesystem::exists(folder));
}

TEST(AudioSource, PlaysWithItsObjectAndMayOutliveTheDevice) {
    World world{Headless};
    Object& wheel = world.Create("Wheel");
    AudioSource& source = wheel.Add<AudioSource>();
    Voice& voice = source.GetVoice();
    voice.SetClip(std::make_shared<AudioClip>("spin", SoundData{1, MixRate / 10, {}}));
    // The clip is much shorter than the second that follows, so without the loop the voice would
    // have stopped by itself.
    voice.SetLoop(true);
    source.Play();
    world.Run(1s);
    EXPECT_TRUE(voice.IsPlaying());
    wheel.SetActive(false);
    EXPECT_FALSE(voice.IsPlaying());
    wheel.SetActive(true);
    // The voice is left playing on purpose: the world now goes down with a source that is still in
    // use.
    source.Play();
}

} // namespace
