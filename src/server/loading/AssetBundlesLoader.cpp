/*
 * Brings templates, map places and scenes by running coroutines on the world's scheduler and
 * reporting each result through a callback. Templates and popups share one polling step that waits
 * for a download frame by frame; a place on the map is a template that is also kept in a cache.
 * Scenes with a file of their group go through the engine's scene loading instead. A request that
 * can be answered at once calls back before the public method returns, so callers must have their
 * state ready beforehand.
 */
#include "server/loading/AssetBundlesLoader.h"

#include "engine/scenes/Scenes.h"
#include "engine/scenes/Templates.h"
#include "engine/time/Routine.h"
#include "foundation/ports/ContentPort.h"

namespace game {

using namespace engine;

AssetBundlesLoader::AssetBundlesLoader() {
    ContentPort::Instance().loadScene = [this](const auto& group, const auto& scene, const auto& done) {
        LoadScene(group, scene, done);
    };
}

static World& TheWorld() { return World::Current(); }

void AssetBundlesLoader::Start(Routine routine) {
    TheWorld().scheduler.Start(*this, std::make_unique<RoutineJob>(std::move(routine)));
}

Routine AssetBundlesLoader::Fetch(std::string file, Progress progress, bool& here) {
    const auto& content = TheWorld().Get<Content>();
    // `here` refers to a local of the awaiting coroutine, which stays alive because it is
    // suspended until this one ends. Content that isn't known leaves it false and starts no
    // download.
    here = content.Has(file);
    if (!here) co_return;
    Download download = content.Fetch(file);
    while (!download.IsDone()) {
        // Reports come only from frames in which the download is still running, so one that is
        // done at the first check reports nothing, and no closing report of 1 is sent.
        if (progress) progress(download.Size(), download.Progress());
        co_await NextFrame();
    }
    here = !download.HasFailed();
}

// --- templates

void AssetBundlesLoader::LoadTemplate(const std::string& address, std::function<void(const Object*)> loaded,
                                      Progress progress) {
    Start(FetchTemplate(address, std::move(loaded), std::move(progress)));
}

Routine AssetBundlesLoader::FetchTemplate(std::string address, std::function<void(const Object*)> loaded,
                                          Progress progress) {
    bool here = false;
    co_await Fetch("templates/" + address, progress, here);
    co_await NextFrame(); // reading one is work enough for a frame
    auto& templates = TheWorld().Get<Templates>();
    // Only a file that arrived is prepared and looked up; otherwise the caller gets null. `loaded`
    // is called without a check, so it must not be empty.
    if (here) templates.Prepare(address);
    loaded(here ? templates.Find(address) : nullptr);
}

// --- places on the map

const Object* AssetBundlesLoader::Location(int location) const {
    auto found = userLocationsCache.find(location);
    return found == userLocationsCache.end() ? nullptr : found->second.Get();
}

void AssetBundlesLoader::LoadLocation(int location, std::function<void()> loaded, Progress progress) {
    if (!Location(location)) return Start(FetchLocation(location, std::move(loaded), std::move(progress)));
    if (loaded) loaded();
}

Routine AssetBundlesLoader::FetchLocation(int location, std::function<void()> loaded, Progress progress) {
    // Captures by reference are good here because this coroutine's frame outlives the awaited
    // fetch. A null land adds no entry, so the next `LoadLocation` for that place tries again.
    auto keep = [&](const Object* land) {
        if (land) userLocationsCache[location] = land;
    };
    std::string address = "map/Land" + std::to_string(location);
    co_await FetchTemplate(address, keep, progress);
    if (loaded) loaded();
}

// --- scenes

static std::string FileOf(const std::string& group, const std::string& scene) {
    // Drops the first folder of the group: "Scenes/Events" with the scene "Foo" gives
    // "Events/Foo". Without a slash `find` gives npos, which wraps to 0 when 1 is added, so the
    // whole group is kept.
    return group.substr(group.find('/') + 1) + "/" + scene;
}
static std::string OwnFileOf(const std::string& popup) { return "scenes/Screens/" + popup; }

bool AssetBundlesLoader::HasScene(const std::string& group, const std::string& scene) const {
    const auto& content = TheWorld().Get<Content>();
    // Looks in the same two places as `LoadScene`: the file of the group first, then the popup's
    // own.
    return content.Has("scenes/" + FileOf(group, scene)) || content.Has(OwnFileOf(scene));
}

void AssetBundlesLoader::LoadScene(const std::string& group, const std::string& scene, std::function<void(bool)> loaded,
                                   Progress progress) {
    std::string name = FileOf(group, scene);
    if (TheWorld().Get<Scenes>().IsLoaded(name)) return loaded(true);
    // An empty name marks a scene without a file under its group and sends it to `FetchPopup`.
    // There a scene that has no file of its own either ends in `loaded(false)`.
    if (!TheWorld().Get<Content>().Has("scenes/" + name)) name.clear();
    Start(name.empty() ? FetchPopup(scene, std::move(loaded), std::move(progress))
                       : FetchScene(name, std::move(loaded), std::move(progress)));
}

Routine AssetBundlesLoader::FetchPopup(std::string scene, std::function<void(bool)> loaded, Progress progress) {
    bool here = false;
    co_await Fetch(OwnFileOf(scene), progress, here);
    loaded(here);
}

Routine AssetBundlesLoader::FetchScene(std::string name, std::function<void(bool)> loaded, Progress progress) {
    auto load = TheWorld().Get<Scenes>().Fetch(name);
    while (!load->IsDone()) {
        // The size is given as 0, which makes a label show percent instead of megabytes.
        if (progress) progress(0, load->Progress());
        co_await NextFrame();
    }
    // The finished load's scene is turned into a bool, so a load that ends without one reports
    // failure.
    loaded(load->Scene());
}

} // namespace game
