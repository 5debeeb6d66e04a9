/*
 * Turns positions and colours into the words that stand for them in files, and back. A failed read
 * returns false and may leave the value half set.
 */
#include "engine/Math.h"

#include "engine/fields/Text.h"

namespace engine {

bool FromText(std::string_view text, Vec2& value) {
    text = Trim(text);
    size_t blank = text.find(' ');
    if (blank == std::string_view::npos) return false;
    return ParseNumber(text.substr(0, blank), value.x) && ParseNumber(text.substr(blank + 1), value.y);
}

void ToText(const Vec2& value, std::string& out) {
    PrintNumber(value.x, out);
    out += ' ';
    PrintNumber(value.y, out);
}

static int HexDigit(char c) {
    if (c >= '0' && c <= '9') return c - '0';
    // Setting this bit folds capitals into small letters: 'F' (0x46) becomes 'f' (0x66).
    c |= 0x20;
    return c >= 'a' && c <= 'f' ? c - 'a' + 10 : -1;
}

bool FromText(std::string_view text, Color& value) {
    text = Trim(text);
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return false;
    float* channels[] = {&value.r, &value.g, &value.b, &value.a};
    value.a = 1;
    // Two digits a step: i is 1, 3, 5, 7, so i / 2 picks channels 0 to 3.
    for (size_t i = 1; i < text.size(); i += 2) {
        int high = HexDigit(text[i]), low = HexDigit(text[i + 1]);
        if (high < 0 || low < 0) return false;
        *channels[i / 2] = static_cast<float>(high * 16 + low) / 255;
    }
    return true;
}

void ToText(const Color& value, std::string& out) {
    constexpr char digits[] = "0123456789ABCDEF";
    out += '#';
    for (float channel : {value.r, value.g, value.b, value.a}) {
        // Clamping first keeps both digits inside the table; 0.5 gives 128, written as 80.
        int byte = static_cast<int>(std::lround(Clamp01(channel) * 255));
        out += digits[byte >> 4];
        out += digits[byte & 15];
    }
    // Full alpha is dropped, as reading the short form sets it to 1.
    if (value.a >= 1) out.resize(out.size() - 2);
}

} // namespace engine
