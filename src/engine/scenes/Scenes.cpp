/*
 * Scenes are built under the template shelf, where nothing is active, and handed to the world by
 * `Enter` when complete. `Load` reads at once but leaves the exchange to the world's callback,
 * keeping the finished scene in `next` until then. `Fetch` puts a download into `coming`, and
 * `TakeArrivals`, run in the input phase, turns it into a scene through `LoadBeside`.
 */
#include "engine/scenes/Scenes.h"

#include "engine/fields/DataError.h"
#include "engine/platform/Log.h"
#include "engine/scenes/SceneFile.h"

namespace engine {

Scenes::Scenes(World& world) : world(world) {
    world.In(Phase::Input).Connect(*this, [this] { TakeArrivals(); });
}

Object* Scenes::Read(std::string_view name) {
    auto& content = world.Get<Content>();
    std::string address = "scenes/" + std::string(name);
    Object& scene = world.TemplateShelf().AddChild(std::string(name));
    try {
        std::string text = content.ReadText(address);
        SceneFile::Read(text, content.PathOf(address)->string(), scene);
        return &scene;
    } catch (const DataError& error) {
        LogError(error.what());
        // A broken file may have added some objects before the error, so the half-built scene goes
        // as a whole.
        scene.DestroyNow();
        return nullptr;
    }
}

Object& Scenes::Enter(Object& read) {
    Object& scene = world.TakeScene(read);
    loaded(scene.name);
    return scene;
}

bool Scenes::Load(std::string_view name) {
    Object* read = Read(name);
    if (!read) return false;
    // At most one scene waits in `next`: a second `Load` before the exchange drops the first one's
    // objects.
    if (next) next->DestroyNow();
    next = read;
    // The callback owns a copy of the name, because the view may be gone when it runs.
    world.ReplaceScenes([this, name = std::string(name)] {
        Object* ready = std::exchange(next, nullptr).Get();
        if (!ready) ready = Read(name); // all that had been read was dropped meanwhile
        if (ready) Enter(*ready);
    });
    return true;
}

Object* Scenes::LoadBeside(std::string_view name) {
    Object* read = Read(name);
    return read ? &Enter(*read) : nullptr;
}

std::shared_ptr<const SceneLoad> Scenes::Fetch(std::string_view name) {
    auto load = std::make_shared<SceneLoad>();
    load->name = name;
    load->scene = world.FindScene(name);
    load->done = load->scene.Get();
    if (load->done) return load;
    load->download = world.Get<Content>().Fetch("scenes/" + load->name);
    coming.push_back(load);
    return load;
}

void Scenes::TakeArrivals() {
    for (auto& load : std::exchange(coming, {})) { // a scene that wakes may fetch others
        if (!load->download.IsDone()) {
            coming.push_back(load);
            continue;
        }
        if (load->download.HasFailed())
            LogError("The scene ", load->name, " can't be fetched");
        else if (Object* known = world.FindScene(load->name))
            load->scene = known;
        else
            load->scene = LoadBeside(load->name);
        // Set after a failure too, so that waiting for `IsDone` ends; `Scene()` is null then.
        load->done = true;
    }
}

} // namespace engine
