/*
 * Opens an SDL window with an OpenGL ES 3 context, shows its frames and closes both again. The
 * constructor goes from video subsystem to attributes, window and context, each step needing the
 * one before, and throws with SDL's reason when one of these can't be had.
 */
#include "engine/graphics/Window.h"

#include <GLES3/gl3.h>
#include <stdexcept>
#include <string_view>

namespace engine {

namespace {

[[noreturn]] void Fail(const char* trouble) { throw std::runtime_error(std::string(trouble) + ": " + SDL_GetError()); }

} // namespace

Window::Window(const std::string& title, int width, int height) {
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("there is no screen to draw on");
    // SDL reads these attributes while it creates the window and the context, so they have to be
    // set before both.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
    window.reset(SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                                  SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI));
    if (!window) Fail("the window can't be opened");
    context = SDL_GL_CreateContext(window.get());
    if (!context) Fail("OpenGL ES 3 is needed");
    SDL_GL_SetSwapInterval(1);
}

Window::~Window() {
    // The order matters: the context belongs to the window, and the window to the video subsystem.
    // Left to its unique_ptr, the window would be destroyed only after the subsystem had quit.
    SDL_GL_DeleteContext(context);
    window.reset();
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

int Window::PixelWidth() const {
    int width = 0;
    SDL_GL_GetDrawableSize(window.get(), &width, nullptr);
    return width;
}

int Window::PixelHeight() const {
    int height = 0;
    SDL_GL_GetDrawableSize(window.get(), nullptr, &height);
    return height;
}

// The desktop kind of full screen contains this bit too, so what SetFullScreen chose is
// recognised.
bool Window::FullScreen() const { return SDL_GetWindowFlags(window.get()) & SDL_WINDOW_FULLSCREEN; }

void Window::SetFullScreen(bool on) { SDL_SetWindowFullscreen(window.get(), on ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0); }

void Window::SetSize(int width, int height) { SDL_SetWindowSize(window.get(), width, height); }

void Window::Present() {
    SDL_GL_SwapWindow(window.get());
    // Where no display takes the frames, nothing would ever make the driver draw them, and they would fill the memory.
    if (SDL_GetCurrentVideoDriver() == std::string_view("offscreen")) glFinish();
}

} // namespace engine
