/*
 * Hands over two templates on Awake: the map's side panel gets the buttons, EventCardLook the
 * card.
 */
#include "events/live/LiveEvents.h"

#include "level/popups/PlayMetaScreen.h"
#include "meta/flow/MapGuests.h"

namespace game {

static const engine::Register<LiveEvents> known;

void LiveEvents::Awake() {
    MapGuests::Instance().AddToSidePanel(mapButtons);
    EventCardLook::Instance().card = levelCard;
}

} // namespace game
