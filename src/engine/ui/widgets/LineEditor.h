#pragma once

#include <algorithm>
#include <string>
#include <string_view>

namespace engine {

// One line of text with a caret and a selection, as the keys of a text field change it. Places count bytes and always
// lie between two characters.
class LineEditor {
public:
    bool decimal = false; // takes only what is on the way to a number; a comma counts as a point
    size_t longest = 0;   // in characters; 0 is no limit

    const std::string& Text() const { return text; }
    size_t Caret() const { return caret; }
    size_t SelectionStart() const { return std::min(caret, anchor); }
    size_t SelectionEnd() const { return std::max(caret, anchor); }
    std::string_view Selected() const {
        return std::string_view(text).substr(SelectionStart(), SelectionEnd() - SelectionStart());
    }

    void SetText(std::string to);
    // In place of the selection. Line breaks and what doesn't fit are left out.
    void Insert(std::string_view added);

    enum class Way { Left, Right, Start, End };
    // Keeps the other end of the selection when `selects`.
    void Move(Way way, bool selects = false, bool byWord = false);
    void MoveTo(size_t place, bool selects = false);
    void SelectAll();
    // The selection, or one character or word that way.
    void Erase(Way way, bool byWord = false);

private:
    size_t Next(size_t place) const;
    size_t Previous(size_t place) const;
    size_t Target(Way way, bool byWord) const;
    bool Fits(const std::string& candidate) const;

    std::string text;
    size_t caret = 0;
    size_t anchor = 0; // the other end of the selection
};

} // namespace engine
