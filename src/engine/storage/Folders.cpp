/*
 * Each folder comes from its option when given, and otherwise from the program's place or the
 * user's environment.
 */
#include "engine/storage/Folders.h"

#include <cstdlib>

namespace engine {

namespace {

Path FindContent() {
    std::error_code error;
    // On Linux this link leads to the running program, so the result doesn't depend on the working
    // directory. If it can't be read, the path becomes a relative "content".
    Path program = std::filesystem::read_symlink("/proc/self/exe", error);
    return program.parent_path() / "content";
}

Path FindPersistent() {
    // A relative XDG_DATA_HOME is to be ignored.
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data == '/') return Path(data) / "mirefold";
    if (const char* home = std::getenv("HOME"); home && *home) return Path(home) / ".local/share/mirefold";
    return "mirefold-data";
}

} // namespace

Folders Folders::Find(const Arguments& arguments) {
    Folders folders;
    auto shipped = arguments.GetArg("-contentFolder");
    folders.shipped = shipped ? Path(*shipped) : FindContent();
    // The default is the folder chosen above, so -contentFolder alone moves both.
    folders.data = arguments.GetArg("-dataFolder").value_or(folders.shipped.string());
    auto persistent = arguments.GetArg("-persistentFolder");
    folders.persistent = persistent ? Path(*persistent) : FindPersistent();
    return folders;
}

} // namespace engine
