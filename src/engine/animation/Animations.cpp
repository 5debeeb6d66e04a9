/*
 * Loads animator and skeleton files on first request and keeps them, so the pointers it hands out
 * stay good as long as the service lives.
 */
#include "engine/animation/Animations.h"

#include "engine/fields/Xml.h"
#include "engine/platform/Log.h"
#include "engine/scenes/Content.h"

namespace engine {

template <class File>
const File* Animations::Find(Files<File>& known, const std::string& name, const char* folder, const char* root) {
    if (name.empty()) return nullptr;
    // The entry is null until reading succeeds, so a file that fails is neither read nor logged
    // again.
    auto [place, isNew] = known.try_emplace(name);
    if (!isNew) return place->second.get();
    try {
        auto& content = world.Get<Content>();
        std::string address = "animations/" + (folder + name);
        std::string text = content.ReadText(address);
        std::string fileName = content.PathOf(address)->string();
        auto file = std::make_unique<File>(ReadXml<File>(std::move(text), fileName, root, UnknownNames::Refuse));
        // The tracks of an animator file point into the file itself, so it is prepared where it
        // will stay.
        file->Prepare(fileName);
        place->second = std::move(file);
    } catch (const DataError& error) {
        LogError(error.what());
    }
    return place->second.get();
}

// The header calls Find but its body is here, so each type of file needs such a line to link.
template const AnimatorFile* Animations::Find(Files<AnimatorFile>&, const std::string&, const char*, const char*);
template const SkeletonFile* Animations::Find(Files<SkeletonFile>&, const std::string&, const char*, const char*);

void Animations::ReportOnce(const std::string& trouble) {
    if (reported.insert(trouble).second) LogWarning(trouble);
}

} // namespace engine
