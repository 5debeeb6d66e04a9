/*
 * Turns keys into text and back, with one table of names for both directions. Reading tries a
 * single character, then a name, then a number; writing tries a name, then a printable character,
 * then the number.
 */
#include "engine/input/Key.h"

#include <algorithm>
#include <iterator>

#include "engine/fields/Text.h"

namespace engine {

namespace {

struct Name {
    std::string_view text;
    Key key;
};

constexpr Name names[] = {{"Backspace", Key::Backspace}, {"Tab", Key::Tab},     {"Enter", Key::Enter},
                          {"Escape", Key::Escape},       {"Space", Key::Space}, {"Delete", Key::Delete},
                          {"Left", Key::Left},           {"Right", Key::Right}, {"Up", Key::Up},
                          {"Down", Key::Down},           {"Home", Key::Home},   {"End", Key::End},
                          {"Control", Key::Control},     {"Shift", Key::Shift}, {"Alt", Key::Alt}};

} // namespace

bool FromText(std::string_view text, Key& key) {
    text = Trim(text);
    key = {};
    if (text.empty()) return true;
    // Comes before numbers, so "5" is the digit key with code 53, not code 5.
    if (text.size() == 1) return key = Key(text.front()), true;
    auto name = std::ranges::find(names, text, &Name::text);
    if (name != std::end(names)) return key = name->key, true;
    // Negative codes are refused, though `key` has been changed by then.
    return ParseNumber(text, key.code) && key.code >= 0;
}

void ToText(const Key& key, std::string& out) {
    if (!key) return;
    // Names go first: Space and Delete lie outside the printable range below and would come out as
    // 32 and 127.
    auto name = std::ranges::find(names, key, &Name::key);
    if (name != std::end(names))
        out += name->text;
    else if (key.code > ' ' && key.code < 127)
        out += static_cast<char>(key.code);
    else
        PrintNumber(key.code, out);
}

} // namespace engine
