/*
 * Converts between world units and pixels by way of a square from -1 to 1. The pixel area gives
 * the aspect, the aspect shapes the view matrix, and both point conversions go through that
 * matrix, each undoing the other.
 */
#include "engine/graphics/Camera.h"

#include "engine/graphics/Display.h"

namespace engine {

static const Register<Camera> known;

Rect Camera::PixelArea() const {
    Vec2 whole = target ? Vec2{static_cast<float>(target->Width()), static_cast<float>(target->Height())}
                        : GetWorld().Get<Display>().Size();
    return {whole * viewport.min, whole * viewport.max};
}

float Camera::Aspect() const {
    Vec2 pixels = PixelArea().Size();
    return pixels.y > 0 ? pixels.x / pixels.y : 1;
}

Matrix Camera::ViewMatrix(float aspect) const {
    // With size 5 and aspect 2 the square is stretched to 10 by 5, so the inverse takes a point 10
    // units to the right of the camera to x = 1.
    Matrix place = Matrix::Of(Owner().Position(), Owner().Rotation(), {size * aspect, size});
    return place.Inverse();
}

Rect Camera::ViewBounds() const {
    Vec2 half{size * Aspect(), size};
    return {Owner().Position() - half, Owner().Position() + half};
}

Vec2 Camera::ScreenToWorld(Vec2 screenPoint) const {
    Rect area = PixelArea();
    return ViewMatrix(Aspect()).Inverse() * ((screenPoint - area.min) / area.Size() * 2 - Vec2{1, 1});
}

Vec2 Camera::WorldToScreen(Vec2 worldPoint) const {
    Rect area = PixelArea();
    return area.min + (ViewMatrix(Aspect()) * worldPoint + Vec2{1, 1}) * 0.5f * area.Size();
}

} // namespace engine
