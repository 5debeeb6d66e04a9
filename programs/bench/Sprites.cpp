/*
 * Compares a frame of 10,000 moving sprites in a world with a bare loop that writes their
 * vertices. Both take the places from PlaceOf, so the arithmetic of the movement costs both the
 * same, and both fill one shared batch, which each clears first.
 */
#include "Bench.h"
#include "engine/graphics/DrawList.h"
#include "engine/graphics/SpriteCatalogue.h"
#include "engine/graphics/SpriteRenderer.h"

using namespace engine;

// A frame of 10,000 sprites that all move, as components of a world, against a plain loop that fills the same vertices.
// What the graphics card then does with them is the same for both, so neither is drawn.

namespace {

constexpr int Count = 10000;

Vec2 PlaceOf(int index, double time) {
    auto phase = static_cast<float>(time) + static_cast<float>(index);
    // A grid of 125 columns and 80 rows, each sprite swaying by 0.05 about its place. Index 130 is
    // column 5 of row 1, around x = -4.6 and y = -4.68.
    return {static_cast<float>(index % 125) * 0.08f - 5 + 0.05f * std::sin(phase),
            static_cast<float>(index / 125) * 0.12f - 4.8f + 0.05f * std::cos(phase)};
}

struct Wanderer : Component {
    int index = 0;
    void Update() { Owner().SetLocalPosition(PlaceOf(index, GetWorld().clock.now)); }
};

bench::Result Measure() {
    Sprite sprite = Sprites().Make("dot", Picture(16, 16), 200);
    World world(Headless, 1);
    auto& camera = world.Create("Camera").Add<Camera>();
    for (int i = 0; i < Count; ++i) {
        Object& object = world.Create("Sprite");
        object.Add<SpriteRenderer>().sprite = sprite;
        object.Add<Wanderer>().index = i;
    }

    Batch batch;
    double time = 0;
    auto byHand = [&] {
        // The loop keeps its own time, as it must not step the world.
        time += 1 / 60.;
        batch.Clear();
        batch.BeginPass({nullptr, camera.PixelArea(), camera.ViewMatrix(camera.Aspect()), camera.background});
        // Room for four vertices a sprite, which is why `v` moves on by 4.
        Vertex* v = batch.Add(Count);
        Vec2 half = sprite->Size() / 2;
        const Rect& uv = sprite->region.uv;
        auto layer = static_cast<float>(sprite->region.layer);
        for (int i = 0; i < Count; ++i, v += 4) {
            Vec2 place = PlaceOf(i, time);
            // Corners go round from the lower left. The lower ones take uv.max.y, since v grows
            // downwards in the picture while y grows upwards in the world.
            v[0] = {place - half, {uv.min.x, uv.max.y}, layer, ~0u};
            v[1] = {{place.x + half.x, place.y - half.y}, uv.max, layer, ~0u};
            v[2] = {place + half, {uv.max.x, uv.min.y}, layer, ~0u};
            v[3] = {{place.x - half.x, place.y + half.y}, uv.min, layer, ~0u};
        }
    };
    auto frame = [&] {
        world.Step(1 / 60.f);
        batch.Clear();
        world.Get<DrawList>().Draw(batch, camera, nullptr, camera.PixelArea());
    };
    return bench::Ratio(frame, byHand, 2);
}

const bench::Line line("sprites", Measure);

} // namespace
