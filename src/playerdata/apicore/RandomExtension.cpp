/*
 * Draws from one generator, created on first use and shared by all callers.
 */
#include "playerdata/apicore/RandomExtension.h"

#include <random>

namespace game {

static std::mt19937_64& Generator() {
    static std::mt19937_64 generator(std::random_device{}());
    return generator;
}

void RandomExtension::Seed(uint64_t seed) { Generator().seed(seed); }

int RandomExtension::GetRandomInRange(int min, int max) {
    if (max <= min) return min;
    // The distribution includes both its ends, hence max - 1.
    return std::uniform_int_distribution(min, max - 1)(Generator());
}

} // namespace game
