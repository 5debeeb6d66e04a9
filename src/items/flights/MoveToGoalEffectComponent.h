#pragma once

#include <optional>

#include "engine/Object.h"
#include "engine/time/Curve.h"
#include "items/flights/PlaidGoal.h"
#include "items/pictures/ShadowView.h"

namespace game {

// Carries a picture from the board to a counter, above the interface, and ends there. The way is a straight line that
// curves bend, or a bow through a place to one side of it. What flies into a blanket follows its swinging pendant.
class MoveToGoalEffectComponent : public engine::Component {
public:
    enum class Bow { None, Forward, Back };
    struct Way {
        engine::Vec2 start; // in the world
        engine::Vec2 target;
        float delay = 0;
        Bow bow = Bow::None;
        bool up = true;     // the side of the bow
        bool heavy = false; // an idol is lifted less high
    };

    // Takes the picture along.
    static void Send(engine::Object& picture, const Way& way);
    static void SendToPlaid(engine::Object& picture, PlaidGoal& plaid, Way way);

    void Update();

private:
    static MoveToGoalEffectComponent& Make(engine::Object& picture, const Way& way);
    void Fly();
    void Place(float t);

    Way way;
    std::optional<engine::Spline> path;
    engine::Ref<PlaidGoal> plaid;
    engine::Ref<ShadowView> view;
    float flyTime = 1;
    float timer = 0;
    bool flying = false;
};

} // namespace game
