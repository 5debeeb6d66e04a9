/*
 * Keeps a list of timed values and converts it from and to text. FromText accepts only strictly
 * rising times, and Duration and At build on that order by taking the last key as the latest.
 * ToText writes each key as time and value with a colon between.
 */
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/Math.h"
#include "engine/fields/Text.h"
#include "engine/fields/Values.h"

namespace engine {

// What changes at once instead of gliding, as pictures do: "0:chests/Chest1 0.4:chests/Chest1_open". Each value holds
// until the next one. A value alone holds from the start.
template <class V> struct Keys {
    struct Key {
        float time = 0;
        V value{};
        bool operator==(const Key&) const = default;
    };
    std::vector<Key> keys;

    bool IsEmpty() const { return keys.empty(); }
    float Duration() const { return keys.empty() ? 0 : keys.back().time; }
    // Null before the first key.
    const V* At(float time) const {
        // The last key that fits wins: with keys at 0 and 0.4, a time of 0.3 gives the first and
        // 0.4 the second. The pointer leads into the vector, so changing the keys may invalidate
        // it.
        const V* found = nullptr;
        for (const Key& key : keys)
            if (key.time <= time) found = &key.value;
        return found;
    }
    bool operator==(const Keys&) const = default;
};

template <class V> bool FromText(std::string_view text, Keys<V>& keys) {
    // A failure leaves the keys read so far, the faulty one included.
    keys = {};
    for (std::string_view word : Split(text, ' ')) {
        if (word.empty()) continue;
        auto& key = keys.keys.emplace_back();
        if (size_t colon = word.find(':'); colon != std::string_view::npos) {
            if (!ParseNumber(word.substr(0, colon), key.time)) return false;
            word.remove_prefix(colon + 1);
        }
        if (!TextTypeOf<V>().FromText(&key.value, word)) return false;
        // "0:a b" fails here, because a word without a time stays at 0.
        if (size_t count = keys.keys.size(); count > 1 && key.time <= keys.keys[count - 2].time) return false;
    }
    return true;
}

template <class V> void ToText(const Keys<V>& keys, std::string& out) {
    const char* before = "";
    for (const auto& key : keys.keys) {
        out += before;
        PrintNumber(key.time, out);
        out += ':';
        TextTypeOf<V>().ToText(&key.value, out);
        before = " ";
    }
}

} // namespace engine
