#pragma once

#include "engine/scenes/Scenes.h"

namespace game {

// Brings in the scenes of live events and of the season pass, which may have to be fetched first.
struct ContentPort : engine::Service {
    static ContentPort& Instance() { return engine::World::Current().Get<ContentPort>(); }

    // Adds the scene to the others, unless it is there, and tells whether that went well. The scenes of the group
    // "Scenes/Events" are the files below scenes/Events.
    std::function<void(const std::string& group, const std::string& scene, std::function<void(bool loaded)> done)>
        loadScene = [](const auto& group, const auto& scene, const auto& done) {
            auto& scenes = engine::World::Current().Get<engine::Scenes>();
            std::string name = group.substr(group.find('/') + 1) + "/" + scene;
            done(scenes.IsLoaded(name) || scenes.LoadBeside(name));
        };
};

} // namespace game
