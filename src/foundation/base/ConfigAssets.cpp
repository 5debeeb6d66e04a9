/*
 * Registers ConfigAssetsManager with the engine when the program's static objects are built.
 */
#include "foundation/base/ConfigAssets.h"

namespace game {

static const engine::Register<ConfigAssetsManager> known;

} // namespace game
