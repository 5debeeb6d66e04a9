#pragma once

#include "engine/fields/WordList.h"
#include "engine/scenes/Templates.h"

namespace game {

// Puts the place on the map that the player has reached behind the board.
class BackgroundController : public engine::Component {
public:
    void Awake() { CreateBackground(); }

    template <class V> static void Fields(V& v) { v("backdrops", &BackgroundController::backdrops); }

private:
    void CreateBackground();

    engine::WordList<engine::Template> backdrops; // by location; after the last one they begin anew
};

} // namespace game
