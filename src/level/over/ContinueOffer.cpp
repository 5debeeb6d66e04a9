/*
 * Looks up the bonuses for a number of continues; lines are drawn at random, so equal counts can
 * give different lists.
 */
#include "level/over/ContinueOffer.h"

namespace game {

std::vector<GameItem> GetStartBoosters(int continueCounter, engine::Random& random) {
    using enum GameItem;
    switch (continueCounter) {
        case 0:
            return {};
        case 1:
            return {AnyLine(random)};
        case 2:
            return {AnyLine(random), Airplane};
        case 3:
            return {ColorBomb, Airplane};
        case 5:
            return {ColorBomb, Bomb};
        // Takes 4 as well as 6 and above.
        default:
            return {ColorBomb, Bomb, AnyLine(random)};
    }
}

} // namespace game
