#pragma once

#include "engine/World.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/time/Curve.h"

namespace game {

// A small picture that pops out of a place, hovers for a moment and then flies in a curve to another one, which it
// follows when that moves. What happens on arrival is up to the kinds of it.
class UIFLyItem : public engine::Component {
public:
    // To the middle of the screen where there is no target.
    void Init(engine::Object* target, engine::Vec2 start);
    // Before `Init`.
    void AddFlyToGoalDelay(float seconds) { flyToGoalDelay += seconds; }

    virtual void FlyToGoal();
    virtual void FlyDone() { RemoveEffect(); }

    void Update();

    template <class V> static void Fields(V& v) {
        v("randomRectWidth", &UIFLyItem::randomRectWidth);
        v("particles", &UIFLyItem::particles);
        v("flyTime", &UIFLyItem::flyTime);
        v("initScale", &UIFLyItem::initScale);
        v("flyToGoalDelay", &UIFLyItem::flyToGoalDelay);
        v("flyRotationCurve", &UIFLyItem::flyRotationCurve);
    }

protected:
    engine::Vec2 TargetPosition() const { return targetRect ? targetRect->Center() : engine::Vec2{}; }
    // The target jumps and sparkles.
    void ShowArrival();
    // The trail fades by itself.
    void RemoveEffect();

    engine::Curve offsetYCurve;

private:
    void Hover(float seconds);
    void Fly(float seconds);

    float randomRectWidth = 20; // how far it pops out
    engine::Ref<engine::ParticleSystem> particles;
    float flyTime = 1;
    float initScale = 1;
    float flyToGoalDelay = 0.5f;
    engine::Curve flyRotationCurve; // in degrees

    engine::Ref<engine::Object> targetRect;
    engine::Vec2 startAnchoredPosition; // where it hovers
    engine::Vec2 startPosition;
    float flyTimer = 0;
    bool fly = false;
};

} // namespace game
