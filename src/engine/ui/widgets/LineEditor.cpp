/*
 * Edits UTF-8 text through two byte positions, caret and anchor, with the selection between them.
 * Target turns a direction into a place, to which Move goes and up to which Erase removes. Insert
 * tries its characters one by one against Fits, so a refused one is dropped while the rest still
 * goes in.
 */
#include "engine/ui/widgets/LineEditor.h"

#include "engine/fields/Text.h"

namespace engine {

static bool IsInside(char byte) { return (byte & 0xC0) == 0x80; } // a character of several bytes

size_t LineEditor::Next(size_t place) const {
    if (place < text.size()) ++place;
    while (place < text.size() && IsInside(text[place])) ++place;
    return place;
}

size_t LineEditor::Previous(size_t place) const {
    if (place > 0) --place;
    while (place > 0 && IsInside(text[place])) --place;
    return place;
}

size_t LineEditor::Target(Way way, bool byWord) const {
    if (way == Way::Start) return 0;
    if (way == Way::End) return text.size();
    bool right = way == Way::Right;
    size_t place = right ? Next(caret) : Previous(caret);
    if (!byWord) return place;
    // In "ab  cd" a step right from 0 passes 1, 2 and 3 and stops at 4. Both ends of the text
    // count as well, which ends the loop.
    auto startsWord = [&](size_t at) {
        return at == 0 || at == text.size() || (text[at] != ' ' && text[at - 1] == ' ');
    };
    while (!startsWord(place)) place = right ? Next(place) : Previous(place);
    return place;
}

void LineEditor::SetText(std::string to) {
    text = std::move(to);
    caret = anchor = text.size();
}

void LineEditor::MoveTo(size_t place, bool selects) {
    caret = std::min(place, text.size());
    while (caret > 0 && caret < text.size() && IsInside(text[caret])) --caret;
    if (!selects) anchor = caret;
}

void LineEditor::Move(Way way, bool selects, bool byWord) {
    // Without `selects`, Left and Right just drop a selection: with 2 to 5 selected they go to 2
    // or 5, even by word.
    bool leaves = !selects && caret != anchor && (way == Way::Left || way == Way::Right);
    if (leaves) return MoveTo(way == Way::Left ? SelectionStart() : SelectionEnd());
    MoveTo(Target(way, byWord), selects);
}

void LineEditor::SelectAll() {
    anchor = 0;
    caret = text.size();
}

void LineEditor::Erase(Way way, bool byWord) {
    // Stretches a selection over what is to go. At the end of the text Target returns the caret
    // itself, and nothing is erased.
    if (caret == anchor) caret = Target(way, byWord);
    size_t start = SelectionStart();
    text.erase(start, SelectionEnd() - start);
    caret = anchor = start;
}

bool LineEditor::Fits(const std::string& candidate) const {
    // Bytes inside a character don't count: "né" has 3 bytes, one of them inside, so 2 characters.
    if (longest > 0 && candidate.size() - std::ranges::count_if(candidate, IsInside) > longest) return false;
    if (!decimal) return true;
    // A minus is allowed only in front. "-" and "." alone pass too, or no such number could be
    // typed.
    size_t digits = candidate.starts_with('-') ? 1 : 0;
    return candidate.find_first_not_of("0123456789.", digits) == std::string::npos &&
           std::ranges::count(candidate, '.') <= 1;
}

void LineEditor::Insert(std::string_view added) {
    if (caret != anchor) Erase(Way::Left);
    while (!added.empty()) {
        char32_t next = NextUtf8(added);
        if (next < ' ') continue;
        std::string character;
        AppendUtf8(decimal && next == ',' ? U'.' : next, character);
        std::string candidate = text;
        candidate.insert(caret, character);
        if (!Fits(candidate)) continue;
        text = std::move(candidate);
        caret = anchor = caret + character.size();
    }
}

} // namespace engine
