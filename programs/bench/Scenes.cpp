#include <sstream>

#include "Bench.h"
#include "engine/Math.h"
#include "engine/fields/Xml.h"

using namespace engine;

// Reading a scene file of a megabyte into records, against walking it with the XML library alone.

namespace {

struct Part {
    std::string name;
    Vec2 position;
    Vec2 size;
    float rotation = 0;
    bool active = true;
    Color color;
    std::vector<Part> parts;

    template <class V> static void Fields(V& v) {
        v("name", &Part::name);
        v("position", &Part::position);
        v("size", &Part::size);
        v("rotation", &Part::rotation);
        v("active", &Part::active);
        v("color", &Part::color);
        v("parts", &Part::parts).Xml("Part");
    }
};

std::string MakeFile() {
    std::ostringstream out;
    out << "<Scene>\n";
    for (int i = 0; out.tellp() < 1 << 20; ++i) {
        out << "  <Part name=\"Panel" << i << "\" position=\"" << i % 1280 << " -12.5\" size=\"300 92\">\n";
        for (int j = 0; j < 3; ++j)
            out << "    <Part name=\"Label\" position=\"4.25 " << j << "\" rotation=\"" << j * 30
                << "\" active=\"false\" color=\"#FF7A59CC\"/>\n";
        out << "  </Part>\n";
    }
    out << "</Scene>\n";
    return out.str();
}

// Every name and value is looked at, none is understood.
size_t Walk(pugi::xml_node node) {
    size_t seen = std::string_view(node.name()).size();
    for (auto attribute : node.attributes())
        seen += std::string_view(attribute.name()).size() + std::string_view(attribute.value()).size();
    for (auto child : node.children()) seen += Walk(child);
    return seen;
}

bench::Result Measure() {
    std::string file = MakeFile();
    size_t seen = 0;
    auto byHand = [&] {
        pugi::xml_document document;
        document.load_buffer(file.data(), file.size());
        seen += Walk(document);
    };
    auto read = [&] { seen += ReadXml<Part>(file, "bench.xml", "Scene").parts.size(); };
    return bench::Ratio(read, byHand, 2);
}

const bench::Line line("scenes", Measure);

} // namespace
