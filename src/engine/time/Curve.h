#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/Math.h"

namespace engine {

// A value over time, drawn by an artist as keys. Between two keys it follows their slopes; outside the first and the
// last it stays at their value, or starts over when the curve loops.
//
// As text: "0:0 0.6:1.1 1:1" gives smooth keys; "0:0:2 1:1:0" gives each key its slope, "0:0:2:-1" one slope for
// either side; "loop " in front makes it loop.
class Curve {
public:
    struct Key {
        float time = 0;
        float value = 0;
        float slopeIn = 0;
        float slopeOut = 0;
        bool operator==(const Key&) const = default;
    };

    Curve() = default;
    explicit Curve(std::vector<Key> keys, bool loop = false) : keys(std::move(keys)), loop(loop) {}
    // Smooth through the given points. The text must be right: this is for curves in code.
    explicit Curve(std::string_view text);

    // An empty curve is 0 everywhere.
    float At(float time) const;
    float Duration() const { return keys.empty() ? 0 : keys.back().time; }

    const std::vector<Key>& Keys() const { return keys; }
    bool Loops() const { return loop; }
    bool operator==(const Curve&) const = default;

private:
    std::vector<Key> keys;
    bool loop = false;
};

bool FromText(std::string_view text, Curve& curve);
void ToText(const Curve& curve, std::string& out);

// A smooth path through places; the last may move while something is on its way.
class Spline {
public:
    explicit Spline(std::vector<Vec2> places) : places(std::move(places)) {}

    void MoveEnd(Vec2 place) { places.back() = place; }
    // 0 is the first place, 1 the last; beyond them the path goes on straight.
    Vec2 At(float progress) const;

private:
    std::vector<Vec2> places;
};

} // namespace engine
