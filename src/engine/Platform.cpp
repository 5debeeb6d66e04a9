/*
 * Picks what stands behind a world's files, network, device and sound, real or fake, by whether it
 * is headless. After that the world's phases drive it: the network at input, the sound at the end
 * of the frame.
 */
#include "engine/Platform.h"

#include <unistd.h>

#include "engine/net/CurlHttp.h"
#include "engine/net/FakeHttp.h"
#include "engine/platform/DesktopDevice.h"
#include "engine/platform/FakeDevice.h"

namespace engine {

// Process id and counter keep worlds apart, within one process and between several; only the path
// is made here.
static Path NewTemporaryFolder() {
    static int count = 0;
    std::string name = "mirefold-" + std::to_string(::getpid()) + "-" + std::to_string(++count);
    return std::filesystem::temp_directory_path() / name;
}

Platform::Platform(World& world) : arguments(Arguments::OfProgram()), folders(Folders::Find(arguments)) {
    if (world.IsHeadless()) {
        folders.persistent = temporaryFolder = NewTemporaryFolder();
        preferences = std::make_unique<Preferences>();
        device = std::make_unique<FakeDevice>();
        http = std::make_unique<FakeHttp>();
        audio = std::make_unique<Audio>(Audio::Output::Silent);
    } else {
        preferences = std::make_unique<Preferences>(folders.persistent / "preferences.json");
        device = std::make_unique<DesktopDevice>(folders.persistent);
        http = std::make_unique<CurlHttp>();
        audio = std::make_unique<Audio>(Audio::Output::Device);
    }
    world.In(Phase::Input).Connect(*this, [this, &world] { http->Pump(world.clock.delta); });
    world.In(Phase::FrameEnd).Connect(*this, [this, &world] { audio->Advance(world.clock.delta); });
}

Platform::~Platform() {
    // Set only for a headless world, so a windowed one never removes the player's folder.
    if (!temporaryFolder.empty()) Remove(temporaryFolder);
}

} // namespace engine
