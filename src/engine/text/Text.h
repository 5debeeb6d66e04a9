#pragma once

#include <optional>

#include "engine/graphics/Drawable.h"
#include "engine/text/LetterScale.h"
#include "engine/text/TextPainter.h"
#include "engine/ui/layout/LayoutSource.h"

namespace engine {

// The colours of a text's corners, which blend into each other over the whole of it. In files: "#FFF3B0 #FF9A3D" for
// top and bottom, or four of them: bottom left, bottom right, top right, top left.
struct CornerColors {
    std::array<Color, 4> corners;

    bool operator==(const CornerColors&) const = default;
};
bool FromText(std::string_view text, CornerColors& colors);
void ToText(const CornerColors& colors, std::string& out);

// Shows a text, in the rectangle of its object or, where that has none, around its place in the world. A hundred units
// of size are one world unit then, as with pictures, so a size looks the same in both.
//
// Fields may be changed at any time; what follows from them is worked out when it is next asked for.
class Text : public Drawable, public LayoutSource {
public:
    std::string text;
    std::string key;                 // of its text in the game's languages (see Translator)
    std::vector<std::string> values; // for the places {0}, {1} ... of that text
    std::string font;                // empty: the game's own
    std::string style = "outline";
    std::optional<Color> outlineColor; // instead of the style's
    CornerColors gradient;             // on top of `color`
    float size = 36;
    bool autoSize = false; // the largest between the next two at which it fits; `size` where no largest is given
    float minSize = 12;
    float maxSize = 0;
    AlignX alignX = AlignX::Center;
    AlignY alignY = AlignY::Middle;
    bool wrap = true;
    bool ellipsis = false; // in place of what finds no room
    bool rich = true;
    float lineSpacing = 1;

    void OnEnable();

    // As it stands in its box.
    const TextLayout& Layout() const;
    Room AskedRoom(Axis axis) const override;
    // Of another text in the same letters, on one line: for the caret of a text field.
    float WidthOf(std::string_view other) const;
    Rect WorldBounds() const override;
    void Draw(Batch& batch) override;

    template <class V> static void Fields(V& v) {
        Drawable::Fields(v);
        v("text", &Text::text);
        v("key", &Text::key);
        v("font", &Text::font);
        v("style", &Text::style);
        v("outlineColor", &Text::outlineColor);
        v("gradient", &Text::gradient);
        v("size", &Text::size);
        v("autoSize", &Text::autoSize);
        v("minSize", &Text::minSize);
        v("maxSize", &Text::maxSize);
        v("alignX", &Text::alignX);
        v("alignY", &Text::alignY);
        v("wrap", &Text::wrap);
        v("ellipsis", &Text::ellipsis);
        v("rich", &Text::rich);
        v("lineSpacing", &Text::lineSpacing);
    }

private:
    // All that a layout depends on.
    struct Source {
        std::string text;
        bool rich = false;
        TextFormat format;
        Rect box;

        bool operator==(const Source&) const = default;
    };

    struct Measured {
        Source source;
        Vec2 size;
    };

    TextFormat Format() const;
    Vec2 Measure(float width, Measured& last) const;
    Matrix ToWorld() const;

    mutable Source laidOut;
    mutable TextLayout layout;
    mutable Measured asked[2]; // along each axis, since layouts ask in every frame
    LetterScale letterScale;
};

} // namespace engine
