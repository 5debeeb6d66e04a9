/*
 * Takes a level's id and number from the end of its path, and finds the file a step away by number
 * or, without one, by its place in the folder's list.
 */
#include "tools/editor/model/LevelFolder.h"

#include <algorithm>

#include "engine/fields/Text.h"

namespace game {

std::string LevelIdOf(const engine::Path& path) {
    std::string name = path.string();
    name.erase(0, name.find_last_of("/\\") + 1);
    return name.substr(0, name.find('.'));
}

int LevelNumberOf(const engine::Path& path) {
    std::string name = LevelIdOf(path);
    int number = 0;
    // A name of digits alone is read whole, since npos + 1 is 0.
    engine::ParseNumber(std::string_view(name).substr(name.find_last_not_of("0123456789") + 1), number);
    return number;
}

engine::Path NeighbourLevel(const engine::Path& path, int step) {
    if (path.empty()) return path;
    std::vector<engine::Path> levels = engine::ListFolder(path.parent_path());
    std::erase_if(levels, [](const engine::Path& file) { return file.extension() != ".xml"; });
    if (int number = LevelNumberOf(path)) {
        // Numbers are compared by value, so a step of 1 from 12 looks for 13. A gap is not
        // skipped: the path itself comes back.
        auto next = std::ranges::find(levels, number + step, LevelNumberOf);
        return next == levels.end() ? path : *next;
    }
    auto here = std::ranges::find(levels, path.filename(), &engine::Path::filename);
    auto place = here - levels.begin() + step;
    bool exists = here != levels.end() && place >= 0 && place < static_cast<std::ptrdiff_t>(levels.size());
    return exists ? levels[place] : path;
}

} // namespace game
