#pragma once

#include <optional>

#include "engine/graphics/Camera.h"
#include "engine/graphics/GpuPainter.h"

namespace engine {

class Window;

// Draws a world, once each frame, through its cameras. A world gets one with `Show`; without it nothing is drawn:
//
//     Window window("Mirefold", 1280, 720);
//     Sprites().Open("content/atlas/atlas.json", std::make_shared<GpuSheet>());
//     World world;
//     world.Get<Graphics>().Show(window);
class Graphics : public Service {
public:
    explicit Graphics(World& world);

    // The window must outlive the world.
    void Show(Window& window);
    bool CanDraw() const { return painter.has_value(); }

    // Off, only the pictures asked for are drawn. A script that looks now and then plays the time between much faster.
    bool drawsFrames = true;

    // What all cameras, or one, see at this moment, drawn at any size. Blank where nothing can be drawn.
    Picture TakePicture(int width, int height);
    Picture TakePicture(const Camera& camera, int width, int height);

    // Of the last frame.
    size_t DrawCalls() const { return drawCalls; }

private:
    void DrawFrame();
    void Paint();

    World& world;
    Window* window = nullptr;
    std::optional<GpuPainter> painter;
    Batch batch;
    size_t drawCalls = 0;
};

} // namespace engine
