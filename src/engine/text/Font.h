#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/Math.h"
#include "engine/text/FontFace.h"

namespace engine {

// A letter of a text that was measured, in parts of the text size. Letters come in the order in which they stand,
// from left to right; `character` tells which character of the text each belongs to.
struct ShapedGlyph {
    FontFace* face = nullptr;
    uint32_t glyph = 0;
    uint32_t character = 0;
    float advance = 0;
    Vec2 offset;
};

// A font by name: several files in the order in which they are asked for a character. A text is shaped by Raqm, so
// Arabic letters join and run from the right, and Thai marks stack. Words are remembered, and numbers are put together
// from their digits, so that a counter that changes every frame costs next to nothing.
class Font {
public:
    // Height of a line, in parts of the text size.
    static constexpr float LineHeight = 1.2f;

    Font(std::string name, std::vector<std::shared_ptr<FontFace>> faces);

    // One line, written from the right or the left.
    std::vector<ShapedGlyph> Shape(std::u32string_view text, bool rightToLeft);
    // From the top of a line to its base line: capital letters stand in the middle.
    float Ascent() const { return (LineHeight + capHeight) / 2; }
    float CapHeight() const { return capHeight; }
    const std::string& Name() const { return name; }

private:
    struct Hash {
        using is_transparent = void;
        size_t operator()(std::u32string_view text) const { return std::hash<std::u32string_view>{}(text); }
    };
    using Words = std::unordered_map<std::u32string, std::vector<ShapedGlyph>, Hash, std::equal_to<>>;

    const std::vector<ShapedGlyph>& Remembered(std::u32string_view text, bool rightToLeft);
    std::vector<ShapedGlyph> ShapeAnew(std::u32string_view text, bool rightToLeft);
    std::vector<FontFace*> ChooseFaces(std::u32string_view text) const;

    std::string name;
    std::vector<std::shared_ptr<FontFace>> faces;
    float capHeight;
    Words words[2]; // written from the left, from the right
};

// Whether any character is of a script that runs from right to left, or turns the direction.
bool HasRightToLeft(std::u32string_view text);
// Whether a paragraph runs from the right: its first letter decides.
bool RunsRightToLeft(std::u32string_view paragraph);

} // namespace engine
