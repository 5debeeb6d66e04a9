/*
 * Writes the player's location into the signpost's localized text whenever the player data is
 * updated.
 */
#include "meta/hud/MetaBuildButton.h"

#include "foundation/localization/LocalizationService.h"
#include "meta/map/MetaGameModel.h"

namespace game {

static const engine::Register<MetaBuildButton> known;

void MetaBuildButton::UserDataUpdated(const UserData& userData) { Say(*locationText, "Area", LocationOf(userData)); }

} // namespace game
