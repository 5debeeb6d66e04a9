/*
 * Adds the target amount of the first reward to the common event popup; without a config or
 * rewards it logs an error and leaves the text alone.
 */
#include "events/live/TakeAllRewardsEventPopup.h"

#include "engine/platform/Log.h"
#include "foundation/localization/LocalizationService.h"

namespace game {

static const engine::Register<TakeAllRewardsEventPopup> known;

void TakeAllRewardsEventPopup::Draw() {
    EventPopup::Draw();
    const EventData* config = Config();
    if (!config || config->eventRewards.empty()) return engine::LogError("No data for event ", EventId());
    Say(*descText, descKey, config->eventRewards.front().targetAmount);
}

} // namespace game
