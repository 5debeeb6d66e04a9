#pragma once

#include <vector>

#include "engine/Object.h"
#include "engine/time/Curve.h"

namespace game {

class ItemPicture;

// How a picture is bent away from its rest.
struct Deformation {
    engine::Vec2 offset;
    engine::Vec2 scale{1, 1};
    float rotation = 0;

    // Two ways to stretch it meet halfway.
    void Mix(engine::Vec2 other) { scale = (scale + other) / 2; }
};

// Time that runs from 0 to 1 once it is started.
struct DeformationTimer {
    bool running = false;
    float t = 0;

    void Start(float from = 0) { running = true, t = from; }
    // False from the end on.
    bool Step(float deltaTime, float duration) {
        if (!running) return false;
        t += deltaTime / duration;
        return running = t < 1;
    }
};

// Makes things on the board feel soft. They stretch while they fall and squash when they land, lean when they slid in
// from the side, breathe while they lie idle, nod as a hint, shrink under a finger, jump at a hit, and sway when
// something explodes. Several of these at once are put together in a fixed order; the picture follows the sum softly.
//
// It moves `view`, an object inside the picture, so it never argues with the rules about where the item is. The item's
// picture calls `Step` each frame.
class ViewDeformationController : public engine::Component {
public:
    bool recieveExplosionWave = true;

    void Step(ItemPicture& item, float deltaTime);

    void Appear();
    void Fall(float speedFactor);
    void StopFalling(float speedFactor, bool diagonal, bool right);
    void Select() { select.Start(); }
    void Unselect() { select.running = false; }
    void Hit() { hit.Start(); }
    void Die() { dying = true; }
    void ExplosionWave(float force, float rotateAngle, engine::Vec2 direction, float delay);
    void RemoveAllExplosionDeformations() { explosions.clear(); }
    // A nod towards a neighbour, a rocking, or for a bonus a jump.
    void ShowHelp(engine::Vec2 towards, float angle);
    void StopHelp() { help.running = false; }
    // Trembling, while a bolt of the colour bomb holds it.
    void SetShaking(bool on) { shaking = on; }

    float DieTime() const { return dieTime; }
    // What moves along with it.
    engine::Object& View() const { return view ? *view : Owner(); }

    template <class V> static void Fields(V& v) {
        v("view", &ViewDeformationController::view);
        v("idle", &ViewDeformationController::idle);
        v("bonusHelp", &ViewDeformationController::bonusHelp);
        v("bounces", &ViewDeformationController::bounces);
        v("recieveExplosionWave", &ViewDeformationController::recieveExplosionWave);
        v("dieTime", &ViewDeformationController::dieTime);
    }

private:
    struct Explosion {
        float force;
        float rotateAngle;
        engine::Vec2 direction;
        float delay;
        float t = 0;
    };

    Deformation Living(ItemPicture& item, float deltaTime);
    void Bounce(Deformation& sum, float deltaTime);
    void Idle(Deformation& sum, ItemPicture& item, float deltaTime);
    void ApplyHelp(Deformation& sum, float deltaTime);
    void Dying(Deformation& sum, ItemPicture& item, float deltaTime);
    void ApplyExplosions(Deformation& sum, float deltaTime);
    void Follow(const Deformation& sum, float deltaTime);

    engine::Ref<engine::Object> view;
    bool idle = false; // breathes
    bool bonusHelp = false;
    bool bounces = true;
    float dieTime = 0.4f;

    Deformation shown;
    DeformationTimer appearance, bounce, select, hit, help;
    float fallStretch = 0;
    float bounceForce = 1;
    bool diagonal = false;
    bool diagonalRight = false;
    float idleTime = 0;
    float idleHeight = 0;
    engine::Vec2 helpTowards;
    float helpAngle = 0;
    float dieT = 0;
    bool dying = false;
    bool shaking = false;
    float shakeTime = 0;
    std::vector<Explosion> explosions;
};

} // namespace game
