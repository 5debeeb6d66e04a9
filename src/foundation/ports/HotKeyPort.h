#pragma once

#include "engine/World.h"

namespace game {

// Developer windows that are open keep the keys for themselves.
struct HotKeyPort : engine::Service {
    static HotKeyPort& Instance() { return engine::World::Current().Get<HotKeyPort>(); }

    std::function<bool()> isBlocked = [] { return false; };
};

} // namespace game
