#include "events/live/LiveEvents.h"

#include <algorithm>

#include "level/popups/PlayMetaScreen.h"
#include "meta/flow/MapGuests.h"

namespace game {

static const engine::Register<LiveEvents> known;

void LiveEvents::Awake() {
    auto& guests = MapGuests::Instance().sidePanel;
    if (std::ranges::find(guests, mapButtons) == guests.end()) guests.push_back(mapButtons);
    EventCardLook::Instance().card = levelCard;
}

} // namespace game
