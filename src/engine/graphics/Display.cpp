/*
 * Measures the window in pixels, or gives the stored size while there is none.
 */
#include "engine/graphics/Display.h"

#include "engine/graphics/Window.h"

namespace engine {

Vec2 Display::Size() const {
    if (!window) return size;
    return {static_cast<float>(window->PixelWidth()), static_cast<float>(window->PixelHeight())};
}

} // namespace engine
