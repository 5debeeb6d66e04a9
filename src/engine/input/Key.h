#pragma once

#include <string>
#include <string_view>

namespace engine {

// A key of the keyboard: letters, digits and signs by the code of their character (112 is P), all others by name. In
// files it is written "p", "Escape" or "112"; an empty text is no key.
struct Key {
    int code = 0;

    constexpr Key() = default;
    constexpr explicit Key(int code) : code(code) {}
    constexpr Key(char character) : code(character >= 'A' && character <= 'Z' ? character + 32 : character) {}

    constexpr explicit operator bool() const { return code != 0; }
    constexpr bool operator==(const Key&) const = default;

    static const Key Backspace, Tab, Enter, Escape, Space, Delete, Left, Right, Up, Down, Home, End, Control, Shift,
        Alt;
};

constexpr int NamedKey(int place) { return place | 1 << 30; }

inline constexpr Key Key::Backspace{8};
inline constexpr Key Key::Tab{9};
inline constexpr Key Key::Enter{13};
inline constexpr Key Key::Escape{27};
inline constexpr Key Key::Space{32};
inline constexpr Key Key::Delete{127};
inline constexpr Key Key::Right{NamedKey(79)};
inline constexpr Key Key::Left{NamedKey(80)};
inline constexpr Key Key::Down{NamedKey(81)};
inline constexpr Key Key::Up{NamedKey(82)};
inline constexpr Key Key::Home{NamedKey(74)};
inline constexpr Key Key::End{NamedKey(77)};
inline constexpr Key Key::Control{NamedKey(224)};
inline constexpr Key Key::Shift{NamedKey(225)};
inline constexpr Key Key::Alt{NamedKey(226)};

bool FromText(std::string_view text, Key& key);
void ToText(const Key& key, std::string& out);

} // namespace engine
