#pragma once

#include <compare>

#include "engine/fields/Enum.h"

namespace engine {

// What is drawn over what, from the back to the front. Within a layer the order counts, then the tree of objects.
ENUM(SortingLayer, Background, Default, Cells, Chips, Swipe, Shadow, Effects, Glow, UI, OverUIEffects)

struct Sorting {
    SortingLayer layer = SortingLayer::Default;
    int order = 0;

    auto operator<=>(const Sorting&) const = default;
};

// As text: "Chips 10"; the order may be left out.
bool FromText(std::string_view text, Sorting& sorting);
void ToText(const Sorting& sorting, std::string& out);

} // namespace engine
