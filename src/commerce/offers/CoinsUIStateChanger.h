#pragma once

#include "engine/World.h"

namespace game {

// Hangs on a coin counter, and shows there the time of an offer that asks for it.
class CoinsUIStateChanger : public engine::Component {
public:
    void Start();

    template <class V> static void Fields(V& v) { v("timer", &CoinsUIStateChanger::timer); }

private:
    void ShowTimer();

    engine::Ref<engine::Object> timer;
};

} // namespace game
