/*
 * Lets a vector stand where a single word is expected: as a type of its own, it gets a WordType,
 * which calls the two functions here, and not the list description of std::vector.
 */
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/fields/Text.h"
#include "engine/fields/Values.h"

namespace engine {

// A short list that travels as one text, its parts between semicolons: "0 0; 1.5 0; 1.5 2".
template <class V> struct WordList : std::vector<V> { using std::vector<V>::vector; };

// After a failure the list still holds the parts read so far and the one that failed.
template <class V> bool FromText(std::string_view text, WordList<V>& list) {
    list.clear();
    if (Trim(text).empty()) return true;
    for (std::string_view word : Split(text, ';'))
        if (!TextTypeOf<V>().FromText(&list.emplace_back(), Trim(word))) return false;
    return true;
}

template <class V> void ToText(const WordList<V>& list, std::string& out) {
    for (size_t i = 0; i < list.size(); ++i) {
        if (i > 0) out += "; ";
        TextTypeOf<V>().ToText(&list[i], out);
    }
}

} // namespace engine
