/*
 * Builds a map from address to file by walking the content folders, and looks things up there
 * without searching the disk again. The shipped folder goes in first and the data folder second,
 * so data hides shipped things of the same address. Fetch loads nothing: it notes the time and the
 * journey set for the address, and the Download works out its state from the clock.
 */
#include "engine/scenes/Content.h"

#include "engine/Platform.h"
#include "engine/fields/DataError.h"
#include "engine/storage/Files.h"

namespace engine {

namespace fs = std::filesystem;

bool Download::IsDone() const { return clock->now >= start + seconds; }

float Download::Progress() const {
    // Without a duration it counts as complete, which also avoids a division by zero. Half a
    // second into a journey of two gives 0.25.
    return seconds > 0 ? Clamp01(static_cast<float>((clock->now - start) / seconds)) : 1;
}

Content::Content(World& world) : clock(world.clock) {
    const auto& folders = world.Get<Platform>().folders;
    AddFolder(folders.shipped);
    if (folders.data != folders.shipped) AddFolder(folders.data);
}

void Content::AddFolder(const fs::path& folder) {
    std::error_code error;
    // With `error`, a folder that can't be opened gives an empty walk instead of an exception.
    for (const auto& entry : fs::recursive_directory_iterator(folder, error)) {
        if (!entry.is_regular_file()) continue;
        // Only the last ending goes: "ui/Round.big.xml" is known as "ui/Round.big". Files that
        // differ in nothing but this ending share an address, and the one found last stays.
        std::string address = entry.path().lexically_relative(folder).replace_extension().generic_string();
        files[address] = entry.path();
    }
}

const fs::path* Content::PathOf(std::string_view address) const {
    auto found = files.find(address);
    return found == files.end() ? nullptr : &found->second;
}

std::string Content::ReadText(std::string_view address) const {
    const fs::path* path = PathOf(address);
    if (!path) throw DataError(std::string(address), 0, "there is no such content");
    auto text = ReadTextFile(*path);
    if (!text) throw DataError(path->string(), 0, "can't be read");
    return *text;
}

std::vector<std::string> Content::List(std::string_view start) const {
    std::vector<std::string> found;
    // The map is sorted, so addresses with the same start lie in one row that begins at the lower
    // bound.
    for (auto file = files.lower_bound(start); file != files.end() && file->first.starts_with(start); ++file)
        found.push_back(file->first);
    return found;
}

Download Content::Fetch(std::string_view address) const {
    Download download;
    // Points to the world's clock, so a Download must not outlive its world.
    download.clock = &clock;
    download.start = clock.now;
    download.fails = !Has(address);
    auto found = journeys.find(address);
    if (found == journeys.end()) return download;
    download.seconds = found->second.seconds;
    download.size = found->second.size;
    // A journey can make a known thing fail, but can't make an unknown one succeed.
    download.fails |= found->second.fails;
    return download;
}

} // namespace engine
