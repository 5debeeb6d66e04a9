#pragma once

#include "foundation/Loader.h"
#include "server/loading/BundlesLoadingSlider.h"
#include "server/loading/RequiredAssetsManager.h"

namespace game {

// Brings everything that the map will show at once, one thing after the other, with a bar where that takes time.
class SceneBundlesLoader : public Loader {
public:
    // Without `skipLoadOnFail` a popup that can't be had is asked for again until it is there.
    void LoadRequiredScenes(std::function<void()> onComplete, bool skipLoadOnFail);
    void Load() override;

    template <class V> static void Fields(V& v) { v("loadingSlider", &SceneBundlesLoader::loadingSlider); }

private:
    // One thing of a group.
    struct Step {
        size_t index;
        size_t count;
    };

    engine::Routine Bring(RequiredAssetsData data, int location);
    engine::Routine BringScene(std::string group, std::string scene, Step step);
    engine::Routine BringButton(std::string address, Step step);
    engine::Routine BringLocation(int location);
    void ShowPart(Step step, float progress);

    engine::Ref<BundlesLoadingSlider> loadingSlider;
    std::function<void()> onComplete;
    bool skipLoadOnFail = false;
    bool stepDone = false;
    bool stepFailed = false;
    bool showSlider = false; // what lies on the device needs no bar
    engine::Ref<engine::Job> load;
};

} // namespace game
