#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "level/boosters/LineBooster.h"

// What flies over the board when a booster is used. Each lives for one use and removes itself.
namespace game {

// Strikes a second after it was made.
class GameBoosterHammer : public engine::Component {
public:
    void Init(std::function<void()> onHitAction);
    void Hit();

private:
    std::function<void()> onHit;
};

// The hand that mixes the board: it comes in from the corner, works, and goes.
class GameBoosterHand : public engine::Component {
public:
    // Calls back when it has reached the middle.
    void MixBoard(std::function<void()> mix);
    // It holds a piece that the player moves where they like.
    void HoldFor(float seconds);

    template <class V> static void Fields(V& v) {
        v("skeletonAnimation", &GameBoosterHand::skeletonAnimation);
        v("startParticles", &GameBoosterHand::startParticles);
    }

private:
    engine::Tween& Fly(bool in);
    void GoDownAndDestroy();

    engine::Ref<engine::SkeletonAnimation> skeletonAnimation;
    engine::Ref<engine::Object> startParticles;
};

// The arrow along a row, and the saw up a column. It starts where it was made.
class GameBoosterLine : public engine::Component {
public:
    void Init(const LineFlight& flight);
    // Lifts a little, then falls off the screen.
    void GoDownAndDestroy();

    template <class V> static void Fields(V& v) {
        v("skeletonAnimation", &GameBoosterLine::skeletonAnimation);
        v("particles", &GameBoosterLine::particles);
        v("staysInTarget", &GameBoosterLine::staysInTarget);
    }

private:
    void StartMove();
    void Arrived();

    engine::Ref<engine::SkeletonAnimation> skeletonAnimation;
    engine::Ref<engine::Object> particles;
    bool staysInTarget = false;
    LineFlight flight;
};

// The target at the end of a row. It is struck, and leaves together with the arrow.
class GameBoosterHorizontalPart : public engine::Component {
public:
    void Init(GameBoosterLine& arrow, float strikeTime);
    void TargetDamage();

    template <class V> static void Fields(V& v) {
        v("skeletonAnimation", &GameBoosterHorizontalPart::skeletonAnimation);
        v("targetPart", &GameBoosterHorizontalPart::targetPart);
    }

private:
    void Leave();

    engine::Ref<engine::SkeletonAnimation> skeletonAnimation;
    engine::Ref<engine::Object> targetPart; // shown once it was struck
    engine::Ref<GameBoosterLine> arrow;
};

// What sends the saw up its column: it rises from below the screen, while everything steps back to make room.
class GameBoosterVerticalPart : public engine::Component {
public:
    void Init();

    template <class V> static void Fields(V& v) { v("particles", &GameBoosterVerticalPart::particles); }

private:
    void Sink(engine::Vec2 from, engine::Vec2 to);

    engine::Ref<engine::Object> particles;
};

} // namespace game
