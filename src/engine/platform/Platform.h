#pragma once

#include "engine/World.h"
#include "engine/net/HttpClient.h"
#include "engine/platform/Device.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"

namespace engine {

// What a world has around it: world.Get<Platform>().preferences.GetInt("level").
//
// A headless world touches nothing outside: its preferences live in memory, its persistent folder is a fresh one that
// goes with it, its network is a `FakeHttp` and its device a `FakeDevice`. A test may put others in their place.
class Platform : public Service, public Living {
public:
    explicit Platform(World& world);
    ~Platform() override;

    Arguments arguments;
    Folders folders;
    Preferences preferences;
    std::unique_ptr<HttpClient> http;
    std::unique_ptr<Device> device;

private:
    Path temporaryFolder;
};

} // namespace engine
