#pragma once

#include <gmock/gmock.h>

#include "engine/input/Input.h"
#include "engine/scenes/SceneFile.h"
#include "engine/ui/Canvas.h"

// An interface without a window, and a hand that uses it. The screen is 1280 by 720; with the canvas `Read` makes, a
// reference pixel is a pixel.
struct Interface : testing::Test {
    engine::World world{engine::Headless, 1};
    engine::Input& input = world.Get<engine::Input>();

    void Read(const std::string& body) {
        engine::Object& screen = world.Create("Screen");
        screen.SetActive(false); // its components wake when all of them are there
        engine::SceneFile::Read(
            "<Scene><Object name='Canvas'><Canvas/><PointerRaycaster/>" + body + "</Object></Scene>", "test", screen);
        screen.SetActive(true);
        Step();
    }
    engine::Object& Find(std::string_view name) { return *world.ActiveScene().FindBelow(name); }
    template <class T> T& Get(std::string_view name) { return *Find(name).Get<T>(); }

    // Where the middle of an element is on the screen.
    engine::Vec2 On(std::string_view name) { return On(Find(name)); }
    static engine::Vec2 On(const engine::Object& element) {
        auto corners = element.WorldCorners();
        return (corners[0] + corners[2]) * 36 + engine::Vec2{640, 360};
    }
    void Step(int frames = 1) {
        for (int i = 0; i < frames; ++i) world.Step(1 / 60.f);
    }
    // Until everything that was asked of the hand is done.
    void Play() {
        do Step();
        while (!input.IsIdle());
    }
    void Click(std::string_view name, int button = 0) {
        input.ClickAt(On(name), button);
        Play();
    }
    void Drag(engine::Vec2 from, engine::Vec2 by, int steps = 10) {
        input.PressPointer(from);
        Play();
        for (int i = 1; i <= steps; ++i) {
            input.MovePointer(from + by * (static_cast<float>(i) / steps));
            Step();
        }
    }
};
