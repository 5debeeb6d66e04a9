/*
 * Evaluates keyed curves and smooth paths, and converts curves from and to text. Reading fills in
 * missing slopes before it builds the curve, so At only has to find the two keys around a time and
 * blend them.
 */
#include "engine/time/Curve.h"

#include <stdexcept>

#include "engine/fields/Text.h"

namespace engine {

Curve::Curve(std::string_view text) {
    if (!FromText(text, *this)) throw std::invalid_argument("not a curve: " + std::string(text));
}

float Curve::At(float time) const {
    if (keys.empty()) return 0;
    float length = keys.back().time - keys.front().time;
    // A curve without length can't loop, as fmod would divide by zero.
    if (loop && length > 0) {
        float rest = std::fmod(time - keys.front().time, length);
        // fmod keeps the sign of a negative time: with keys from 1 to 3, time 0 leaves -1, which
        // becomes 1 and lands on time 2.
        time = keys.front().time + (rest < 0 ? rest + length : rest);
    }
    if (time <= keys.front().time) return keys.front().value;
    if (time >= keys.back().time) return keys.back().value;

    // The time now lies strictly between the ends, so there is a key on either side.
    auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
    const Key& a = *(next - 1);
    const Key& b = *next;
    float width = b.time - a.time;
    float t = (time - a.time) / width;
    float t2 = t * t, t3 = t2 * t;
    // A cubic Hermite blend. Slopes are per unit of time, so they are multiplied by the width
    // between the keys.
    return (2 * t3 - 3 * t2 + 1) * a.value + (t3 - 2 * t2 + t) * width * a.slopeOut + (3 * t2 - 2 * t3) * b.value +
           (t3 - t2) * width * b.slopeIn;
}

// Each key without a slope of its own rises like the line between its neighbours; the ends are flat.
static void Smooth(std::vector<Curve::Key>& keys, const std::vector<bool>& given) {
    for (size_t i = 1; i + 1 < keys.size(); ++i) {
        if (given[i]) continue;
        float width = keys[i + 1].time - keys[i - 1].time;
        // In "0:0 0.6:1.1 1:1" the middle key gets (1 - 0) / (1 - 0) = 1.
        keys[i].slopeIn = keys[i].slopeOut = width > 0 ? (keys[i + 1].value - keys[i - 1].value) / width : 0;
    }
}

// The curve is left untouched when the text is wrong.
bool FromText(std::string_view text, Curve& curve) {
    text = Trim(text);
    bool loop = text.starts_with("loop ");
    if (loop) text.remove_prefix(5);
    std::vector<Curve::Key> keys;
    std::vector<bool> given;
    for (std::string_view word : Split(text, ' ')) {
        if (word.empty()) continue;
        auto parts = Split(word, ':');
        if (parts.size() < 2 || parts.size() > 4) return false;
        float numbers[4] = {};
        for (size_t i = 0; i < parts.size(); ++i)
            if (!ParseNumber(parts[i], numbers[i])) return false;
        if (parts.size() == 3) numbers[3] = numbers[2];
        // Times must rise strictly, which keeps the width between neighbours above zero.
        if (!keys.empty() && numbers[0] <= keys.back().time) return false;
        keys.push_back({numbers[0], numbers[1], numbers[2], numbers[3]});
        given.push_back(parts.size() > 2);
    }
    Smooth(keys, given);
    curve = Curve(std::move(keys), loop);
    return true;
}

void ToText(const Curve& curve, std::string& out) {
    if (curve.Loops()) out += "loop ";
    const char* before = "";
    for (const auto& key : curve.Keys()) {
        out += before;
        // Both slopes are written out, so reading the text back smooths nothing anew.
        for (float number : {key.time, key.value, key.slopeIn, key.slopeOut}) {
            PrintNumber(number, out);
            out += ':';
        }
        out.pop_back();
        before = " ";
    }
}

Vec2 Spline::At(float progress) const {
    if (places.size() < 2) return places.empty() ? Vec2{} : places.front();
    if (places.size() == 3) { // one bend: a parabola that passes through all three
        // The weights make the path reach the middle place at exactly 0.5.
        float t = progress;
        return places[0] * (2 * (t - 0.5f) * (t - 1)) + places[1] * (-4 * t * (t - 1)) +
               places[2] * (2 * t * (t - 0.5f));
    }
    if (progress <= 0) return places[0] + (places[1] - places[0]) * (progress * (places.size() - 1));
    auto last = places.size() - 1;
    if (progress >= 1) return places[last] + (places[last] - places[last - 1]) * ((progress - 1) * last);

    // With five places, 0.6 becomes 2.4: leg 2, 0.4 of the way along. The limit keeps rounding
    // from choosing a leg past the last.
    size_t i = std::min(static_cast<size_t>(progress * last), last - 1);
    float t = progress * last - i;
    Vec2 p1 = places[i], p2 = places[i + 1];
    // At the ends the missing neighbour is mirrored, so two places give a straight line.
    Vec2 p0 = i > 0 ? places[i - 1] : p1 * 2 - p2;
    Vec2 p3 = i + 2 <= last ? places[i + 2] : p2 * 2 - p1;
    return (p1 * 2 + (p2 - p0) * t + (p0 * 2 - p1 * 5 + p2 * 4 - p3) * (t * t) +
            (p1 * 3 - p0 - p2 * 3 + p3) * (t * t * t)) *
           0.5f;
}

} // namespace engine
