#pragma once

#include <functional>
#include <map>

#include "engine/World.h"

namespace game {

// The one entry to content that may have to come from far away: places on the map, the popups and buttons of events,
// offers and the season pass. Each thing has an address in the catalogue. A load goes on through changes of scene.
class AssetBundlesLoader : public engine::Service {
public:
    // Once a frame: the whole size in bytes, 0 for what lies on the device, and how much of it is here, 0 to 1.
    using Progress = std::function<void(uint64_t contentLength, float progress)>;

    AssetBundlesLoader();
    static AssetBundlesLoader& Instance() { return engine::World::Current().Get<AssetBundlesLoader>(); }

    // The land of one place on the map, kept as long as the game runs. `loaded` is called in any case, at once where
    // the place is here; where it couldn't be had, `Location` stays null.
    void LoadLocation(int location, std::function<void()> loaded, Progress progress = {});
    const engine::Object* Location(int location) const;

    // Null where there is none, or where it can't be had.
    void LoadTemplate(const std::string& address, std::function<void(const engine::Object*)> loaded,
                      Progress progress = {});

    // Adds a scene to the others, unless it is there. A popup that has a file of its own is only fetched: it is read
    // when it is first opened.
    void LoadScene(const std::string& group, const std::string& scene, std::function<void(bool)> loaded,
                   Progress progress = {});
    // Whether this build's content has such a scene at all.
    bool HasScene(const std::string& group, const std::string& scene) const;

private:
    void Start(engine::Routine routine);
    engine::Routine FetchLocation(int location, std::function<void()> loaded, Progress progress);
    engine::Routine FetchTemplate(std::string address, std::function<void(const engine::Object*)> loaded,
                                  Progress progress);
    engine::Routine FetchPopup(std::string scene, std::function<void(bool)> loaded, Progress progress);
    engine::Routine FetchScene(std::string name, std::function<void(bool)> loaded, Progress progress);
    engine::Routine Fetch(std::string file, Progress progress, bool& here);

    std::map<int, engine::Ref<const engine::Object>> userLocationsCache;
};

} // namespace game
