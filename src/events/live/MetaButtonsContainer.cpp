/*
 * Takes buttons out of existButtons: single ones when HasEvent no longer finds their event, the
 * whole lot on a StateUpdatedEvent.
 */
#include "events/live/MetaButtonsContainer.h"

#include "engine/Object.h"
#include "foundation/events/EventBus.h"
#include "foundation/events/Events.h"

namespace game {

void MetaButtonsContainer::Awake() {
    StaticEventBus::Instance().Subscribe<StateUpdatedEvent>(*this, [this](const auto&) { CleanButtonsContainer(); });
}

// Another player has signed in; the next change brings new ones.
void MetaButtonsContainer::CleanButtonsContainer() {
    for (auto& [id, button] : existButtons)
        if (button) button->DestroyNow();
    existButtons.clear();
}

void MetaButtonsContainer::UserDataUpdated(const UserData& userData) {
    std::erase_if(existButtons, [&](const auto& made) {
        const auto& [id, button] = made;
        if (HasEvent(userData, id)) return false;
        if (button) button->Destroy();
        // The entry goes even if its button is already gone, so no stale id stays in the map.
        return true;
    });
}

} // namespace game
