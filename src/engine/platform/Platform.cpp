/*
 * Gives a world its surroundings: the real ones, or for a headless world some that live in memory
 * and in a temporary folder. The constructor makes the choice once, and the destructor removes
 * that folder.
 */
#include "engine/platform/Platform.h"

#include <unistd.h>

#include "engine/net/CurlHttp.h"
#include "engine/net/FakeHttp.h"
#include "engine/platform/DesktopDevice.h"
#include "engine/platform/FakeDevice.h"

namespace engine {

static Path NewTemporaryFolder() {
    static int count = 0;
    // The process id keeps programs apart that run at once, the count keeps apart the worlds of
    // one program.
    std::string name = "mirefold-" + std::to_string(::getpid()) + "-" + std::to_string(++count);
    return std::filesystem::temp_directory_path() / name;
}

static Folders FindFolders(const Arguments& arguments, bool headless) {
    Folders folders = Folders::Find(arguments);
    if (headless) folders.persistent = NewTemporaryFolder();
    return folders;
}

Platform::Platform(World& world)
    : arguments(world.IsHeadless() ? Arguments() : Arguments::OfProgram()),
      folders(FindFolders(arguments, world.IsHeadless())),
      preferences(world.IsHeadless() ? Path() : folders.persistent / "preferences.json") {
    if (world.IsHeadless()) {
        // Set for a headless world only. The destructor removes whatever this names, so the
        // player's own folder must not get in here.
        temporaryFolder = folders.persistent;
        http = std::make_unique<FakeHttp>();
        device = std::make_unique<FakeDevice>();
    } else {
        http = std::make_unique<CurlHttp>();
        device = std::make_unique<DesktopDevice>(folders.persistent);
    }
    // Looks up `http` anew at each call, so a client that a test puts there later is pumped as
    // well.
    world.In(Phase::Input).Connect(*this, [this, &world] { http->Pump(world.clock.delta); });
}

Platform::~Platform() {
    if (!temporaryFolder.empty()) Remove(temporaryFolder);
}

} // namespace engine
