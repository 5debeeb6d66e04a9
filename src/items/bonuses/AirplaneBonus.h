#pragma once

#include "items/bonuses/AirplanePathMover.h"
#include "items/bonuses/BonusPicture.h"

namespace game {

class AirplaneLoad;

// The airplane: it lifts off, flies to what the rules have chosen, also when that moves or changes on the way, and
// leans into its turns. One that carries a bonus flies a longer bow, and the two circle each other.
class AirplaneBonus : public BonusPicture, public AirplaneView {
public:
    void TakeOff(const ItemData& plane, AirplaneMode mode, engine::Vec2 direction) override;
    bool Fly(ItemData& plane, engine::Vec2 target, AirplaneMode mode, float timeInAir, float deltaTime) override;
    // In the air nothing pushes it.
    void ExplosionWave(float force, float rotateAngle, engine::Vec2 direction, float delay) override;

    template <class V> static void Fields(V& v) {
        BonusPicture::Fields(v);
        v("startZCurve", &AirplaneBonus::startZCurve);
        v("zCurve", &AirplaneBonus::zCurve);
        v("zWithBonusCurve", &AirplaneBonus::zWithBonusCurve);
        v("flyCurve", &AirplaneBonus::flyCurve);
        v("offsetCurveX", &AirplaneBonus::offsetCurveX);
        v("offsetCurveY", &AirplaneBonus::offsetCurveY);
        v("wobbleCurveX", &AirplaneBonus::wobbleCurveX);
        v("wobbleCurveY", &AirplaneBonus::wobbleCurveY);
        v("trail", &AirplaneBonus::trail);
    }

protected:
    float PlayDeath() override;

private:
    void Lift(ItemData& plane, float t);
    bool FollowPath(ItemData& plane, engine::Vec2 target, float deltaTime);
    void ChoosePath(const ItemData& plane, engine::Vec2 target);
    bool FlyLoaded(ItemData& plane, engine::Vec2 target, float t);
    void SetHeight(ItemData& plane, float height, float size = 1);
    void Lean(engine::Vec2 moved, float deltaTime);
    void TakeLoad(GameItem kind);

    engine::Curve startZCurve;                // the height while it lifts off, from 0 to 1
    engine::Curve zCurve;                     // along the way, from 1 to 0
    engine::Curve zWithBonusCurve;            // the same with a load
    engine::Curve flyCurve;                   // how far it is with a load; the end must be 1
    engine::Curve offsetCurveX, offsetCurveY; // the bow that it then flies
    engine::Curve wobbleCurveX, wobbleCurveY; // how it wavers without one
    engine::Ref<engine::Object> trail;

    bool inAir = false;
    engine::Vec2 start;
    engine::Vec2 takeoffDirection;
    engine::Vec2 moveDirection;
    engine::Vec2 lastTarget;
    AirplanePathFinder pathFinder;
    AirplanePathMover pathMover;
    engine::Vec2 turnStart;
    engine::Vec2 turnDirection;
    bool pathWithRotation = false;
    engine::Ref<AirplaneLoad> load;
};

} // namespace game
