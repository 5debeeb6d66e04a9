#pragma once

#include <algorithm>
#include <random>
#include <vector>

namespace engine {

// A source of chance that can be seeded, so that a whole game can be played twice alike.
class Random {
public:
    explicit Random(uint64_t seed = std::random_device{}()) : generator(seed) {}

    void Seed(uint64_t seed) { generator.seed(seed); }

    // Both ends included.
    float Range(float from, float to) { return from + (to - from) * Value(); }
    // The upper end is left out; an empty range gives its lower end.
    int Range(int from, int to) {
        if (to <= from) return from;
        auto span = static_cast<uint64_t>(static_cast<int64_t>(to) - from);
        return static_cast<int>(from + static_cast<int64_t>(generator() % span));
    }
    // 0 to 1, both included.
    float Value() { return static_cast<float>(generator() >> 40) / static_cast<float>((1 << 24) - 1); }

    // The list must not be empty.
    template <class List> auto& Pick(List& list) { return list[Range(0, static_cast<int>(list.size()))]; }
    template <class List> void Shuffle(List& list) {
        for (int i = static_cast<int>(list.size()) - 1; i > 0; --i) std::swap(list[i], list[Range(0, i + 1)]);
    }

private:
    std::mt19937_64 generator;
};

} // namespace engine
