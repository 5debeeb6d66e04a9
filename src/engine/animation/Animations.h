#pragma once

#include <map>
#include <memory>
#include <set>

#include "engine/World.h"
#include "engine/animation/AnimatorFile.h"
#include "engine/animation/SkeletonFile.h"

namespace engine {

// The animation files of a world, each read when it is first needed: "ui/Popup" is the animator
// animations/ui/Popup.xml, "Goose" the skeleton animations/skeletons/Goose.xml.
class Animations : public Service {
public:
    explicit Animations(World& world) : world(world) {}

    // Null for one that is unknown or broken, with one line in the log.
    const AnimatorFile* FindAnimator(const std::string& name) { return Find(animators, name, "", "Animator"); }
    const SkeletonFile* FindSkeleton(const std::string& name) {
        return Find(skeletons, name, "skeletons/", "Skeleton");
    }

    // A wrong name that is used every frame is told only once.
    void ReportOnce(const std::string& trouble);

private:
    template <class File> using Files = std::map<std::string, std::unique_ptr<File>>;
    template <class File>
    const File* Find(Files<File>& known, const std::string& name, const char* folder, const char* root);

    World& world;
    Files<AnimatorFile> animators;
    Files<SkeletonFile> skeletons;
    std::set<std::string> reported;
};

} // namespace engine
