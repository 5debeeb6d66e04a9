/*
 * Makes a loaded skeleton ready to play. Prepare lists the tree of bones in one flat vector, then
 * gives skins and motions the index of the bone they name, fills up clips from those they are like
 * and works out their lengths. The list must come first, as the names are looked up in it.
 */
#include "engine/animation/SkeletonFile.h"

#include <algorithm>

#include "engine/fields/DataError.h"

namespace engine {

float BoneMotion::Duration() const {
    float longest = std::max(sprite.Duration(), order.Duration());
    for (const Curve* curve : {&x, &y, &rotation, &scaleX, &scaleY, &alpha})
        longest = std::max(longest, curve->Duration());
    return longest;
}

void SkeletonFile::List(const std::vector<SkeletonBone>& below, int parent) {
    for (const SkeletonBone& bone : below) {
        // Taken before the children are listed, so a parent stands before them: a body at 0, its
        // head at 1. The joints point into tree, which must not change afterwards.
        int index = static_cast<int>(bones.size());
        bones.push_back({&bone, parent});
        List(bone.bones, index);
    }
}

std::optional<size_t> SkeletonFile::FindBone(std::string_view name) const {
    auto found = std::ranges::find(bones, name, [](const Joint& joint) { return joint.bone->name; });
    if (found == bones.end()) return std::nullopt;
    return found - bones.begin();
}

template <class Named> static const Named* FindNamed(const std::vector<Named>& all, std::string_view name) {
    auto found = std::ranges::find(all, name, &Named::name);
    return found == all.end() ? nullptr : &*found;
}

const SkeletonSkin* SkeletonFile::FindSkin(std::string_view name) const { return FindNamed(skins, name); }
const SkeletonClip* SkeletonFile::FindClip(std::string_view name) const { return FindNamed(clips, name); }

size_t SkeletonFile::IndexOf(const std::string& bone, const std::string& fileName) const {
    if (auto index = FindBone(bone)) return *index;
    throw DataError(fileName, 0, "there is no bone \"" + bone + "\"");
}

void SkeletonFile::Prepare(const std::string& fileName) {
    // This appends to bones, so a second call would list each bone twice.
    List(tree, NoParent);
    for (SkeletonSkin& skin : skins)
        for (auto& wear : skin.wears) wear.index = IndexOf(wear.bone, fileName);
    for (SkeletonClip& clip : clips) PrepareClip(clip, fileName);
}

void SkeletonFile::PrepareClip(SkeletonClip& clip, const std::string& fileName) {
    for (BoneMotion& motion : clip.motions) {
        motion.index = IndexOf(motion.bone, fileName);
        // Duration looks at scaleX and scaleY but not at scale, so this must precede the length.
        motion.SpreadScale();
    }
    if (!clip.like.empty()) {
        const SkeletonClip* model = FindClip(clip.like);
        // Clips are prepared in order, so an earlier one already has its indices and borrowed
        // motions. Both lie in the same vector, so comparing addresses compares their order and
        // also rules out the clip itself.
        if (!model || model >= &clip) throw DataError(fileName, 0, clip.name + " is like no earlier animation");
        for (const BoneMotion& motion : model->motions)
            if (std::ranges::find(clip.motions, motion.bone, &BoneMotion::bone) == clip.motions.end())
                clip.motions.push_back(motion);
    }
    // Borrowed motions count too, so this follows the copying.
    for (const BoneMotion& motion : clip.motions) clip.length = std::max(clip.length, motion.Duration());
    clip.length = ArrangeEvents(clip.events, clip.length, clip.duration);
}

} // namespace engine
