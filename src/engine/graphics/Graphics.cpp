/*
 * Fills one batch of vertices with what the cameras of a world see and hands it to the painter,
 * for the window in each Draw phase or for a picture on request. Both ways share the batch, so
 * each clears it first and paints it before it returns. The painter exists only after `Show`;
 * until then frames are skipped and pictures stay blank.
 */
#include "engine/graphics/Graphics.h"

#include "engine/graphics/Display.h"
#include "engine/graphics/DrawList.h"
#include "engine/graphics/SpriteCatalogue.h"
#include "engine/graphics/Window.h"

namespace engine {

Graphics::Graphics(World& world) : world(world) {
    world.In(Phase::Draw).Connect(*this, [this] {
        if (painter && drawsFrames) DrawFrame();
    });
}

void Graphics::Show(Window& shown) {
    window = &shown;
    painter.emplace();
    world.Get<Display>().Show(shown);
}

void Graphics::DrawFrame() {
    batch.Clear();
    auto& list = world.Get<DrawList>();
    for (const Camera* camera : list.Cameras()) list.Draw(batch, *camera, camera->target.get(), camera->PixelArea());
    drawCalls = batch.DrawCallCount();
    Paint();
    window->Present();
}

void Graphics::Paint() {
    // `Since(0)` is the whole batch, so the catalogue goes through it before its pictures are
    // handed to the painter.
    Sprites().PrepareFor(batch.Since(0));
    painter->Draw(batch, Sprites().Pictures());
}

Picture Graphics::TakePicture(int width, int height) {
    if (!painter) return Picture(width, height);
    RenderTarget target(width, height);
    Vec2 size{static_cast<float>(width), static_cast<float>(height)};
    batch.Clear();
    auto& list = world.Get<DrawList>();
    // Cameras with a target of their own are left out. Viewports are parts of the whole: in a
    // picture 200 wide, a `min.x` of 0.5 starts at pixel 100.
    for (const Camera* camera : list.Cameras())
        if (!camera->target)
            list.Draw(batch, *camera, &target, {size * camera->viewport.min, size * camera->viewport.max});
    Paint();
    return target.Read();
}

Picture Graphics::TakePicture(const Camera& camera, int width, int height) {
    if (!painter) return Picture(width, height);
    RenderTarget target(width, height);
    batch.Clear();
    world.Get<DrawList>().Draw(batch, camera, &target, {{}, {static_cast<float>(width), static_cast<float>(height)}});
    Paint();
    return target.Read();
}

} // namespace engine
