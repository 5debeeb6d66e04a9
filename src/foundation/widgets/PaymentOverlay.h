#pragma once

#include "engine/World.h"

namespace game {

// Lies over everything that sells. Its first child is seen, and keeps the pointer away, while a purchase is under way.
class PaymentOverlay : public engine::Component {
public:
    void Update();
};

} // namespace game
