#include "engine/graphics/Stroke.h"

#include "engine/graphics/SpriteCatalogue.h"

namespace engine {

namespace {

// One point of the line, with the way from its middle to the left edge.
struct Joint {
    Vec2 place;
    Vec2 left;
    uint32_t color;
};

Vec2 LeftOf(Vec2 direction) { return {-direction.y, direction.x}; }

// The edges of two neighbouring parts meet on the line between their directions; sharp turns are cut short.
Vec2 Miter(Vec2 before, Vec2 after) {
    Vec2 middle = LeftOf(before + after).Normalized();
    float slant = Dot(middle, LeftOf(after));
    return middle / std::max(slant, 0.5f);
}

std::vector<Vec2> WithoutRepeats(std::span<const Vec2> points, bool closed) {
    std::vector<Vec2> path;
    for (Vec2 point : points)
        if (path.empty() || point != path.back()) path.push_back(point);
    if (closed && path.size() > 2 && path.front() != path.back()) path.push_back(path.front());
    return path;
}

// A strip of the disc between two joints; `from` and `to` say how far across the disc it starts and ends.
void AddPart(Batch& batch, const SheetRegion& disc, const Joint& a, const Joint& b, float from, float to) {
    auto uv = [&](float x, float y) { return disc.uv.min + disc.uv.Size() * Vec2{x, y}; };
    auto layer = static_cast<float>(disc.layer);
    Vertex* v = batch.Add(1);
    v[0] = {a.place - a.left, uv(from, 1), layer, a.color};
    v[1] = {b.place - b.left, uv(to, 1), layer, b.color};
    v[2] = {b.place + b.left, uv(to, 0), layer, b.color};
    v[3] = {a.place + a.left, uv(from, 0), layer, a.color};
}

} // namespace

void Stroke::AddTo(Batch& batch) const {
    std::vector<Vec2> path = WithoutRepeats(points, closed);
    if (path.size() < 2) return;
    bool loop = path.size() > 3 && path.front() == path.back();
    size_t last = path.size() - 1;
    float length = 0;
    for (size_t i = 0; i < last; ++i) length += Distance(path[i], path[i + 1]);

    std::vector<Joint> joints;
    float done = 0;
    for (size_t i = 0; i <= last; ++i) {
        Vec2 before = i > 0 ? path[i] - path[i - 1] : loop ? path[0] - path[last - 1] : path[1] - path[0];
        Vec2 after = i < last ? path[i + 1] - path[i] : loop ? path[1] - path[0] : before;
        if (i > 0) done += before.Length();
        float t = done / length;
        joints.push_back({path[i], Miter(before.Normalized(), after.Normalized()) * (Lerp(startWidth, endWidth, t) / 2),
                          PackColor(Lerp(startColor, endColor, t))});
    }

    const SheetRegion& disc = Sprites().Disc()->region;
    for (size_t i = 0; i < last; ++i) AddPart(batch, disc, joints[i], joints[i + 1], 0.5f, 0.5f);
    if (!rounded || loop) return;
    Joint start = joints.front(), end = joints.back();
    start.place += LeftOf(start.left);
    end.place += -LeftOf(end.left);
    AddPart(batch, disc, start, joints.front(), 0, 0.5f);
    AddPart(batch, disc, joints.back(), end, 0.5f, 1);
}

} // namespace engine
