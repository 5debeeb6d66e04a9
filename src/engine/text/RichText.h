#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Math.h"

namespace engine {

// How some letters of a text differ from the rest of it.
struct LetterStyle {
    bool bold = false;
    bool italic = false;
    std::optional<Color> color;
    float scale = 1;                   // <size=80%>
    std::optional<float> size;         // <size=24>
    std::optional<std::string> sprite; // the picture that stands in the letter's place

    bool operator==(const LetterStyle&) const = default;
    float SizeAt(float textSize) const { return size ? *size : textSize * scale; }
};

// A text taken apart: its characters without the tags, and for each the style it is written in.
// A picture is one character, `Picture`, with a style of its own.
//
// Tags: <b> <i> <color=red> <color=#RRGGBB> <color=#RRGGBBAA> <size=24> <size=80%> <br> <sprite name=coinIcon>
// <sprite=0>; between <noparse> and </noparse> everything is plain. What is no tag stays as it was written.
struct RichText {
    static constexpr char32_t Picture = 0xFFFC;

    std::u32string characters;
    std::vector<uint16_t> styleOf; // one for each character
    std::vector<LetterStyle> styles{{}};

    static RichText Parse(std::string_view text);
    static RichText Plain(std::string_view text);
    // As it has to be written inside a text with tags to stand there letter by letter: for a player's name.
    static std::string Literal(std::string_view text);

    const LetterStyle& StyleAt(size_t character) const { return styles[styleOf[character]]; }
};

} // namespace engine
