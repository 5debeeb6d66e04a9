/*
 * Holds the small value types for positions, rectangles, colours and placements, with the
 * arithmetic on them. Angles go in and come out in degrees and are turned into radians only around
 * the calls to sine, cosine and arctangent. A Matrix carries points from an object's own space to
 * that around it; products chain such steps, and the inverse leads back.
 */
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

constexpr float Pi = 3.14159265f;

// `t` is not clamped: 0 gives `from`, 1 gives `to`, and values outside that range go beyond the
// ends.
inline float Lerp(float from, float to, float t) { return from + (to - from) * t; }
inline float Clamp01(float value) { return std::clamp(value, 0.f, 1.f); }

// A place or a direction; y points up.
struct Vec2 {
    float x = 0;
    float y = 0;

    constexpr Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    constexpr Vec2 operator-() const { return {-x, -y}; }
    // Multiplies x by x and y by y, as scales and pivots need; for the scalar product there is
    // Dot.
    constexpr Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
    constexpr Vec2 operator/(Vec2 o) const { return {x / o.x, y / o.y}; }
    constexpr Vec2 operator*(float f) const { return {x * f, y * f}; }
    constexpr Vec2 operator/(float f) const { return {x / f, y / f}; }
    constexpr Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    constexpr Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    constexpr Vec2& operator*=(float f) { return *this = *this * f; }
    constexpr bool operator==(const Vec2&) const = default;

    float Length() const { return std::hypot(x, y); }
    Vec2 Normalized() const {
        float length = Length();
        // A zero vector has no direction and stays zero instead of being divided by 0.
        return length > 0 ? *this / length : Vec2{};
    }
    // Counter-clockwise, in degrees.
    Vec2 Rotated(float degrees) const {
        // The vector (1, 0) turned by 90 degrees becomes (0, 1), up to rounding.
        float s = std::sin(degrees * Pi / 180), c = std::cos(degrees * Pi / 180);
        return {x * c - y * s, x * s + y * c};
    }
};

inline float Distance(Vec2 a, Vec2 b) { return (a - b).Length(); }
inline float Dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }
inline Vec2 Lerp(Vec2 from, Vec2 to, float t) { return from + (to - from) * t; }

struct Rect {
    Vec2 min;
    Vec2 max;

    constexpr bool operator==(const Rect&) const = default;
    Vec2 Size() const { return max - min; }
    Vec2 Center() const { return (min + max) * 0.5f; }
    bool Contains(Vec2 p) const { return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y; }
    // Strict comparisons: rectangles that only share an edge don't overlap, though Contains counts
    // a point on the edge as inside.
    bool Overlaps(const Rect& o) const {
        return min.x < o.max.x && o.min.x < max.x && min.y < o.max.y && o.min.y < max.y;
    }
    // The smallest that holds both.
    Rect With(const Rect& o) const {
        // An empty Rect{} is not neutral here: it is the point 0 0, and joining with it stretches
        // the result to the origin.
        return {{std::min(min.x, o.min.x), std::min(min.y, o.min.y)},
                {std::max(max.x, o.max.x), std::max(max.y, o.max.y)}};
    }
    // Of this size, with its pivot (0 0 is the bottom left, 1 1 the top right) at the origin.
    static Rect Around(Vec2 pivot, Vec2 size) { return {-(size * pivot), size * (Vec2{1, 1} - pivot)}; }
};

// The default is opaque white, which leaves another colour unchanged when multiplied with it.
struct Color {
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;

    constexpr bool operator==(const Color&) const = default;
    constexpr Color operator*(const Color& o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
};

inline Color Lerp(const Color& from, const Color& to, float t) {
    return {Lerp(from.r, to.r, t), Lerp(from.g, to.g, t), Lerp(from.b, to.b, t), Lerp(from.a, to.a, t)};
}

// Moves, turns and scales: the place of one object inside another.
struct Matrix {
    float a = 1, b = 0, c = 0, d = 1; // x' = a x + c y + tx, y' = b x + d y + ty
    float tx = 0, ty = 0;

    static Matrix Of(Vec2 position, float degrees, Vec2 scale) {
        // Without a turn the sine and cosine are skipped, and the zeros stay exact.
        if (degrees == 0) return {scale.x, 0, 0, scale.y, position.x, position.y};
        float s = std::sin(degrees * Pi / 180), c = std::cos(degrees * Pi / 180);
        // A point is scaled first, then turned, then moved.
        return {c * scale.x, s * scale.x, -s * scale.y, c * scale.y, position.x, position.y};
    }
    Vec2 operator*(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    // The right one applies first: (parent * child) * p is parent * (child * p).
    Matrix operator*(const Matrix& o) const {
        return {a * o.a + c * o.b, b * o.a + d * o.b,        a * o.c + c * o.d,
                b * o.c + d * o.d, a * o.tx + c * o.ty + tx, b * o.tx + d * o.ty + ty};
    }
    Matrix Inverse() const {
        float det = a * d - b * c;
        // A scale of 0 flattens the plane and can't be undone; the identity is returned then.
        if (det == 0) return {};
        float f = 1 / det;
        // With scale 2 and tx 10, x = 2 lands at 14; the inverse has scale 0.5 and tx -5, and
        // takes 14 back to 2.
        return {d * f, -b * f, -c * f, a * f, (c * ty - d * tx) * f, (b * tx - a * ty) * f};
    }
    Vec2 Position() const { return {tx, ty}; }
    // In degrees, counter-clockwise.
    float Rotation() const { return std::atan2(b, a) * 180 / Pi; }
    // The determinant gives y its sign, so a mirrored matrix shows up as a negative y. A scale of
    // (-1, 1) therefore reads back as (1, -1) with a rotation of 180 degrees: the same placement,
    // in other numbers.
    Vec2 Scale() const {
        float x = std::hypot(a, b);
        return {x, x > 0 ? (a * d - b * c) / x : std::hypot(c, d)};
    }
};

// How these travel in files: "1.5 -2", "#FF7A59" or "#FF7A59CC".
bool FromText(std::string_view text, Vec2& value);
void ToText(const Vec2& value, std::string& out);
bool FromText(std::string_view text, Color& value);
void ToText(const Color& value, std::string& out);

} // namespace engine
