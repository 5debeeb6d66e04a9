/*
 * Writes numbers, durations and scores for display, reads amounts out of price texts and counts
 * letters and words. Nothing is kept between calls; the unit letters are looked up through
 * Localize each time and so follow the current language. Grouping works from the right end of the
 * finished text, so that an inserted separator doesn't shift the places still to come.
 */
#include "foundation/format/StringExtend.h"

#include <cmath>
#include <cstdio>
#include <unicode/locid.h>
#include <unicode/uchar.h>
#include <unicode/unistr.h>

#include "engine/fields/Text.h"
#include "foundation/localization/LocalizationService.h"

namespace game {

static constexpr int Hour = 60, Day = 24 * Hour; // in minutes

static std::string TwoDigits(int value) { return (value < 10 ? "0" : "") + std::to_string(value); }

static std::string Days(int count) { return std::to_string(count) + Localize("daysString"); }
static std::string Hours(int count) { return std::to_string(count) + Localize("hoursString"); }
static std::string Minutes(const std::string& count) { return count + Localize("minutesString"); }

std::string StringExtend::GetTimerString(int secondsCount) {
    if (secondsCount <= 0) return "00:00";
    int minutes = secondsCount / 60;
    if (minutes < Hour) return std::to_string(minutes) + ":" + TwoDigits(secondsCount % 60);
    // 62 minutes give 1 hour and 02 minutes. A remainder of 0 is shown as 1, so exactly 60 minutes
    // have 01 in the second part.
    if (minutes < Day) return Hours(minutes / Hour) + " " + Minutes(TwoDigits(std::max(minutes % Hour, 1)));
    return Days(minutes / Day) + " " + Hours(std::max(minutes % Day / Hour, 1));
}

std::string StringExtend::GetTimeString(int minutesCount, bool trunc, bool countHoursOnly) {
    // Zero and negative durations count as one minute. 1505 minutes split into 1 day, 1 hour and 5
    // minutes, while `trunc` with `countHoursOnly` gives 25 hours.
    int all = std::max(minutesCount, 1);
    int days = all / Day, hours = all % Day / Hour, minutes = all % Hour;
    if (trunc) {
        if (countHoursOnly) return Hours(all / Hour);
        if (days > 0) return Days(days);
        return hours > 0 ? Hours(hours) : Minutes(std::to_string(minutes));
    }
    std::string text;
    if (days > 0) text += Days(days) + " ";
    if (hours > 0) text += Hours(hours) + " ";
    if (minutes > 0) text += Minutes(std::to_string(minutes));
    return text;
}

std::string StringExtend::FormatThousands(int value) {
    std::string text = std::to_string(value);
    int firstDigit = value < 0 ? 1 : 0;
    // Stops before the sign: -123456 gets a blank at 4, and the next place, 1, is already
    // firstDigit.
    for (int at = static_cast<int>(text.size()) - 3; at > firstDigit; at -= 3) text.insert(at, 1, ' ');
    return text;
}

std::string StringExtend::FormatDecimals(double value) {
    char text[400]; // the largest number has 309 digits
    std::snprintf(text, sizeof text, "%.2f", std::isfinite(value) ? value : 0);
    std::string grouped = text;
    int firstDigit = grouped.starts_with('-') ? 1 : 0;
    // The first comma goes before three digits, the point and two decimals, hence six from the
    // end.
    for (int at = static_cast<int>(grouped.size()) - 6; at > firstDigit; at -= 3) grouped.insert(at, 1, ',');
    return grouped;
}

std::string StringExtend::ToLower(std::string_view text) {
    std::string lowered;
    icu::UnicodeString::fromUTF8(icu::StringPiece(text.data(), static_cast<int32_t>(text.size())))
        .toLower(icu::Locale::getRoot())
        .toUTF8String(lowered);
    return lowered;
}

// A separator counts only between digits. Of two kinds the last one is the decimal point; one that is repeated parts
// thousands, and so does a single one before three digits: "1,200". No price is as small as its thousandths.
float StringExtend::PriceToFloat(std::string_view price) {
    std::string digits;
    std::string separators; // each with its place among the digits
    std::vector<size_t> places;
    for (char letter : price) {
        if (letter >= '0' && letter <= '9') {
            digits += letter;
        } else if ((letter == ',' || letter == '.') && !digits.empty()) {
            separators += letter;
            places.push_back(digits.size());
        }
    }
    // Separators after the last digit belong to the words, like the full stop in "1 746,38 p.".
    while (!places.empty() && places.back() == digits.size()) {
        places.pop_back();
        separators.pop_back();
    }
    // A leading 0 speaks against thousands: "0.500" is a half. The size is tested first because
    // places may be empty.
    bool partsThousands = separators.size() == 1 && digits.size() - places.back() == 3 && digits.front() != '0';
    // In "1,234.56" the last separator occurs once, so the point goes in at place 4; in
    // "1.234.567" it occurs twice and the digits stay whole.
    if (!partsThousands && !separators.empty() && std::ranges::count(separators, separators.back()) == 1)
        digits.insert(places.back(), ".");
    float value = 0;
    engine::ParseNumber(digits, value);
    return value;
}

int StringExtend::CountCharacters(std::string_view text) {
    // Counts letters only: "Level 24" gives 5.
    int count = 0;
    while (!text.empty()) count += u_isalpha(static_cast<UChar32>(engine::NextUtf8(text)));
    return count;
}

int StringExtend::CountWords(std::string_view text) {
    int count = 0;
    for (size_t start = 0; start < text.size();) {
        size_t end = std::min(text.find_first_of(" \r\n", start), text.size());
        // A piece without a letter, such as a number, a dash or the gap between two blanks, is no
        // word.
        count += CountCharacters(text.substr(start, end - start)) > 0;
        start = end + 1;
    }
    return count;
}

std::string TextUtils::ScoreConverter(int score) {
    if (score <= 1000) return std::to_string(score);
    // Cuts off instead of rounding: 1990 gives "1.9k".
    return std::to_string(score / 1000) + "." + std::to_string(score % 1000 / 100) + "k";
}

} // namespace game
