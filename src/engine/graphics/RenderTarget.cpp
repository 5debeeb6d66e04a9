/*
 * Draws to a framebuffer outside the window and copies framebuffers into a Picture with the top
 * row first. The first Bind makes the GL objects, later ones only bind them, so a GL context must
 * be current by then. Read leaves framebuffer 0 bound; drawing on to the target needs another
 * Bind.
 */
#include "engine/graphics/RenderTarget.h"

#include <algorithm>
#include <stdexcept>

namespace engine {

void RenderTarget::Bind() {
    if (frame) {
        glBindFramebuffer(GL_FRAMEBUFFER, frame);
        return;
    }
    frame = GlFramebuffer::Make();
    colors = GlRenderbuffer::Make();
    stencil = GlRenderbuffer::Make();
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glBindRenderbuffer(GL_RENDERBUFFER, colors);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, width, height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, colors);
    glBindRenderbuffer(GL_RENDERBUFFER, stencil);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, width, height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, stencil);
    if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE)
        throw std::runtime_error("the graphics card can't draw to a picture of " + std::to_string(width) + " x " +
                                 std::to_string(height));
    // New storage has undefined contents. Later calls return early and keep what was drawn.
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
}

Picture RenderTarget::Read() {
    Bind();
    Picture picture = ReadFrame(width, height);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    return picture;
}

Picture ReadFrame(int width, int height) {
    Picture picture(width, height);
    glPixelStorei(GL_PACK_ALIGNMENT, 4);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
    // GL delivers the bottom row first. Of 5 rows, 0 and 4 change places, then 1 and 3, and 2
    // stays.
    for (int y = 0; y < height / 2; ++y)
        std::swap_ranges(picture.At(0, y), picture.At(0, y) + width * 4, picture.At(0, height - 1 - y));
    return picture;
}

} // namespace engine
