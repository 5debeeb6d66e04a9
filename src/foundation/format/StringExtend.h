#pragma once

#include <string>
#include <string_view>

namespace game {

// Numbers, times and prices as the interface writes them. The letters for days, hours and minutes come from the
// language table.
struct StringExtend {
    // A countdown: "0:59", "59:59", "2H 02M", "2D 7H"; never shorter than a minute or an hour in its second part.
    static std::string GetTimerString(int secondsCount);
    // A duration: "1D 1H 5M", or with `trunc` only its largest unit. `countHoursOnly` doesn't turn hours into days.
    static std::string GetTimeString(int minutesCount, bool trunc, bool countHoursOnly);
    // "1 234 567"
    static std::string FormatThousands(int value);
    // "1,234.50": always two decimals, as megabytes and developers' settings are written.
    static std::string FormatDecimals(double value);
    // In small letters of any script, the same on every device.
    static std::string ToLower(std::string_view text);
    // The amount in the price text of a store: "$4.99", "1 746,38 p.", "1,234.56"; 0 where there is none.
    static float PriceToFloat(std::string_view price);

    static int CountCharacters(std::string_view text);
    static int CountWords(std::string_view text);
};

struct TextUtils {
    // Short: "1000", then "1.0k".
    static std::string ScoreConverter(int score);
};

} // namespace game
