#pragma once

#include <string_view>

#include "engine/fields/Enum.h"

namespace game {

// The forms that a word takes beside a number. Their names end the keys of such texts: "moves_few".
ENUM(PluralizeType, one, few, many, other)

struct PluralizeService {
    static PluralizeType GetPluralizeType(std::string_view language, int value);
};

} // namespace game
