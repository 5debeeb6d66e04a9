/*
 * Brings one tree's text files in line with another's in two passes. The first copies what is new
 * and notes each relative name; the second walks the target and removes texts whose names were not
 * noted. Files with other endings are left alone.
 */
#include "Mirror.h"

#include <set>

namespace fs = std::filesystem;

namespace bake {

namespace {

const std::set<std::string> TextEndings{".xml", ".json", ".csv", ".txt"};
const std::set<std::string> Sources{"art", "sounds"}; // folders of content/
// Packing writes atlas/atlas.json there, which would otherwise count as a copy whose source is
// gone.
const std::set<std::string> Made{"atlas", "Sounds"};  // folders of build/content/

template <class Visit> void ForEachText(const fs::path& root, const std::set<std::string>& except, Visit visit) {
    if (!fs::exists(root)) return;
    for (auto file = fs::recursive_directory_iterator(root); file != fs::recursive_directory_iterator(); ++file) {
        // Depth 0 means directly below the root: `art` is skipped, `levels/art` is not.
        if (file.depth() == 0 && except.contains(file->path().filename()))
            file.disable_recursion_pending();
        else if (file->is_regular_file() && TextEndings.contains(file->path().extension()))
            visit(file->path());
    }
}

} // namespace

void MirrorTexts(const fs::path& from, const fs::path& to) {
    std::set<fs::path> texts;
    ForEachText(from, Sources, [&](const fs::path& text) {
        fs::path name = text.lexically_relative(from);
        texts.insert(name);
        fs::create_directories((to / name).parent_path());
        fs::copy_file(text, to / name, fs::copy_options::update_existing);
    });

    // Collected first, so that nothing is removed while the iterator still walks the folders.
    std::set<fs::path> gone;
    ForEachText(to, Made, [&](const fs::path& copy) {
        if (!texts.contains(copy.lexically_relative(to))) gone.insert(copy);
    });
    for (const fs::path& copy : gone) fs::remove(copy);
}

} // namespace bake
