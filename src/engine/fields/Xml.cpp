/*
 * Moves values between pugixml trees and records by following the type descriptions, without
 * knowing the C++ types. ReadRecord matches attributes and then child elements to fields, and
 * comes back to itself through ReadElement or for a kind made by MakeKind. Trouble goes to Fail,
 * which throws with a line number counted in the kept source text. For writing, WriteXmlRecord
 * puts words into attributes and leaves the rest to WriteElement, which calls it again for nested
 * records.
 */
#include "engine/fields/Xml.h"

#include <algorithm>
#include <sstream>

namespace engine {

XmlSource::XmlSource(std::string source, std::string name, UnknownNames unknown)
    : text(std::move(source)), fileName(std::move(name)), unknown(unknown) {
    // load_buffer parses a copy, so `text` stays unchanged and offsets into it can still be turned
    // into lines.
    auto result = document.load_buffer(text.data(), text.size(), pugi::parse_default, pugi::encoding_utf8);
    if (result.status == pugi::status_ok && Root()) return;
    auto end = text.begin() + std::min<size_t>(result.offset, text.size());
    int line = 1 + static_cast<int>(std::count(text.begin(), end, '\n'));
    throw DataError(fileName, line, result ? "no element" : result.description());
}

XmlSource::Level::Level(const XmlSource& source, pugi::xml_node node) : depth(source.depth) {
    constexpr int Deepest = 200;
    if (++depth <= Deepest) return;
    // Taken back by hand, because the destructor doesn't run when a constructor throws. With a
    // limit of 200, the 201st nested record fails.
    --depth;
    source.Fail(node, "elements are nested too deeply");
}

void XmlSource::Fail(pugi::xml_node at, const std::string& trouble) const {
    ptrdiff_t offset = std::clamp<ptrdiff_t>(at.offset_debug(), 0, text.size());
    throw DataError(fileName, 1 + static_cast<int>(std::count(text.begin(), text.begin() + offset, '\n')), trouble);
}

void XmlSource::ReadWord(pugi::xml_node at, const char* name, std::string_view word, const TextType& type,
                         void* value) const {
    if (type.FromText(value, word)) return;
    Fail(at, std::string(name) + " can't be \"" + std::string(word) + "\"");
}

// The type a word has inside its optional, which is then made.
static const ValueType& Open(const ValueType& type, void*& value) {
    if (type.shape != ValueType::Shape::Optional) return type;
    const auto& optional = static_cast<const OptionalType&>(type);
    // From here on the caller's pointer leads to the new inner value. Only one layer of optional
    // is opened.
    value = optional.Make(value);
    return optional.Inner();
}

void XmlSource::ReadElement(pugi::xml_node node, const ValueType& outer, void* value) const {
    const ValueType& type = Open(outer, value);
    switch (type.shape) {
        case ValueType::Shape::Text:
            return ReadWord(node, node.name(), node.text().get(), static_cast<const TextType&>(type), value);
        case ValueType::Shape::Record:
            return ReadRecord(node, static_cast<const RecordType&>(type), value);
        case ValueType::Shape::List: {
            const auto& list = static_cast<const ListType&>(type);
            // Each element adds one entry, so a run of one name fills the list in order. Nothing
            // is cleared first: entries the record already had stay in front.
            return ReadElement(node, list.Element(), list.Add(value));
        }
        default:
            // Thrown even with UnknownNames::Skip, since the name is known and only its type has
            // no form as an element.
            Fail(node, std::string(node.name()) + " can't be read from XML");
    }
}

// Makes the record of an element that is named after its kind, where the parent has a field or a list for such.
static KindsType::Made MakeKind(const RecordType& parent, void* record, std::string_view kind) {
    // The first field that lists the kind gets the object. In a list it becomes a new entry; a
    // single pointer is replaced, so the last such element wins.
    for (const Field& field : parent.Fields()) {
        const ValueType* type = &field.type();
        const auto* list = type->shape == ValueType::Shape::List ? static_cast<const ListType*>(type) : nullptr;
        if (list) type = &list->Element();
        if (type->shape != ValueType::Shape::Kinds) continue;
        const auto& kinds = static_cast<const KindsType&>(*type);
        // Has is asked before Add, or a name of another kind would leave an empty pointer in the
        // list.
        if (kinds.Has(kind)) return kinds.Make(list ? list->Add(field.In(record)) : field.In(record), kind);
    }
    return {nullptr, nullptr};
}

// False where this field can't stand in an attribute.
bool XmlSource::ReadAttribute(pugi::xml_node node, pugi::xml_attribute attribute, const Field& field,
                              void* record) const {
    if (field.element) return false;
    void* value = field.In(record);
    const ValueType& type = Open(field.type(), value);
    if (type.shape == ValueType::Shape::Text) {
        ReadWord(node, attribute.name(), attribute.value(), static_cast<const TextType&>(type), value);
        return true;
    }
    if (type.shape != ValueType::Shape::List) return false;
    const auto& list = static_cast<const ListType&>(type);
    if (list.Element().shape != ValueType::Shape::Text) return false;
    // An attribute holds the whole list and replaces what was there, while child elements add to
    // it.
    list.Clear(value);
    // An empty attribute means an empty list, not a list of one empty word.
    if (Trim(attribute.value()).empty()) return true;
    for (std::string_view word : Split(attribute.value(), ','))
        ReadWord(node, attribute.name(), Trim(word), static_cast<const TextType&>(list.Element()), list.Add(value));
    return true;
}

void XmlSource::ReadRecord(pugi::xml_node node, const RecordType& type, void* record) const {
    // Held until the function returns, so it also counts while the children are read.
    Level level(*this, node);
    size_t hint = 0;
    for (auto attribute = node.first_attribute(); attribute; attribute = attribute.next_attribute()) {
        const Field* field = type.FindXml(attribute.name(), hint);
        bool read = field && ReadAttribute(node, attribute, *field, record);
        // A field that exists but can't stand in an attribute gets the same message as an unknown
        // one.
        if (!read && unknown == UnknownNames::Refuse)
            Fail(node, std::string(node.name()) + " has no field \"" + attribute.name() + "\"");
    }
    for (auto child = node.first_child(); child; child = child.next_sibling()) {
        if (child.type() != pugi::node_element) continue;
        // Fields go before kinds: a child that bears the name of a field is never taken for a
        // kind.
        if (const Field* field = type.FindXml(child.name(), hint)) {
            // FindXml must return a pointer into Fields() for this difference to be an index.
            hint = static_cast<size_t>(field - type.Fields().data()); // lists come as runs of one name
            ReadElement(child, field->type(), field->In(record));
            continue;
        }
        if (auto made = MakeKind(type, record, child.name()); made.record) {
            ReadRecord(child, *made.type, made.record);
            continue;
        }
        if (unknown == UnknownNames::Refuse)
            Fail(child, std::string(node.name()) + " has no field \"" + child.name() + "\"");
    }
}

static void WriteElement(pugi::xml_node parent, const char* name, const ValueType& type, const void* value,
                         const XmlStyle& style) {
    switch (type.shape) {
        case ValueType::Shape::Text: {
            std::string word;
            static_cast<const TextType&>(type).ToText(value, word);
            parent.append_child(name).text().set(word.c_str());
            return;
        }
        case ValueType::Shape::Record:
            return WriteXmlRecord(parent.append_child(name), static_cast<const RecordType&>(type), value, style);
        case ValueType::Shape::Optional: {
            const auto& optional = static_cast<const OptionalType&>(type);
            // An empty optional leaves no element, and reading then leaves the field as it was.
            if (const void* inner = optional.Get(value)) WriteElement(parent, name, optional.Inner(), inner, style);
            return;
        }
        case ValueType::Shape::List: {
            const auto& list = static_cast<const ListType&>(type);
            // Three entries become three sibling elements of the same name, with nothing around
            // them. An empty list leaves no trace.
            for (size_t i = 0; i < list.Size(value); ++i)
                WriteElement(parent, name, list.Element(), list.At(value, i), style);
            return;
        }
        case ValueType::Shape::Kinds: {
            std::string_view kind;
            auto made = static_cast<const KindsType&>(type).Get(value, kind);
            // The element is named after the kind and not the field; MakeKind finds the field
            // again from that name. A null pointer writes nothing.
            if (made.record)
                WriteXmlRecord(parent.append_child(std::string(kind).c_str()), *made.type, made.record, style);
            return;
        }
        default:
            return;
    }
}

void WriteXmlRecord(pugi::xml_node node, const RecordType& type, const void* record, const XmlStyle& style) {
    std::string word;
    std::string usual;
    for (const Field& field : type.Fields()) {
        const ValueType* value = &field.type();
        const void* place = field.In(record);
        // An optional word is unwrapped here so that it can be an attribute; unset, it is left
        // out. Other optionals go to WriteElement as they are.
        if (value->shape == ValueType::Shape::Optional && !field.element) {
            const auto& optional = static_cast<const OptionalType&>(*value);
            if (optional.Inner().shape == ValueType::Shape::Text) {
                place = optional.Get(place);
                if (!place) continue;
                value = &optional.Inner();
            }
        }
        if (value->shape != ValueType::Shape::Text || field.element) {
            WriteElement(node, field.xmlName.c_str(), *value, place, style);
            continue;
        }
        const auto& text = static_cast<const TextType&>(*value);
        word.clear();
        text.ToText(place, word);
        // False for an unwrapped optional, which is written whenever it is set: leaving it out
        // would read back as unset.
        if (style.skipDefaults && value == &field.type()) {
            usual.clear();
            text.ToText(field.In(type.Default()), usual);
            // Compares the printed words, so two values that print alike count as equal.
            if (word == usual) continue;
        }
        node.append_attribute(field.xmlName.c_str()).set_value(word.c_str());
    }
}

std::string PrintXml(const pugi::xml_document& document, const XmlStyle& style) {
    std::ostringstream out;
    unsigned flags = style.indent ? pugi::format_indent : pugi::format_raw;
    document.save(out, "  ", flags | pugi::format_no_declaration, pugi::encoding_utf8);
    return out.str();
}

} // namespace engine
