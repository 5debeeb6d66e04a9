#pragma once

#include "engine/World.h"

namespace game {

// Hears what the player looks at.
struct AnalyticsPort : engine::Service {
    static AnalyticsPort& Instance() { return engine::World::Current().Get<AnalyticsPort>(); }

    std::function<void(int userId, std::string_view screen)> screenShown = [](int, std::string_view) {};
};

} // namespace game
