/*
 * Asks ICU for the line breaks of a text and turns its UTF-16 positions into character numbers.
 */
#include "engine/text/LineBreaks.h"

#include <memory>
#include <unicode/brkiter.h>

namespace engine {

std::vector<size_t> FindLineBreaks(std::u32string_view text) {
    std::vector<size_t> breaks;
    UErrorCode error = U_ZERO_ERROR;
    std::unique_ptr<icu::BreakIterator> finder(icu::BreakIterator::createLineInstance(icu::Locale::getRoot(), error));
    if (U_FAILURE(error)) return breaks;
    auto units =
        icu::UnicodeString::fromUTF32(reinterpret_cast<const UChar32*>(text.data()), static_cast<int32_t>(text.size()));
    finder->setText(units);
    // The start isn't listed, the end of the text is.
    for (int32_t at = finder->next(); at != icu::BreakIterator::DONE; at = finder->next()) {
        // A character above 0xFFFF takes two units, so position 3 may be character 2.
        breaks.push_back(static_cast<size_t>(units.countChar32(0, at)));
    }
    return breaks;
}

} // namespace engine
