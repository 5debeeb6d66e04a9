#pragma once

#include "engine/World.h"

namespace engine {

// Scenes by name: "GameScene" is the file scenes/GameScene.xml.
class Scenes : public Service {
public:
    explicit Scenes(World& world) : world(world) {}

    // Replaces every scene at the start of the next frame; what persists stays. False, with a line in the log, where
    // the scene is unknown or broken: then nothing changes.
    bool Load(std::string_view name);
    // Adds it to the others at once. Null where it can't be read.
    Object* LoadBeside(std::string_view name);
    bool IsLoaded(std::string_view name) const { return world.FindScene(name); }

    // After a scene has come into the world.
    Signal<const std::string&> loaded;

private:
    // Read where nothing is active, so that its objects wake only when all of them are there.
    Object* Read(std::string_view name);
    Object& Enter(Object& read);

    World& world;
};

} // namespace engine
