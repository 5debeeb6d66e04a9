#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <vector>

#include "engine/Math.h"
#include "engine/graphics/RenderTarget.h"

namespace engine {

// The colour of a corner: four bytes, already multiplied by the alpha. An additive one brightens what lies behind it.
uint32_t PackColor(const Color& color, bool additive = false);

struct Vertex {
    Vec2 position;
    Vec2 uv;
    float layer;
    uint32_t color;
};

// A line that parts the plane: the side that `normal` points to is kept when something is cut along it.
struct Line {
    Vec2 normal;
    float distance; // from the world's middle, along the normal

    static Line Through(Vec2 point, Vec2 normal) { return {normal, Dot(point, normal)}; }
    float Side(Vec2 p) const { return Dot(p, normal) - distance; }
};

// How the triangles of a draw call meet what was drawn before. `maskBits` is the part of the stencil buffer that the
// masks in question have marked (see MaskPlan).
struct DrawState {
    enum class Kind : uint8_t { Plain, InsideMask, OutsideMask, MaskShape, ClearMasks, Distortion };
    Kind kind = Kind::Plain;
    uint8_t maskBits = 0;

    bool operator==(const DrawState&) const = default;
};

struct DrawCall {
    DrawState state;
    size_t firstQuad;
    size_t quads;
};

// A stretch of the batch that is seen through one camera.
struct BatchPass {
    RenderTarget* target = nullptr; // none: the window
    Rect viewport;                  // the part of the target that is drawn to, in pixels from the bottom left
    Matrix view;                    // from the world to -1 .. 1 across the viewport
    std::optional<Color> background;
    size_t firstCall = 0;
};

// Everything a frame draws, as a list of quads and the few places where the graphics card has to change its ways.
// It is plain memory: GpuPainter hands it to the graphics card, a test can look at it without one.
//
// There are only quads, in the order bottom left, bottom right, top right, top left; a triangle repeats its last
// corner. All quads use the one texture sheet, so neighbours in the drawing order share a draw call.
class Batch {
public:
    void Clear();
    void BeginPass(const BatchPass& pass);
    void SetState(DrawState state);

    // Room for `count` quads: four corners each, to be filled at once. Valid until the next call.
    Vertex* Add(size_t count) {
        if ((quads + count) * 4 > vertices.size()) Grow(count);
        Vertex* first = vertices.data() + quads * 4;
        quads += count;
        return first;
    }

    // The number of quads so far; with it, the ones that came later can be changed together:
    size_t Mark() const { return quads; }
    std::span<Vertex> Since(size_t mark) { return {vertices.data() + mark * 4, (quads - mark) * 4}; }
    void Transform(size_t mark, const Matrix& matrix);
    void Tint(size_t mark, const Color& color);
    // Cuts away what lies outside the area, or on the wrong side of any of the lines.
    void Clip(size_t mark, const Rect& area);
    void Clip(size_t mark, std::span<const Line> lines);
    void Drop(size_t mark) { quads = mark; }

    const Vertex* Vertices() const { return vertices.data(); }
    size_t VertexCount() const { return quads * 4; }
    const std::vector<BatchPass>& Passes() const { return passes; }
    // In order; the last one ends with the batch. Calls without quads are left out, but for those that clear.
    std::vector<DrawCall> Calls(const BatchPass& pass) const;
    size_t DrawCallCount() const;

private:
    struct StateChange {
        DrawState state;
        size_t firstQuad;
    };
    void Grow(size_t count);

    std::vector<Vertex> vertices; // only the first quads * 4 are in use
    size_t quads = 0;
    std::vector<StateChange> changes;
    std::vector<BatchPass> passes;
};

} // namespace engine
