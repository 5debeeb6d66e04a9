#pragma once

#include <SDL2/SDL.h>
#include <memory>
#include <string>

namespace engine {

// The game's window with its GL context. Started with SDL_VIDEODRIVER=offscreen it draws as ever, but is seen nowhere.
class Window {
public:
    // Throws std::runtime_error where the machine can't draw.
    Window(const std::string& title, int width, int height);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    int PixelWidth() const;
    int PixelHeight() const;

    bool FullScreen() const;
    void SetFullScreen(bool on);
    // In the units of the mouse; on a fine screen one of them is several pixels.
    void SetSize(int width, int height);

    // Shows what was drawn.
    void Present();

    SDL_Window* Handle() const { return window.get(); }

private:
    struct Close {
        void operator()(SDL_Window* window) const { SDL_DestroyWindow(window); }
    };
    std::unique_ptr<SDL_Window, Close> window;
    SDL_GLContext context = nullptr;
};

} // namespace engine
