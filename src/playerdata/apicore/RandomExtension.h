#pragma once

#include <algorithm>
#include <concepts>
#include <cstdint>
#include <utility>
#include <vector>

namespace game {

// The chance of the rules: which bots join an event, what they do, which boosters a reward brings. One generator for
// all of them, seeded from the clock; a test seeds it itself.
class RandomExtension {
public:
    static constexpr int MaxRandomAttempts = 30;

    static void Seed(uint64_t seed);

    // The upper end is left out; an empty range gives its lower end.
    static int GetRandomInRange(int min, int max);

    // `count` elements, each once as far as 30 further draws allow. Values count as the same when they are equal,
    // records that can't be compared when they stand at the same place.
    template <class T> static std::vector<T> TakeRandomElements(const std::vector<T>& source, int count) {
        std::vector<int> taken;
        int size = static_cast<int>(source.size());
        auto isTaken = [&](int index) {
            return std::ranges::any_of(taken, [&](int other) {
                if constexpr (std::equality_comparable<T>)
                    return source[index] == source[other];
                else
                    return index == other;
            });
        };
        for (int i = 0; i < count && size > 0; ++i) {
            int index = GetRandomInRange(0, size);
            for (int again = 0; again < MaxRandomAttempts && isTaken(index); ++again) index = GetRandomInRange(0, size);
            taken.push_back(index);
        }
        std::vector<T> elements;
        for (int index : taken) elements.push_back(source[index]);
        return elements;
    }

    // One item by its weight, a fraction of 1. What the weights leave over goes to the first item. The list must not
    // be empty.
    template <class T> static const T& TakeRandomWithProbability(const std::vector<std::pair<float, T>>& pairs) {
        float drawn = static_cast<float>(GetRandomInRange(0, 100)) / 100;
        float from = 0;
        for (const auto& [weight, item] : pairs) {
            float to = from + weight;
            if (from <= drawn && drawn <= to) return item;
            from = to;
        }
        return pairs.front().second;
    }
};

} // namespace game
