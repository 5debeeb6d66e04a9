#pragma once

#include "engine/scenes/Content.h"

namespace engine {

// A scene on its way into the world, as a loading curtain follows it:
//
//     auto load = GetWorld().Get<Scenes>().Fetch("MetaScene");
//     co_await Until([&] { return bar.SetValue(load->Progress()), load->IsDone(); });
class SceneLoad {
public:
    // 0 to 1; 1 where everything lies on the device.
    float Progress() const { return done ? 1 : download.Progress(); }
    bool IsDone() const { return done; }
    // Null until it is there, and for good where it failed.
    Object* Scene() const { return scene.Get(); }

private:
    friend class Scenes;
    std::string name;
    Download download;
    bool done = false;
    Ref<Object> scene;
};

// Scenes by name: "GameScene" is the file scenes/GameScene.xml.
class Scenes : public Service {
public:
    explicit Scenes(World& world);

    // Replaces every scene at the start of the next frame; what persists stays. False, with a line in the log, where
    // the scene is unknown or broken: then nothing changes. Of several in one frame the last one counts.
    bool Load(std::string_view name);
    // Adds it to the others at once. Null where it can't be read.
    Object* LoadBeside(std::string_view name);
    // The same for a scene that may have to come from far away: it is added at the start of the frame in which it is
    // there. One that is loaded already is done at once.
    std::shared_ptr<const SceneLoad> Fetch(std::string_view name);
    bool IsLoaded(std::string_view name) const { return world.FindScene(name); }

    // After a scene has come into the world.
    Signal<const std::string&> loaded;

private:
    // Read where nothing is active, so that its objects wake only when all of them are there.
    Object* Read(std::string_view name);
    Object& Enter(Object& read);
    void TakeArrivals();

    World& world;
    Ref<Object> next; // read, and waiting for the others to go
    std::vector<std::shared_ptr<SceneLoad>> coming;
};

} // namespace engine
