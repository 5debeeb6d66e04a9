/*
 * Makes a child of this counter from each template that MapGuests lists for it.
 */
#include "meta/hud/CoinsCounterGuests.h"

#include "meta/flow/MapGuests.h"

namespace game {

static const engine::Register<CoinsCounterGuests> known;

void CoinsCounterGuests::Start() {
    for (const engine::Template& guest : MapGuests::Instance().coinsCounter) guest.Make(GetWorld(), &Owner());
}

} // namespace game
