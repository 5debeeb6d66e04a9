/*
 * Turns tagged text into characters and a style number for each. The reader takes the text from
 * the front: a tag it knows changes the open styles, anything else is added as a character in the
 * style that holds at that moment. Text without tags takes a shorter way, and Literal writes text
 * so that the reader gives it back unchanged.
 */
#include "engine/text/RichText.h"

#include <algorithm>
#include <tuple>

#include "engine/fields/Text.h"

namespace engine {
namespace {

constexpr std::pair<std::string_view, Color> NamedColors[] = {
    {"black", {0, 0, 0}},
    {"white", {1, 1, 1}},
    {"red", {1, 0, 0}},
    {"green", {0, 0.5f, 0}},
    {"blue", {0, 0, 1}},
    {"yellow", {1, 1, 0}},
    {"orange", {1, 0.5f, 0}},
    {"purple", {0.63f, 0.13f, 0.94f}},
    {"lightblue", {0.68f, 0.85f, 0.9f}},
    {"grey", {0.5f, 0.5f, 0.5f}},
};

std::string_view Unquoted(std::string_view value) {
    if (value.size() >= 2 && value.front() == '"' && value.back() == '"') return value.substr(1, value.size() - 2);
    return value;
}

bool ReadColor(std::string_view value, Color& color) {
    if (value.starts_with('#')) return FromText(value, color);
    auto named = std::ranges::find(NamedColors, value, &std::pair<std::string_view, Color>::first);
    if (named == std::end(NamedColors)) return false;
    color = named->second;
    return true;
}

// Reads a text from front to back. Every kind of tag keeps its own stack, so tags may close in any order.
class Reader {
public:
    explicit Reader(std::string_view text) : rest(text) {}

    RichText Read() {
        while (!rest.empty()) {
            // A tag that isn't understood leaves the rest untouched, so its bracket is added as a
            // letter and reading goes on behind it.
            if (rest.front() == '<' && ReadTag()) continue;
            Add(NextUtf8(rest));
        }
        return std::move(result);
    }

private:
    bool ReadTag() {
        size_t end = rest.find('>');
        if (end == std::string_view::npos) return false;
        std::string_view tag = rest.substr(1, end - 1);
        // Between the noparse tags only the closing one counts. Apply also says yes to the opening
        // one, but the switch itself is made below.
        if (literal ? tag != "/noparse" : !Apply(tag)) return false;
        if (literal)
            literal = false;
        else if (tag == "noparse")
            literal = true;
        rest.remove_prefix(end + 1);
        return true;
    }

    bool Apply(std::string_view tag) {
        if (tag == "noparse") return true;
        if (tag == "br") return Add('\n');
        // Bold and italic are counted, so two opened need two closed. The count is above zero
        // here, which reads as true.
        if (tag == "b") return ++bold;
        if (tag == "i") return ++italic;
        if (tag.starts_with('/')) return Close(tag.substr(1));
        size_t equals = tag.find('=');
        if (equals == std::string_view::npos) return false;
        std::string_view name = Trim(tag.substr(0, equals));
        std::string_view value = Unquoted(Trim(tag.substr(equals + 1)));
        if (name == "color") return OpenColor(value);
        if (name == "size") return OpenSize(value);
        if (name == "sprite" || name == "sprite name") return AddPicture(value);
        return false;
    }

    bool Close(std::string_view name) {
        auto pop = [](auto& stack) {
            // A closing tag with nothing open changes nothing, but is still taken out of the text.
            if (!stack.empty()) stack.pop_back();
            return true;
        };
        if (name == "color") return pop(colors);
        if (name == "size") return pop(sizes);
        if (name == "b") return bold = std::max(bold - 1, 0), true;
        if (name == "i") return italic = std::max(italic - 1, 0), true;
        return name == "noparse";
    }

    bool OpenColor(std::string_view value) {
        Color color;
        if (!ReadColor(value, color)) return false;
        colors.push_back(color);
        return true;
    }

    bool OpenSize(std::string_view value) {
        bool percent = value.ends_with('%');
        float number = 0;
        // Written as "not above zero" so that a number that is not a number is turned down as
        // well.
        if (!ParseNumber(value.substr(0, value.size() - percent), number) || !(number > 0)) return false;
        // 80% gives a scale of 0.8 and no fixed size; 24 gives a scale of 1 and a size of 24.
        sizes.push_back({percent ? number / 100 : 1, percent ? std::nullopt : std::optional(number)});
        return true;
    }

    bool AddPicture(std::string_view name) {
        LetterStyle style = Current();
        style.sprite = std::string(name);
        return Add(RichText::Picture, style);
    }

    // Only the innermost color and size count. Sizes don't multiply: 50% inside 50% is still half
    // the text size.
    LetterStyle Current() const {
        LetterStyle style;
        style.bold = bold > 0;
        style.italic = italic > 0;
        if (!colors.empty()) style.color = colors.back();
        if (!sizes.empty()) std::tie(style.scale, style.size) = sizes.back();
        return style;
    }

    bool Add(char32_t character) { return Add(character, Current()); }
    bool Add(char32_t character, const LetterStyle& style) {
        // Dropped, so that a line end of two characters breaks the line once.
        if (character == '\r') return true;
        // Compared with the last style only: plain, bold and plain again make three styles,
        // numbered 0, 1 and 2. Text before the first tag uses the default style that the list
        // starts with.
        if (style != result.styles.back()) result.styles.push_back(style);
        result.characters += character;
        result.styleOf.push_back(static_cast<uint16_t>(result.styles.size() - 1));
        return true;
    }

    std::string_view rest;
    RichText result;
    bool literal = false;
    int bold = 0;
    int italic = 0;
    std::vector<Color> colors;
    std::vector<std::pair<float, std::optional<float>>> sizes;
};

} // namespace

RichText RichText::Parse(std::string_view text) {
    if (text.find('<') == std::string_view::npos) return Plain(text);
    return Reader(text).Read();
}

RichText RichText::Plain(std::string_view text) {
    RichText result;
    while (!text.empty()) {
        char32_t character = NextUtf8(text);
        if (character != '\r') result.characters += character;
    }
    // New elements are zero, the number of the default style.
    result.styleOf.resize(result.characters.size());
    return result;
}

// Only a "<" can begin a tag, also the one that ends <noparse>, so each stands in a pair of its own.
std::string RichText::Literal(std::string_view text) {
    std::string literal;
    for (char letter : text) {
        if (letter == '<')
            literal += "<noparse><</noparse>";
        else
            literal += letter;
    }
    return literal;
}

} // namespace engine
