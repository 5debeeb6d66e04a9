#pragma once

#include <optional>

#include "engine/animation/Movement.h"
#include "engine/animation/TimedEvent.h"

namespace engine {

// A joint of a figure, and what is shown there. What hangs on it moves, turns, grows and fades with it.
struct SkeletonBone {
    std::string name;
    Vec2 position; // from the bone it hangs on, in the units of the sprites
    float rotation = 0;
    std::optional<Vec2> scale;
    float alpha = 1;
    Color color;
    Sprite sprite;
    std::optional<Vec2> pivot; // the point of the picture that stands at the joint, if not the picture's own
    int order = 0;             // above the others of the figure; within one order a later bone covers an earlier one
    std::vector<SkeletonBone> bones;

    template <class V> static void Fields(V& v) {
        v("name", &SkeletonBone::name);
        v("position", &SkeletonBone::position);
        v("rotation", &SkeletonBone::rotation);
        v("scale", &SkeletonBone::scale);
        v("alpha", &SkeletonBone::alpha);
        v("color", &SkeletonBone::color);
        v("sprite", &SkeletonBone::sprite);
        v("pivot", &SkeletonBone::pivot);
        v("order", &SkeletonBone::order);
        v("Bone", &SkeletonBone::bones);
    }
};

// Other pictures for some of the bones: <Skin name="Box_2"> <Wear bone="box" sprite="items/box_2"/> </Skin>
struct SkeletonSkin {
    struct Wear {
        std::string bone;
        Sprite sprite;
        size_t index = 0;
        template <class V> static void Fields(V& v) {
            v("bone", &Wear::bone);
            v("sprite", &Wear::sprite);
        }
    };
    std::string name;
    std::vector<Wear> wears;

    template <class V> static void Fields(V& v) {
        v("name", &SkeletonSkin::name);
        v("Wear", &SkeletonSkin::wears);
    }
};

// What one bone does in an animation. Places and turns are added to the set-up pose, sizes multiply it; the rest is
// taken as it is written.
struct BoneMotion : Movement {
    std::string bone;
    Keys<int> order;
    size_t index = 0;

    template <class V> static void Fields(V& v) {
        Movement::Fields(v);
        v("bone", &BoneMotion::bone);
        v("order", &BoneMotion::order);
    }
    float Duration() const;
};

struct SkeletonClip {
    std::string name;
    std::string like; // an earlier animation that moves the bones which this one doesn't mention
    // When the next one may follow, else at the last key. Keys beyond it are played as long as nothing follows.
    std::optional<float> duration;
    std::vector<BoneMotion> motions;
    std::vector<TimedEvent> events;

    template <class V> static void Fields(V& v) {
        v("name", &SkeletonClip::name);
        v("like", &SkeletonClip::like);
        v("duration", &SkeletonClip::duration);
        v("Animate", &SkeletonClip::motions);
        v("Event", &SkeletonClip::events);
    }

    float length = 0;
};

// A figure of pictures on a tree of bones, and what it can do: a file of animations/skeletons/.
//
//     <Skeleton mix="0.1">
//       <Bone name="body" sprite="people/goose_body">
//         <Bone name="head" sprite="people/goose_head" position="-20 30"/>
//       </Bone>
//       <Animation name="nod"> <Animate bone="head" rotation="0:0 0.2:15 0.4:0"/> </Animation>
//     </Skeleton>
struct SkeletonFile {
    float mix = 0; // seconds in which one animation goes over into the next
    std::vector<SkeletonBone> tree;
    std::vector<SkeletonSkin> skins;
    std::vector<SkeletonClip> clips;

    template <class V> static void Fields(V& v) {
        v("mix", &SkeletonFile::mix);
        v("Bone", &SkeletonFile::tree);
        v("Skin", &SkeletonFile::skins);
        v("Animation", &SkeletonFile::clips);
    }

    // Lists the bones and finds everything that is named. Throws DataError.
    void Prepare(const std::string& fileName);
    std::optional<size_t> FindBone(std::string_view name) const;
    const SkeletonSkin* FindSkin(std::string_view name) const;
    const SkeletonClip* FindClip(std::string_view name) const;

    static constexpr int NoParent = -1;
    struct Joint {
        const SkeletonBone* bone;
        int parent;
    };
    std::vector<Joint> bones; // parents before their children

private:
    void List(const std::vector<SkeletonBone>& below, int parent);
    size_t IndexOf(const std::string& bone, const std::string& fileName) const;
    void PrepareClip(SkeletonClip& clip, const std::string& fileName);
};

} // namespace engine
