/*
 * Registers RewardsResources with the engine through one static object, built at start-up.
 */
#include "playerdata/RewardsResources.h"

namespace game {

static const engine::Register<RewardsResources> known;

} // namespace game
