/*
 * Works out how the bones of a skeleton stand at one moment of a clip. Of copies the set-up, Apply
 * overwrites what the clip has keys for, and MixWith blends the result with another pose. Places
 * and Alphas then hand matrices and visibility down from parent to child. Bones are matched by
 * index alone, so poses, clip and skeleton must belong together.
 */
#include "engine/animation/SkeletonPose.h"

#include <algorithm>
#include <numeric>

namespace engine {

static SkeletonPose::Bone SetUp(const SkeletonBone& bone) {
    return {bone.position, bone.rotation, bone.scale.value_or(Vec2{1, 1}), bone.alpha, bone.order, {}};
}

SkeletonPose SkeletonPose::Of(const SkeletonFile& skeleton) {
    SkeletonPose pose;
    for (const auto& joint : skeleton.bones) pose.bones.push_back(SetUp(*joint.bone));
    return pose;
}

void SkeletonPose::Apply(const SkeletonFile& skeleton, const SkeletonClip& clip, float time) {
    for (const BoneMotion& motion : clip.motions) {
        Bone& bone = bones[motion.index];
        // Values count from the set-up, not from where the bone stands now, so applying a clip
        // again doesn't add up: set up at x 10 with the curve at 5, the bone is at 15 each time.
        Bone start = SetUp(*skeleton.bones[motion.index].bone);
        auto moves = [](const Curve& curve) { return !curve.Keys().empty(); };
        if (moves(motion.x)) bone.position.x = start.position.x + motion.x.At(time);
        if (moves(motion.y)) bone.position.y = start.position.y + motion.y.At(time);
        if (moves(motion.rotation)) bone.rotation = start.rotation + motion.rotation.At(time);
        // Scale multiplies instead: 2 in the set-up and 1.5 in the curve make 3.
        if (moves(motion.scaleX)) bone.scale.x = start.scale.x * motion.scaleX.At(time);
        if (moves(motion.scaleY)) bone.scale.y = start.scale.y * motion.scaleY.At(time);
        if (moves(motion.alpha)) bone.alpha = motion.alpha.At(time);
        if (const Sprite* sprite = motion.sprite.At(time)) bone.sprite = *sprite;
        if (const int* order = motion.order.At(time)) bone.order = *order;
    }
}

// Sprite and order aren't mixed and stay those of this pose.
void SkeletonPose::MixWith(const SkeletonPose& from, float part) {
    for (size_t i = 0; i < bones.size(); ++i) {
        const Bone& start = from.bones[i];
        Bone& bone = bones[i];
        bone.position = Lerp(start.position, bone.position, part);
        bone.rotation = Lerp(start.rotation, bone.rotation, part);
        bone.scale = Lerp(start.scale, bone.scale, part);
        bone.alpha = Lerp(start.alpha, bone.alpha, part);
    }
}

std::vector<Matrix> SkeletonPose::Places(const SkeletonFile& skeleton) const {
    std::vector<Matrix> places(bones.size());
    for (size_t i = 0; i < bones.size(); ++i) {
        places[i] = Matrix::Of(bones[i].position, bones[i].rotation, bones[i].scale);
        // A parent has to come before its children in the list, because its own matrix must be
        // finished by now.
        if (int parent = skeleton.bones[i].parent; parent != SkeletonFile::NoParent)
            places[i] = places[parent] * places[i];
    }
    return places;
}

std::vector<float> SkeletonPose::Alphas(const SkeletonFile& skeleton) const {
    std::vector<float> alphas(bones.size());
    for (size_t i = 0; i < bones.size(); ++i) {
        int parent = skeleton.bones[i].parent;
        alphas[i] = Clamp01(bones[i].alpha) * (parent == SkeletonFile::NoParent ? 1 : alphas[parent]);
    }
    return alphas;
}

std::vector<size_t> SkeletonPose::DrawOrder() const {
    std::vector<size_t> order(bones.size());
    std::iota(order.begin(), order.end(), 0);
    // Stable, so bones of equal order stay as the skeleton lists them: orders 1, 0, 1 give bones
    // 1, 0, 2.
    std::ranges::stable_sort(order, {}, [this](size_t bone) { return bones[bone].order; });
    return order;
}

} // namespace engine
