#pragma once

#include "foundation/events/Events.h"

namespace game {

// Introduces the season pass on the map, as soon as its button and its screens are there and no popup is open.
class TutorialSeasonPassManager : public engine::Component {
public:
    void Awake();

private:
    void TryStartSoon();
    void TryStart();
    static bool SeasonPassTutorialNeed();

    bool buttonReady = false;
    bool screenReady = false;
    bool restrictedByScreenPopups = false; // it will try again when the popup has closed
};

} // namespace game
