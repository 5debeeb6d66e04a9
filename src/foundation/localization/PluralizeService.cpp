#include "foundation/localization/PluralizeService.h"

namespace game {

using enum PluralizeType;

// By the last two digits.
static bool IsBetween(int value, int first, int last) { return value % 100 >= first && value % 100 <= last; }

static PluralizeType OneAlone(int value) { return value == 1 ? one : other; }
static PluralizeType OneAndNone(int value) { return value == 0 || value == 1 ? one : other; }

static PluralizeType Russian(int value) {
    int unit = value % 10;
    bool isTeen = IsBetween(value, 11, 14);
    if (unit == 1 && !isTeen) return one;
    if (unit >= 2 && unit <= 4 && !isTeen) return few;
    return unit == 0 || unit >= 5 || isTeen ? many : other; // below zero
}

static PluralizeType Polish(int value) {
    if (value == 1) return one;
    return Russian(value) == one ? many : Russian(value); // 21
}

static PluralizeType Romanian(int value) {
    if (value == 1) return one;
    return value == 0 || IsBetween(value, 1, 19) ? few : other;
}

// The form for two has its number in itself, so it can't stand beside one.
static PluralizeType Arabic(int value) {
    if (value == 1) return one;
    return IsBetween(value, 3, 10) ? few : IsBetween(value, 11, 99) ? many : other;
}

// A language that isn't here has one form for all numbers.
static constexpr std::pair<std::string_view, PluralizeType (*)(int)> rules[] = {
    {"EN", OneAlone}, {"RU", Russian},  {"FR", OneAndNone}, {"DE", OneAlone},      {"ES", OneAlone}, {"AR", Arabic},
    {"NL", OneAlone}, {"IT", OneAlone}, {"PL", Polish},     {"PT-BR", OneAndNone}, {"RO", Romanian}, {"SV", OneAlone},
};

PluralizeType PluralizeService::GetPluralizeType(std::string_view language, int value) {
    for (auto [known, rule] : rules)
        if (known == language) return rule(value);
    return other;
}

} // namespace game
