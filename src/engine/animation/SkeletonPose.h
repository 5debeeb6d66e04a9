#pragma once

#include <vector>

#include "engine/animation/SkeletonFile.h"

namespace engine {

// How all bones of a figure stand at one moment.
class SkeletonPose {
public:
    struct Bone {
        Vec2 position;
        float rotation = 0;
        Vec2 scale{1, 1};
        float alpha = 1;
        int order = 0;
        Sprite sprite; // what an animation shows instead of the skin's picture
    };
    std::vector<Bone> bones;

    // The one it was set up in.
    static SkeletonPose Of(const SkeletonFile& skeleton);
    // Moves what the clip moves; everything else stays.
    void Apply(const SkeletonFile& skeleton, const SkeletonClip& clip, float time);
    // Partly back towards another pose: 0 is that one, 1 leaves everything as it is.
    void MixWith(const SkeletonPose& from, float part);

    // Where each bone is in the figure.
    std::vector<Matrix> Places(const SkeletonFile& skeleton) const;
    // As far as it can be seen, with all it hangs on.
    std::vector<float> Alphas(const SkeletonFile& skeleton) const;
    // Bones from the back to the front.
    std::vector<size_t> DrawOrder() const;
};

} // namespace engine
