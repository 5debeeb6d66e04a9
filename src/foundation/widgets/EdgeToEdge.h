#pragma once

#include "engine/World.h"

namespace game {

// Reaches from the left edge to the right one of what is around it, though it is drawn smaller or larger than laid out.
class EdgeToEdge : public engine::Component {
public:
    void Awake() { Update(); }
    void Update();

private:
    float stretchedAt = 0; // the scale
};

} // namespace game
