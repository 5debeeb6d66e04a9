#pragma once

#include "engine/World.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"

namespace engine {

// What a world keeps on this machine: world.Get<Storage>().preferences->GetInt("volume"). The program opens it with its
// folders. Until then, and in tests, nothing leaves the memory and there are no folders.
struct Storage : Service {
    Folders folders;
    std::unique_ptr<Preferences> preferences = std::make_unique<Preferences>();

    void Open(const Folders& opened) {
        folders = opened;
        preferences = std::make_unique<Preferences>(folders.persistent / "preferences.json");
    }
};

} // namespace engine
