#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Whole files in one go. What fails is logged with the file's name and told by the result, never thrown.
namespace engine {

using Path = std::filesystem::path;

enum class FileAccess {
    Everyone,
    OwnerOnly, // for what holds a player's secrets
};

// Nothing when there is no such file, or when it can't be read.
std::optional<std::string> ReadFile(const Path& file);
// The file holds either its old or its new content, whenever the program or the machine stops. Creates the folder.
bool WriteFile(const Path& file, std::string_view bytes, FileAccess access = FileAccess::Everyone);

// What earlier runs left of this file when they were stopped while writing it. Nobody else may be writing it now.
void RemoveUnfinished(const Path& file);

// Text in UTF-8, whichever of the Unicode forms the file has.
std::optional<std::string> ReadTextFile(const Path& file);
bool WriteUtf16File(const Path& file, std::string_view utf8);

bool CreateFolder(const Path& folder, FileAccess access = FileAccess::Everyone);
// What lies directly in the folder, sorted by name; nothing when the folder doesn't exist.
std::vector<Path> ListFolder(const Path& folder);
// Also removes a whole folder. True when nothing is left under that name.
bool Remove(const Path& path);

} // namespace engine
