#pragma once

#include <gmock/gmock.h>

#include "../storage/TemporaryFolder.h"
#include "engine/scenes/Content.h"

// A world without a window, and a folder for the animation files of one test.
struct AnimationFiles : testing::Test {
    engine::World world{engine::Headless, 1};
    engine::TemporaryFolder folder;

    void Write(const std::string& name, const std::string& text) {
        engine::WriteFile(folder / ("animations/" + name + ".xml"), text);
        world.Get<engine::Content>().AddFolder(folder.path);
    }
    // In frames of a hundredth of a second.
    void Play(float seconds) {
        for (long left = std::lround(seconds * 100); left > 0; --left) world.Step(0.01f);
    }
};
