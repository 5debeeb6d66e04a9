/*
 * Builds objects from XML below a given parent, in two passes. ReadBody walks the nodes, makes
 * objects and components, gives each object its place and notes each component together with its
 * node. ReadFields then goes through these notes and fills the fields, by which time each object
 * that a #Name can mean exists. A Use node brings in a copy of a template, and its body changes or
 * extends that copy. The notes refer to live components, so none may be removed between the
 * passes.
 */
#include "engine/scenes/SceneFile.h"

#include "engine/World.h"
#include "engine/fields/Xml.h"
#include "engine/scenes/Cloner.h"
#include "engine/scenes/Templates.h"

namespace engine {

namespace {

// Numbers of one attribute, separated by blanks.
bool ParseNumbers(std::string_view text, std::vector<float>& numbers) {
    // Empty text gives an empty list and true, so callers have to check the count themselves.
    // After false the list may hold a part of the numbers.
    numbers.clear();
    for (std::string_view word : Split(text, ' '))
        if (!word.empty() && !ParseNumber(word, numbers.emplace_back())) return false;
    return true;
}

class Reader : public XmlSource {
public:
    Reader(const std::string& text, const std::string& fileName) : XmlSource(text, fileName, UnknownNames::Refuse) {}

    // First all objects and components, so that a field can point to any of them, then the fields.
    void ReadBody(pugi::xml_node node, Object& object);
    void ReadFields();

private:
    // A component ready for the second pass. The reference holds while more are added, because
    // objects own their components through pointers.
    struct Made {
        pugi::xml_node node;
        Component& component;
    };

    void ReadWord(pugi::xml_node at, const char* name, std::string_view text, const TextType& type,
                  void* value) const override;
    Object& MakeChild(pugi::xml_node node, Object& parent, bool isCopy);
    void ReadPlace(pugi::xml_node node, Object& object);
    bool ReadAnchor(pugi::xml_attribute attribute, Anchors& anchors);
    void ReadComponent(pugi::xml_node node, Object& object, std::vector<Component*>& given);

    // Leaves `value` alone where the attribute is missing, so callers fill it with the present
    // state first. Calls XmlSource directly, past the override for references, which needs
    // `current` and so belongs to the second pass.
    template <class V> void Read(pugi::xml_node node, const char* name, V& value) {
        if (auto attribute = node.attribute(name))
            XmlSource::ReadWord(node, name, attribute.value(), TextTypeOf<V>(), &value);
    }

    std::vector<Made> made;
    Object* current = nullptr; // whose fields are being read
};

// Takes references out of the words of a record and resolves them by name; everything else goes on
// to XmlSource.
void Reader::ReadWord(pugi::xml_node at, const char* name, std::string_view text, const TextType& type,
                      void* value) const {
    auto* ref = dynamic_cast<const RefType*>(&type);
    if (!ref) return XmlSource::ReadWord(at, name, text, type, value);
    // An empty reference leaves the field as it is.
    if (text.empty()) return;
    if (text.front() != '#') Fail(at, std::string(name) + " can't be \"" + std::string(text) + "\": it needs a #Name");
    std::string wanted(text.substr(1));
    Object* target = nullptr;
    // Searches below the component's own object first, then below each one above it, so the
    // nearest match wins. With two copies of a row that each have a "Label", a component in the
    // second row finds its own.
    for (Object* above = current; above && !target; above = above->Parent()) target = above->FindBelow(wanted);
    if (!target) Fail(at, "there is no object \"" + wanted + "\"");
    if (!ref->Point(value, *target)) Fail(at, "\"" + wanted + "\" has no such component");
}

void Reader::ReadFields() {
    for (const Made& each : made) {
        current = &each.component.Owner();
        const ComponentType& type = each.component.Type();
        // A component without a table of fields may be named in the file, but without attributes.
        // "enabled" is no obstacle, as ReadComponent has removed it by now.
        if (type.fields)
            ReadRecord(each.node, *type.fields, type.record(each.component));
        else if (each.node.first_attribute())
            Fail(each.node, type.name + " has no fields");
    }
}

// "bottom right", "center", or two numbers.
bool ParseCorner(std::string_view text, Vec2& corner) {
    if (FromText(text, corner)) return true;
    struct Word {
        std::string_view name;
        float Vec2::*axis;
        float value;
    };
    static const Word words[] = {{"left", &Vec2::x, 0},   {"center", &Vec2::x, 0.5f}, {"right", &Vec2::x, 1},
                                 {"bottom", &Vec2::y, 0}, {"middle", &Vec2::y, 0.5f}, {"top", &Vec2::y, 1}};
    // An axis that no word names stays in the middle: "top" gives (0.5, 1), "bottom right" gives
    // (1, 0).
    corner = {0.5f, 0.5f};
    for (std::string_view name : Split(text, ' ')) {
        if (name.empty()) continue;
        auto word = std::ranges::find(words, name, &Word::name);
        if (word == std::end(words)) return false;
        corner.*word->axis = word->value;
    }
    return true;
}

bool Reader::ReadAnchor(pugi::xml_attribute attribute, Anchors& anchors) {
    std::string_view name = attribute.name(), text = attribute.value();
    // Both corners go to the same point, so the object doesn't stretch on either axis.
    if (name == "anchor") return ParseCorner(text, anchors.min) && ParseCorner(text, anchors.max);
    if (name == "pivot") return ParseCorner(text, anchors.pivot);
    if (name == "size") return FromText(text, anchors.size);
    if (name == "stretch") {
        // "x" or "y" alone changes one axis and leaves the other where "anchor" has put it.
        bool x = text == "true" || text == "x", y = text == "true" || text == "y";
        if (x) anchors.min.x = 0, anchors.max.x = 1;
        if (y) anchors.min.y = 0, anchors.max.y = 1;
        return x || y;
    }
    // What is left is "margin": one number for all sides, or four for left, bottom, right and top.
    std::vector<float> margin;
    if (!ParseNumbers(text, margin) || (margin.size() != 1 && margin.size() != 4)) return false;
    if (margin.size() == 1) margin.resize(4, margin[0]);
    // Right and top count inwards and so turn negative. "10 20 30 40" with the pivot in the middle
    // gives min (10, 20), max (-30, -40), size (-40, -60) and position (-10, -10).
    Vec2 min{margin[0], margin[1]}, max{-margin[2], -margin[3]};
    anchors.size = max - min;
    anchors.position = min + (max - min) * anchors.pivot;
    return true;
}

// Starts from the object's present values, so an attribute that is not given keeps what the
// template had.
void Reader::ReadPlace(pugi::xml_node node, Object& object) {
    Read(node, "name", object.name);
    Read(node, "tag", object.tag);
    Read(node, "layer", object.layer);
    bool active = object.IsActiveSelf();
    Read(node, "active", active);
    object.SetActive(active);

    Anchors anchors = object.GetAnchors();
    bool isRect = object.HasRect();
    // Read in this order, whatever the order in the file: "stretch" overrides "anchor", and
    // "margin" comes last because it needs the pivot and replaces the size.
    for (const char* name : {"anchor", "stretch", "pivot", "size", "margin"}) {
        auto attribute = node.attribute(name);
        if (!attribute) continue;
        isRect = true;
        if (!ReadAnchor(attribute, anchors)) Fail(node, std::string(name) + " can't be \"" + attribute.value() + "\"");
    }
    // The margin may have set a position already; a "position" attribute replaces it.
    Vec2 position = isRect ? anchors.position : object.LocalPosition();
    Read(node, "position", position);
    anchors.position = position;
    if (isRect)
        object.SetAnchors(anchors);
    else
        object.SetLocalPosition(position);

    float rotation = object.LocalRotation();
    Read(node, "rotation", rotation);
    object.SetLocalRotation(rotation);
    std::vector<float> scale;
    if (auto attribute = node.attribute("scale")) {
        if (!ParseNumbers(attribute.value(), scale) || scale.empty() || scale.size() > 2)
            Fail(node, std::string("scale can't be \"") + attribute.value() + "\"");
        // One number serves both axes, as it is front and back at once: "2" gives (2, 2), "2 3"
        // gives (2, 3).
        object.SetLocalScale({scale.front(), scale.back()});
    }
    // "template" is listed because Use nodes pass through here as well; MakeChild has read it
    // before.
    static constexpr std::string_view known[] = {"name", "tag",    "layer", "active",  "position", "rotation", "scale",
                                                 "size", "anchor", "pivot", "stretch", "margin",   "template"};
    for (auto attribute : node.attributes())
        if (std::ranges::find(known, std::string_view(attribute.name())) == std::end(known))
            Fail(node, std::string(node.name()) + " has no field \"" + attribute.name() + "\"");
}

Object& Reader::MakeChild(pugi::xml_node node, Object& parent, bool isCopy) {
    std::string_view kind = node.name();
    if (kind == "Use") {
        const char* address = node.attribute("template").value();
        const Object* original = parent.GetWorld().Get<Templates>().Find(address);
        if (!original) Fail(node, std::string("there is no template \"") + address + "\"");
        Object& copy = Cloner::Copy(*original, &parent);
        // Takes off the "(Clone)" that Cloner adds, so that #Name finds the object by the
        // template's name unless the node gives another.
        copy.name = original->name;
        return copy;
    }
    // In the body of a copied template, an object that it has is meant, not a second one.
    if (isCopy)
        if (Object* known = parent.Find(node.attribute("name").value())) return *known;
    return parent.AddChild("Object");
}

void Reader::ReadComponent(pugi::xml_node node, Object& object, std::vector<Component*>& given) {
    const ComponentType* type = ComponentType::Named(node.name());
    if (!type || !type->make) Fail(node, std::string("there is no component \"") + node.name() + "\"");
    // Each component that the object had before is matched once. In a copy with one Button, the
    // first Button node changes that one and a second node adds another.
    auto known = std::ranges::find(given, type, [](Component* component) { return &component->Type(); });
    Component& component = known != given.end() ? **known : object.Add(*type);
    if (known != given.end()) given.erase(known);

    if (auto enabled = node.attribute("enabled")) {
        bool on = true;
        Read(node, "enabled", on);
        component.SetEnabled(on);
        // "enabled" belongs to the component and not to its table of fields, so it has to be gone
        // before ReadFields looks at the node. The node is a handle, so the one noted below sees
        // the removal too.
        node.remove_attribute(enabled);
    }
    made.push_back({node, component});
}

void Reader::ReadBody(pugi::xml_node node, Object& object) {
    Level level(*this, node);
    // Asked before the loop adds children; later, a new object would pass for a copy from its
    // second child on. The list of given components is taken beforehand for the same reason.
    bool isCopy = object.ChildCount() > 0;
    std::vector<Component*> given;
    for (const auto& component : object.Components()) given.push_back(component.get());
    for (pugi::xml_node child : node.children()) {
        if (child.type() != pugi::node_element) continue;
        std::string_view kind = child.name();
        if (kind != "Object" && kind != "Use") {
            ReadComponent(child, object, given);
            continue;
        }
        Object& inner = MakeChild(child, object, isCopy);
        ReadPlace(child, inner);
        ReadBody(child, inner);
    }
}

} // namespace

void SceneFile::Read(const std::string& text, const std::string& fileName, Object& parent) {
    Reader reader(text, fileName);
    std::string_view root = reader.Root().name();
    if (root != "Scene" && root != "Template")
        reader.Fail(reader.Root(), "the root must be Scene or Template, not \"" + std::string(root) + "\"");
    // The fields wait until the whole tree stands, including the bodies of templates.
    reader.ReadBody(reader.Root(), parent);
    reader.ReadFields();
}

} // namespace engine
