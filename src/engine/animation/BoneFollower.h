#pragma once

#include "engine/animation/SkeletonAnimation.h"

namespace engine {

// Keeps its object on a bone of a figure: a shadow under a plane, a spark on a wand.
class BoneFollower final : public Component {
public:
    Ref<SkeletonAnimation> skeleton;
    std::string bone;
    bool turns = true; // with the bone

    // After everything has moved.
    void OnEnable();
    void OnDisable();

    template <class V> static void Fields(V& v) {
        v("skeleton", &BoneFollower::skeleton);
        v("bone", &BoneFollower::bone);
        v("turns", &BoneFollower::turns);
    }

private:
    void Follow();
};

} // namespace engine
