#pragma once

#include <memory>

#include "engine/World.h"
#include "engine/audio/Audio.h"
#include "engine/net/HttpClient.h"
#include "engine/platform/Device.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"

namespace engine {

// The machine around a world: its files, its memory between two starts, its network and its loudspeaker. A headless
// world touches nothing outside: it gets a `FakeDevice` and a `FakeHttp` that a test can look into, preferences in
// memory, silence, and a persistent folder that goes with it.
class Platform : public Service {
public:
    explicit Platform(World& world);
    ~Platform() override;

    Arguments arguments;
    Folders folders;
    std::unique_ptr<Preferences> preferences;
    std::unique_ptr<Device> device;
    std::unique_ptr<HttpClient> http;
    std::unique_ptr<Audio> audio;

    // Whether the player is looking: false from the moment the window loses the focus.
    bool hasFocus = true;
    Signal<bool> focusChanged;
    Signal<> quitAsked;

private:
    Path temporaryFolder;
};

// What the game remembers from one start to the next.
inline Preferences& Memory() { return *World::Current().Get<Platform>().preferences; }

} // namespace engine
