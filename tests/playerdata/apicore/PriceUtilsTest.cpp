/*
 * Pins the price and the extra moves of a continue for counters 0 to 7 and for a negative one.
 */
#include <gtest/gtest.h>

#include "playerdata/apicore/PriceUtils.h"

namespace game {
namespace {

TEST(PriceUtils, EveryContinueCostsMoreAndTheLateOnesGiveMoreMoves) {
    // The index is the counter. The price stops rising at 3800, while the moves still grow from 15
    // to 50.
    const std::vector<std::pair<int, int>> expected{{900, 5},  {1200, 5},  {2000, 5},  {2800, 5},
                                                    {3300, 5}, {3800, 15}, {3800, 50}, {3800, 50}};
    for (int counter = 0; counter < static_cast<int>(expected.size()); ++counter) {
        EXPECT_EQ(PriceUtils::GetContinuePrice(counter), expected[counter].first) << counter;
        EXPECT_EQ(PriceUtils::GetContinueMoves(counter), expected[counter].second) << counter;
    }
    // A negative counter is answered like the last entries.
    EXPECT_EQ(PriceUtils::GetContinuePrice(-1), 3800);
    EXPECT_EQ(PriceUtils::GetContinueMoves(-1), 50);
}

} // namespace
} // namespace game
