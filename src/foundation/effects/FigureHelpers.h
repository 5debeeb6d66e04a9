#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "engine/ui/Image.h"

// What scenes put on animated figures and drawings.
namespace game {

// Keeps its object where another one is.
class TransformFollow : public engine::Component {
public:
    void Update();
    template <class V> static void Fields(V& v) { v("transformFollowTo", &TransformFollow::transformFollowTo); }

private:
    engine::Ref<engine::Object> transformFollowTo;
};

// Starts an animator's movement whenever its object is switched on.
class BarrelOfHoneyStartAnimation : public engine::Component {
public:
    void OnEnable();
    template <class V> static void Fields(V& v) { v("triggerName", &BarrelOfHoneyStartAnimation::triggerName); }

private:
    std::string triggerName;
};

// The same for a figure: it begins anew, where the figure alone would go on.
class SkeletonAnimationAutoStart : public engine::Component {
public:
    void OnEnable();
    template <class V> static void Fields(V& v) {
        v("animationName", &SkeletonAnimationAutoStart::animationName);
        v("loop", &SkeletonAnimationAutoStart::loop);
    }

private:
    std::string animationName;
    bool loop = true;
};

// Lets each tree of a wood sway at a pace of its own.
class TreeController : public engine::Component {
public:
    void Start();
};

// A figure that fades with a picture.
class SkeletonAlphaFromImage : public engine::Component {
public:
    void Awake();
    void OnEnable() { Update(); }
    void Update();
    template <class V> static void Fields(V& v) { v("targetImage", &SkeletonAlphaFromImage::targetImage); }

private:
    engine::Ref<engine::Image> targetImage;
};

// For the last event of an animation.
class DisablerFromAnimation : public engine::Component {
public:
    void Disable() { Owner().SetActive(false); }
    template <class V> static void Operations(V& v) { v("Disable", &DisablerFromAnimation::Disable); }
};

// The glow around something new on the map.
class BuildingGlow : public DisablerFromAnimation {
public:
    void DisableParticles();
    template <class V> static void Operations(V& v) {
        DisablerFromAnimation::Operations(v);
        v("DisableParticles", &BuildingGlow::DisableParticles);
    }
};

} // namespace game
