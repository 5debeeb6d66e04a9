#pragma once

#include <map>
#include <string>

#include "engine/World.h"

namespace engine {

// The objects that others are copied from, by address: "ui/RoundButton" is the file templates/ui/RoundButton.xml, a
// `<Template>` with one object in it. A file is read once; from then on a copy costs no reading.
class Templates : public Service {
public:
    explicit Templates(World& world) : world(world) {}

    // Null where there is no such template. Throws DataError for a broken one.
    const Object* Find(std::string_view address);
    // Throws DataError where there is none, too.
    const Object& Get(std::string_view address);
    // Copies it under `parent` (null: at the top of the active scene); null, and a line in the log, where it is
    // unknown or broken.
    Object* Make(std::string_view address, Object* parent = nullptr);
    // Reads it now, so that the first copy needs no wait.
    void Prepare(std::string_view address);
    // Drops what was read; copies live on.
    void Forget() { known.clear(), world.TemplateShelf().DestroyChildrenNow(); }

private:
    const Object* TryFind(std::string_view address);

    World& world;
    std::map<std::string, Ref<Object>, std::less<>> known;
};

// A field that names a template: `swipe="effects/Swipe"`.
class Template {
public:
    Template() = default;
    explicit Template(std::string address) : address(std::move(address)) {}

    bool IsSet() const { return !address.empty(); }
    const std::string& Address() const { return address; }
    Object* Make(World& world, Object* parent = nullptr) const { return world.Get<Templates>().Make(address, parent); }
    bool operator==(const Template&) const = default;

private:
    std::string address;
};

bool FromText(std::string_view text, Template& value);
void ToText(const Template& value, std::string& out);

} // namespace engine
