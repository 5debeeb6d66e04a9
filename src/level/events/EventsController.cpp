/*
 * Translates what happens on the board into the kinds that live events collect, and adds them to
 * one shared tally. The counting methods don't ask whether an event wants the kind;
 * HasActiveEventForEntity answers that from the player's data and leaves the tally alone.
 */
#include "level/events/EventsController.h"

#include "board/model/Kinds.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/EventsUtil.h"

namespace game {

static const engine::Register<EventsController> known;

void EventsController::CountGameItemInit(GameItem gameItem, int amount) {
    using enum GameItem;
    // LineBoth is turned away first, so it counts as nothing whatever the kind sets hold.
    if (gameItem == LineBoth || !kinds::Bonuses.Has(gameItem)) return;
    // A bonus can count under two kinds: 2 airplanes add 2 to AirplaneInit and 2 to BonusInit.
    if (kinds::Lines.Has(gameItem)) eventsEntitiesCounter.CountEventEntity(EventEntityType::RocketInit, amount);
    if (gameItem == Airplane) eventsEntitiesCounter.CountEventEntity(EventEntityType::AirplaneInit, amount);
    eventsEntitiesCounter.CountEventEntity(EventEntityType::BonusInit, amount);
}

void EventsController::CountGameItemKill(GameItem gameItem, ItemColor itemColor, int amount) {
    if (gameItem != GameItem::ColorChip) return;
    if (itemColor == ItemColor::Red) eventsEntitiesCounter.CountEventEntity(EventEntityType::ColorChipRed, amount);
    if (itemColor == ItemColor::Blue) eventsEntitiesCounter.CountEventEntity(EventEntityType::ColorChipBlue, amount);
}

void EventsController::CountGameItemAffectedByRainbow(int amount) {
    eventsEntitiesCounter.CountEventEntity(EventEntityType::GatherByRainbow, amount);
}

bool EventsController::HasActiveEventForEntity(EventEntityType entityType) {
    auto& player = UserDataManager::Instance();
    const auto& events = EventsUtil::EventsData();
    return std::ranges::any_of(player.Events(), [&](const UserEventData& event) {
        const EventData* data = EventsUtil::GetEvent(events, event.id);
        // `data` is null for a player's event that the events data doesn't list, so it has to be
        // tested first.
        return data && data->target == entityType && EventsUtil::CountAvailable(event, *data, player.userData);
    });
}

} // namespace game
