#pragma once

#include <cstdlib>
#include <cstring>
#include <gmock/gmock.h>

#include "engine/graphics/GpuPainter.h"
#include "engine/graphics/GpuSheet.h"
#include "engine/graphics/SpriteCatalogue.h"
#include "engine/graphics/Window.h"

namespace engine {

// Real drawing that nobody sees: one window for all tests, which read back what they drew.
class GpuFixture : public testing::Test {
protected:
    struct Gpu {
        static Window Open() {
            setenv("SDL_VIDEODRIVER", "offscreen", 1);
            return Window("tests", 64, 64);
        }
        Window window = Open();
        GpuPainter painter;
    };
    static Gpu& TheGpu() {
        static Gpu gpu;
        return gpu;
    }

    void SetUp() override {
        TheGpu();
        sheet = std::make_shared<GpuSheet>();
        Sprites().Reset(sheet);
    }
    void TearDown() override { Sprites().Reset(); }

    static Picture Filled(int width, int height, const Color& color) {
        Picture picture(width, height);
        uint32_t packed = PackColor(color);
        for (int i = 0; i < width * height; ++i) std::memcpy(&picture.pixels[i * 4], &packed, 4);
        return picture;
    }

    std::shared_ptr<GpuSheet> sheet;
};

// "#RRGGBB" of a pixel, counted from the top left.
inline std::string At(const Picture& picture, int x, int y) {
    const uint8_t* p = picture.At(x, y);
    std::string text;
    ToText(Color{p[0] / 255.f, p[1] / 255.f, p[2] / 255.f, 1}, text);
    return text;
}

} // namespace engine
