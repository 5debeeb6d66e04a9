/*
 * Parses the comma-separated language table into one list of strings per column. The constructor
 * brings line ends to one form, splits the text into lines and hands them to SplitLine, which
 * measures quoted cells with QuotedLength and cleans cells with Unwrap. Since lines are split
 * before quotes are looked at, a cell can't span several lines and has to write its breaks as \n.
 */
#include "foundation/localization/LocalizationTable.h"

#include <algorithm>

#include "engine/fields/Text.h"

namespace game {

std::string Replaced(std::string text, std::string_view what, std::string_view with) {
    // The search goes on behind what was put in, so `with` may contain `what`. `what` must not be
    // empty, as it would be found for ever.
    for (size_t at = text.find(what); at != std::string::npos; at = text.find(what, at + with.size()))
        text.replace(at, what.size(), with);
    return text;
}

// The length of the quoted cell that the text starts with; 0 where it is none. A doubled quote stands for one. Where
// the last quote is missing, the cell ends at the last doubled one.
static size_t QuotedLength(std::string_view text) {
    if (!text.starts_with('"')) return 0;
    size_t lastDoubled = 0;
    for (size_t i = 1; i < text.size(); ++i) {
        if (text[i] != '"') continue;
        if (i + 1 == text.size() || text[i + 1] != '"') return i + 1;
        lastDoubled = i++;
    }
    // Takes in the first quote of the pair, which Unwrap then sees as the closing one: "a""b,c
    // gives 3 and the cell a.
    return lastDoubled ? lastDoubled + 1 : 0;
}

static std::string Unwrap(std::string_view cell) {
    std::string text = Replaced(Replaced(std::string(cell), "\\n", "\n"), "\\r", "\r");
    if (text.size() < 2 || text.front() != '"' || text.back() != '"') return text;
    return Replaced(text.substr(1, text.size() - 2), "\"\"", "\"");
}

std::vector<std::string> LocalizationTableData::SplitLine(std::string_view line) {
    std::vector<std::string> cells;
    // The start may equal the size, so that a comma at the end still yields a last empty cell:
    // "a," gives two cells.
    for (size_t start = 0; start <= line.size();) {
        size_t quoted = QuotedLength(line.substr(start));
        // What follows a quoted cell up to the comma is lost.
        size_t comma = std::min(line.find(',', start + quoted), line.size());
        cells.push_back(Unwrap(line.substr(start, quoted ? quoted : comma - start)));
        start = comma + 1;
    }
    return cells;
}

LocalizationTableData::LocalizationTableData(std::string_view table) {
    std::string decoded = engine::DecodeText(table);
    std::string text = Replaced(std::move(decoded), "\r\n", "\n");
    std::ranges::replace(text, '\r', '\n');

    bool isHeader = true;
    for (std::string_view line : engine::Split(text, '\n')) {
        auto cells = SplitLine(line);
        if (isHeader) {
            for (size_t i = 1; i < cells.size(); ++i) data.push_back({cells[i], {}});
            isHeader = false;
            continue;
        }
        if (line.starts_with(',') || cells.size() < 2) continue;
        // Cells beyond the header's columns are dropped, and a short line leaves the last
        // languages without the key.
        for (size_t i = 1; i < std::min(cells.size(), data.size() + 1); ++i) {
            // Has to come before the cell is moved away below.
            if (cells[0] == "Language") AddLanguageName(data[i - 1].language, cells[i]);
            data[i - 1].strings.push_back({cells[0], std::move(cells[i])});
        }
    }
}

const std::vector<LocalizationString>* LocalizationTableData::GetLanguageStrings(std::string_view languageKey) const {
    // The pointer leads into data, so it must not be kept while columns are added.
    auto found = std::ranges::find(data, languageKey, &LanguageData::language);
    return found == data.end() ? nullptr : &found->strings;
}

void LocalizationTableData::AddData(std::string_view language, std::string key, std::string value) {
    auto found = std::ranges::find(data, language, &LanguageData::language);
    // A language without a column is passed over.
    if (found != data.end()) found->strings.push_back({std::move(key), std::move(value)});
}

} // namespace game
