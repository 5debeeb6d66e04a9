#include "foundation/localization/PluralizeService.h"

namespace game {

static PluralizeType Russian(int value) {
    int unit = value % 10, two = value % 100;
    if (unit == 1 && two != 11) return PluralizeType::one;
    if (unit >= 2 && unit <= 4 && (two < 12 || two > 14)) return PluralizeType::few;
    if (unit == 0 || unit >= 5 || (two >= 11 && two <= 14)) return PluralizeType::many;
    return PluralizeType::other; // below zero
}

PluralizeType PluralizeService::GetPluralizeType(std::string_view language, int value) {
    if (language == "RU") return Russian(value);
    if (language == "EN" && value == 1) return PluralizeType::one;
    return PluralizeType::other;
}

} // namespace game
