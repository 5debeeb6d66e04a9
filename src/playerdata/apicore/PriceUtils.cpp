/*
 * Looks up coin prices and the moves a continue gives: boosters and start bonuses from
 * GameConstants, continues from local tables indexed by a counter that starts at 0.
 */
#include "playerdata/apicore/PriceUtils.h"

#include <array>

#include "playerdata/apicore/api/GameConstants.h"

namespace game {

int PriceUtils::GetBoosterPrice(BoosterType type) {
    switch (type) {
        case BoosterType::Hammer:
            return GameConstants::hammerPrice;
        case BoosterType::HorizontalLine:
            return GameConstants::horizontalBoosterPrice;
        case BoosterType::VerticalLine:
            return GameConstants::verticalBoosterPrice;
        default:
            // Any type not named above costs the same as the hand.
            return GameConstants::handPrice;
    }
}

int PriceUtils::GetStartBonusPrice(int index) {
    switch (index) {
        case 1:
            return GameConstants::startBoosterPrice1;
        case 2:
            return GameConstants::startBoosterPrice2;
        default:
            return GameConstants::startBoosterPrice0;
    }
}

// A counter outside the steps counts as one beyond them.
int PriceUtils::GetContinuePrice(int continueCounter) {
    constexpr std::array prices{900, 1200, 2000, 2800, 3300};
    constexpr int HighestPrice = 3800;
    bool isStep = continueCounter >= 0 && continueCounter < static_cast<int>(prices.size());
    // Counter 0 costs 900 and 4 costs 3300; both 5 and -1 cost 3800.
    return isStep ? prices[continueCounter] : HighestPrice;
}

int PriceUtils::GetContinueMoves(int continueCounter) {
    // One step longer than the prices: counter 5 already costs the highest price but gives 15
    // moves, and 50 come from 6 on.
    constexpr std::array moves{5, 5, 5, 5, 5, 15};
    constexpr int MostMoves = 50;
    bool isStep = continueCounter >= 0 && continueCounter < static_cast<int>(moves.size());
    return isStep ? moves[continueCounter] : MostMoves;
}

} // namespace game
