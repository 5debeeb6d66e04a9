#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "engine/World.h"
#include "engine/scenes/Templates.h"
#include "meta/flow/IState.h"

namespace game {

// What live events, the season pass and the shop bring to the map, which knows none of them. Each adds itself once,
// when the game starts; the map makes everything anew whenever it opens.
//
//     auto& guests = MapGuests::Instance();
//     guests.AddToSidePanel(engine::Template("events/EventButtons"));
//     guests.states.push_back([] { return std::make_unique<ShowLetterState>(); });
struct MapGuests : engine::Service {
    static MapGuests& Instance() { return engine::World::Current().Get<MapGuests>(); }

    // Buttons, or objects that make buttons: see `MetaSidePanelButtonsLayout`.
    std::vector<engine::Template> sidePanel;
    // Once, however often the game begins anew with another player.
    void AddToSidePanel(const engine::Template& guest) {
        if (std::ranges::find(sidePanel, guest) == sidePanel.end()) sidePanel.push_back(guest);
    }
    // What hangs on the counter of coins.
    std::vector<engine::Template> coinsCounter;

    // Steps of each chain, after the events and before the offers.
    std::vector<std::function<std::unique_ptr<IState>()>> states;
    // The last step of each chain.
    std::function<void()> showOffers = [] {};
    // Whether the player is a guest of the platform and could sign in.
    std::function<bool()> isLitePlayer = [] { return false; };
};

} // namespace game
