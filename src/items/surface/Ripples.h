#pragma once

#include <vector>

#include "engine/World.h"

namespace game {

// Makes jelly tremble: it never lies quite still, and every jelly that comes, goes or is touched sends a wave through
// all of it. The movement depends only on the place, so tiles that join stay joined.
class Ripples : public engine::Service {
public:
    explicit Ripples(engine::World& world) : clock(world.clock) {}

    void Add(engine::Vec2 worldPoint);
    // How far the jelly at this place is away from its rest.
    engine::Vec2 At(engine::Vec2 worldPoint) const;

private:
    struct Ripple {
        engine::Vec2 centre;
        double start;
    };
    const engine::Clock& clock;
    std::vector<Ripple> ripples;
};

} // namespace game
