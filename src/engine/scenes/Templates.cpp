/*
 * Templates are read on first use and kept as inactive originals on the template shelf, with
 * `known` pointing to them by address. `Find` does the reading, `Get` turns absence into an error,
 * and `TryFind` turns errors into a log line for `Make` and `Prepare`.
 */
#include "engine/scenes/Templates.h"

#include "engine/fields/DataError.h"
#include "engine/platform/Log.h"
#include "engine/scenes/Cloner.h"
#include "engine/scenes/Content.h"
#include "engine/scenes/SceneFile.h"

namespace engine {

const Object* Templates::Find(std::string_view address) {
    auto found = known.find(address);
    if (found != known.end()) {
        // An empty entry means that reading has begun but not ended: if a uses b and b uses a, the
        // second request for a stops here instead of recursing without end.
        if (!found->second) throw DataError(std::string(address), 0, "the template is used inside itself");
        return found->second.Get();
    }

    auto& content = world.Get<Content>();
    std::string file = "templates/" + std::string(address);
    if (!content.Has(file)) return nullptr;
    // The iterator stays valid while nested templates are added, since inserting into a std::map
    // moves no entries.
    auto place = known.emplace(address, nullptr).first; // empty while it is being read
    Object& holder = world.TemplateShelf().AddChild(std::string(address));
    try {
        SceneFile::Read(content.ReadText(file), content.PathOf(file)->string(), holder);
        if (holder.ChildCount() != 1) throw DataError(content.PathOf(file)->string(), 1, "a template holds one object");
    } catch (const DataError&) {
        holder.DestroyNow();
        // Without this the empty entry would stay, and the next request would be reported as a
        // template inside itself.
        known.erase(place);
        throw;
    }
    // What is remembered is the one object in the file, not the holder around it.
    place->second = holder.Child(0);
    return &holder.Child(0);
}

const Object& Templates::Get(std::string_view address) {
    if (const Object* original = Find(address)) return *original;
    throw DataError(std::string(address), 0, "there is no such template");
}

const Object* Templates::TryFind(std::string_view address) {
    try {
        return &Get(address);
    } catch (const DataError& error) {
        LogError(error.what());
    }
    return nullptr;
}

Object* Templates::Make(std::string_view address, Object* parent) {
    const Object* original = TryFind(address);
    return original ? &Cloner::Copy(*original, parent) : nullptr;
}

void Templates::Prepare(std::string_view address) { TryFind(address); }

bool FromText(std::string_view text, Template& value) {
    // The address isn't looked up here, so an unknown one shows when the template is used.
    value = Template(std::string(Trim(text)));
    return true;
}

void ToText(const Template& value, std::string& out) { out += value.Address(); }

} // namespace engine
