/*
 * Writes a Sorting as its layer's name, a blank and the order, and reads it back.
 */
#include "engine/graphics/Sorting.h"

#include "engine/fields/Text.h"

namespace engine {

bool FromText(std::string_view text, Sorting& sorting) {
    text = Trim(text);
    size_t blank = text.find(' ');
    auto layer = EnumFromName<SortingLayer>(text.substr(0, blank));
    if (!layer) return false;
    // Without a number the order is 0. An unknown layer has returned already, leaving `sorting`
    // untouched.
    sorting = {*layer, 0};
    return blank == std::string_view::npos || ParseNumber(text.substr(blank), sorting.order);
}

void ToText(const Sorting& sorting, std::string& out) {
    out += EnumName(sorting.layer);
    out += ' ';
    PrintNumber(sorting.order, out);
}

} // namespace engine
