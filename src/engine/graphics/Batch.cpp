/*
 * Collects the quads of a frame in one vertex array and works out the draw calls from them. Passes
 * and state changes only note how many quads came before, and Calls later turns the stretches
 * between them into draw calls. Transform, Tint and Clip rework the quads added since a mark.
 * BeginPass must come before SetState, which looks at the latest change.
 */
#include "engine/graphics/Batch.h"

#include <array>

namespace engine {

uint32_t PackColor(const Color& color, bool additive) {
    if (color == Color{} && !additive) return ~0u; // most pictures are drawn as they are
    float alpha = Clamp01(color.a);
    auto byte = [](float value) { return static_cast<uint32_t>(Clamp01(value) * 255 + 0.5f); };
    // Half transparent red gives 128 for both red and alpha; additive, the red stays 128 but the
    // alpha is 0, so blending takes nothing away from what lies behind.
    return byte(color.r * alpha) | byte(color.g * alpha) << 8 | byte(color.b * alpha) << 16 |
           (additive ? 0 : byte(alpha)) << 24;
}

// The vertices keep their memory for the next frame.
void Batch::Clear() {
    quads = 0;
    changes.clear();
    passes.clear();
}

void Batch::BeginPass(const BatchPass& pass) {
    passes.push_back(pass);
    passes.back().firstCall = changes.size();
    // Each pass starts with a plain state of its own, so none carries over from the pass before.
    changes.push_back({{}, quads});
}

void Batch::SetState(DrawState state) {
    if (changes.back().state != state) changes.push_back({state, quads});
}

// At least doubles the room: with 10 quads in 40 vertices, one more makes it 80 and not 44. This
// may move the vertices.
void Batch::Grow(size_t count) { vertices.resize(std::max((quads + count) * 4, vertices.size() * 2)); }

std::vector<DrawCall> Batch::Calls(const BatchPass& pass) const {
    // The pass must be an element of Passes() itself, as a copy has another address.
    size_t index = &pass - passes.data();
    size_t end = index + 1 < passes.size() ? passes[index + 1].firstCall : changes.size();
    std::vector<DrawCall> calls;
    for (size_t i = pass.firstCall; i < end; ++i) {
        const StateChange& change = changes[i];
        size_t last = i + 1 < changes.size() ? changes[i + 1].firstQuad : quads;
        // Clearing masks does its work without quads, so it can't be left out with the other empty
        // stretches.
        if (last == change.firstQuad && change.state.kind != DrawState::Kind::ClearMasks) continue;
        // Joins calls once an empty stretch between them is gone: 5 plain quads, 0 masked and 3
        // plain make one call of 8.
        if (!calls.empty() && calls.back().state == change.state)
            calls.back().quads += last - change.firstQuad;
        else
            calls.push_back({change.state, change.firstQuad, last - change.firstQuad});
    }
    return calls;
}

size_t Batch::DrawCallCount() const {
    size_t count = 0;
    for (const BatchPass& pass : passes) count += Calls(pass).size();
    return count;
}

void Batch::Transform(size_t mark, const Matrix& matrix) {
    for (Vertex& vertex : Since(mark)) vertex.position = matrix * vertex.position;
}

void Batch::Tint(size_t mark, const Color& color) {
    float alpha = Clamp01(color.a);
    // The scale is 256 because of the shift by 8 below: a full factor keeps 255 at 255. Colours
    // are already multiplied by alpha, so the tint's alpha applies to all four bytes.
    uint32_t factors[] = {static_cast<uint32_t>(Clamp01(color.r) * alpha * 256),
                          static_cast<uint32_t>(Clamp01(color.g) * alpha * 256),
                          static_cast<uint32_t>(Clamp01(color.b) * alpha * 256), static_cast<uint32_t>(alpha * 256)};
    for (Vertex& vertex : Since(mark)) {
        uint32_t tinted = 0;
        for (int i = 0; i < 4; ++i) tinted |= ((vertex.color >> 8 * i & 255) * factors[i] >> 8) << 8 * i;
        vertex.color = tinted;
    }
}

namespace {

// Room for what four cuts can make of a quad, even of one that crosses itself.
struct Polygon {
    // A cut leaves at most half as many corners again: 4, 6, 9, 13 and then 19.
    std::array<Vertex, 24> corners;
    size_t count = 0;

    void Add(const Vertex& corner) { corners[count++] = corner; }
};

Vertex Between(const Vertex& a, const Vertex& b, float t) {
    Vertex cut{Lerp(a.position, b.position, t), Lerp(a.uv, b.uv, t), a.layer, 0};
    for (int shift = 0; shift < 32; shift += 8) {
        float from = static_cast<float>(a.color >> shift & 255), to = static_cast<float>(b.color >> shift & 255);
        cut.color |= static_cast<uint32_t>(Lerp(from, to, t) + 0.5f) << shift;
    }
    return cut;
}

void Cut(Polygon& polygon, const Line& line) {
    Polygon kept;
    for (size_t i = 0; i < polygon.count; ++i) {
        const Vertex& from = polygon.corners[i];
        const Vertex& to = polygon.corners[(i + 1) % polygon.count];
        float a = line.Side(from.position), b = line.Side(to.position);
        if (a >= 0) kept.Add(from);
        // With sides 3 and -1 the cut lies at 3 / 4 of the edge. The signs differ, so the divisor
        // is never zero.
        if ((a < 0) != (b < 0)) kept.Add(Between(from, to, a / (a - b)));
    }
    polygon = kept;
}

bool LiesInside(const Vertex* corners, std::span<const Line> lines) {
    return std::ranges::all_of(lines, [&](const Line& line) {
        return std::all_of(corners, corners + 4, [&](const Vertex& v) { return line.Side(v.position) >= 0; });
    });
}

void AddCut(const Vertex* corners, std::span<const Line> lines, std::vector<Vertex>& out) {
    Polygon polygon;
    for (int i = 0; i < 4; ++i) polygon.Add(corners[i]);
    for (const Line& line : lines) Cut(polygon, line);
    // Makes a fan around corner 0, two triangles to a quad. Five corners give 0 1 2 3 and 0 3 4 4,
    // the second being a triangle; fewer than three give nothing.
    for (size_t i = 2; i < polygon.count; i += 2) {
        size_t last = std::min(i + 1, polygon.count - 1);
        for (size_t corner : {size_t{0}, i - 1, i, last}) out.push_back(polygon.corners[corner]);
    }
}

} // namespace

void Batch::Clip(size_t mark, const Rect& area) {
    // All four normals point into the area.
    const Line lines[] = {Line::Through(area.min, {1, 0}), Line::Through(area.min, {0, 1}),
                          Line::Through(area.max, {-1, 0}), Line::Through(area.max, {0, -1})};
    Clip(mark, lines);
}

void Batch::Clip(size_t mark, std::span<const Line> lines) {
    while (mark < quads && LiesInside(&vertices[mark * 4], lines)) ++mark;
    if (mark == quads) return;
    // Collected apart, since a cut quad may become several or none and would overwrite those not
    // yet read.
    std::vector<Vertex> rest;
    for (size_t quad = mark; quad < quads; ++quad) {
        const Vertex* corners = &vertices[quad * 4];
        if (LiesInside(corners, lines))
            rest.insert(rest.end(), corners, corners + 4);
        else
            AddCut(corners, lines, rest);
    }
    quads = mark;
    // Writes over the old quads from the mark on. Add may move the vertices, which `rest` doesn't
    // depend on.
    std::ranges::copy(rest, Add(rest.size() / 4));
}

} // namespace engine
