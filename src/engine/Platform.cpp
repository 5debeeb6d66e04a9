#include "engine/Platform.h"

#include "engine/net/CurlHttp.h"
#include "engine/net/FakeHttp.h"
#include "engine/platform/DesktopDevice.h"
#include "engine/platform/FakeDevice.h"

namespace engine {

Platform::Platform(World& world, Arguments given) : arguments(std::move(given)), folders(Folders::Find(arguments)) {
    if (world.IsHeadless()) {
        preferences = std::make_unique<Preferences>();
        device = std::make_unique<FakeDevice>();
        auto fake = std::make_unique<FakeHttp>();
        world.In(Phase::Input).Connect(pump, [&clock = world.clock, &http = *fake] { http.Advance(clock.delta); });
        http = std::move(fake);
        audio = std::make_unique<Audio>(Audio::Output::Silent);
    } else {
        preferences = std::make_unique<Preferences>(folders.persistent / "preferences.json");
        device = std::make_unique<DesktopDevice>(folders.persistent);
        http = std::make_unique<CurlHttp>();
        audio = std::make_unique<Audio>(Audio::Output::Device);
        world.In(Phase::Input).Connect(pump, [this] { http->Pump(); });
    }
    world.In(Phase::FrameEnd).Connect(pump, [this, &clock = world.clock] { audio->Advance(clock.delta); });
}

} // namespace engine
