#include "Bench.h"
#include "engine/Platform.h"
#include "engine/fields/Xml.h"
#include "engine/graphics/SpriteCatalogue.h"
#include "engine/scenes/Content.h"
#include "engine/scenes/SceneFile.h"

using namespace engine;

// Making the objects of every scene file of the game, against walking through the same files with the XML library
// alone.

namespace {

// Every name and value is looked at, none is understood.
size_t Walk(pugi::xml_node node) {
    size_t seen = std::string_view(node.name()).size();
    for (auto attribute : node.attributes())
        seen += std::string_view(attribute.name()).size() + std::string_view(attribute.value()).size();
    for (auto child : node.children()) seen += Walk(child);
    return seen;
}

bench::Result Measure() {
    World world(Headless, 1);
    auto& content = world.Get<Content>();
    Sprites().Open(world.Get<Platform>().folders.shipped / "atlas/atlas.json", std::make_shared<PackedSheet>());
    std::vector<std::string> files;
    for (const std::string& address : content.List("scenes/")) files.push_back(content.ReadText(address));

    size_t seen = 0;
    auto walk = [&] {
        for (const std::string& file : files) {
            pugi::xml_document document;
            document.load_buffer(file.data(), file.size());
            seen += Walk(document);
        }
    };
    Object* made = nullptr;
    auto read = [&] {
        made = &world.TemplateShelf().AddChild("Scenes");
        for (const std::string& file : files) SceneFile::Read(file, "bench.xml", made->AddChild("Scene"));
    };
    auto clear = [&] {
        made->DestroyNow();
        world.Step(0.001f);
    };
    return bench::Ratio(read, walk, 4, clear);
}

const bench::Line line("scenes", Measure);

} // namespace
