#pragma once

#include <GLES3/gl3.h>

#include "engine/graphics/GlName.h"
#include "engine/graphics/Picture.h"

namespace engine {

// A picture that cameras draw to instead of the window. It takes room on the graphics card only once it is drawn to.
class RenderTarget {
public:
    RenderTarget(int width, int height) : width(width), height(height) {}

    int Width() const { return width; }
    int Height() const { return height; }

    // Makes it the place that GL draws to.
    void Bind();
    Picture Read();

private:
    int width;
    int height;
    GlFramebuffer frame;
    GlRenderbuffer colors;
    GlRenderbuffer stencil;
};

// What the current framebuffer shows.
Picture ReadFrame(int width, int height);

} // namespace engine
