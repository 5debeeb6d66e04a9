#pragma once

#include "engine/World.h"

namespace engine {

class Window;

// The surface that the world is seen on. Without a window it has a size all the same, so that layout and cameras work
// as ever.
class Display : public Service {
public:
    // Follows the size of the window from now on.
    void Show(Window& shown) { window = &shown; }
    Window* GetWindow() const { return window; }

    // In pixels.
    Vec2 Size() const;
    // For a world without a window.
    void SetSize(Vec2 to) { size = to; }

    // What no camera hole or rounded corner covers, in pixels from the bottom left.
    Rect SafeArea() const { return {safeMin, Size() - safeMax}; }
    // How much is covered at the left and bottom, and at the right and top.
    void SetCovered(Vec2 leftBottom, Vec2 rightTop) {
        safeMin = leftBottom;
        safeMax = rightTop;
    }

private:
    Window* window = nullptr;
    Vec2 size{1280, 720};
    Vec2 safeMin;
    Vec2 safeMax;
};

} // namespace engine
