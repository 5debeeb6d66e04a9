#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// JSON whose members keep the order in which they were written.
using Json = nlohmann::ordered_json;

// What the readers and writers know of a C++ type. They are plain code that walks these descriptions, so a record
// lists its fields once and needs no parser of its own, whatever file it comes from.
class ValueType {
public:
    enum class Shape { Text, Record, List, Optional, Kinds, Map, Json };

    explicit ValueType(Shape shape) : shape(shape) {}
    virtual ~ValueType() = default;

    virtual void Copy(void* to, const void* from) const = 0;

    const Shape shape;
};

// A value that travels as one word: numbers, texts, enumerations, colours, places. In XML it can be an attribute.
class TextType : public ValueType {
public:
    TextType() : ValueType(Shape::Text) {}

    virtual bool FromText(void* value, std::string_view text) const = 0;
    virtual void ToText(const void* value, std::string& out) const = 0;
    virtual bool FromJson(void* value, const Json& json) const;
    virtual void ToJson(const void* value, std::string& out, bool enumNames) const;
};

struct Field {
    std::string name;
    std::string xmlName;
    bool element = false;       // a word that travels as a child element instead of an attribute
    bool nullWhenEmpty = false; // an empty text or list is written to JSON as null
    size_t offset = 0;
    const ValueType& (*type)() = nullptr;
    std::string heading;
    std::string description;

    // What the table may say behind a field.
    Field& Xml(std::string_view other) { return xmlName = other, *this; }
    Field& AsElement() { return element = true, *this; }
    Field& NullWhenEmpty() { return nullWhenEmpty = true, *this; }
    Field& Heading(std::string_view text) { return heading = text, *this; }
    Field& Describe(std::string_view text) { return description = text, *this; }

    void* In(void* record) const { return static_cast<std::byte*>(record) + offset; }
    const void* In(const void* record) const { return static_cast<const std::byte*>(record) + offset; }
};

class RecordType : public ValueType {
public:
    RecordType() : ValueType(Shape::Record) {}

    // A record at its defaults, to tell which fields were set.
    virtual const void* Default() const = 0;

    const std::vector<Field>& Fields() const { return fields; }
    // Files list fields mostly in declared order: `hint` is where the search starts, and is moved on.
    const Field* Find(std::string_view name, size_t& hint) const { return Search(&Field::name, name, hint); }
    const Field* FindXml(std::string_view name, size_t& hint) const { return Search(&Field::xmlName, name, hint); }

protected:
    std::vector<Field> fields;

private:
    const Field* Search(std::string Field::*key, std::string_view name, size_t& hint) const;
};

class ListType : public ValueType {
public:
    ListType() : ValueType(Shape::List) {}

    virtual const ValueType& Element() const = 0;
    virtual size_t Size(const void* list) const = 0;
    virtual const void* At(const void* list, size_t index) const = 0;
    virtual void* Add(void* list) const = 0;
    virtual void Clear(void* list) const = 0;
};

// A value that may be absent: null in JSON, no element or attribute in XML.
class OptionalType : public ValueType {
public:
    OptionalType() : ValueType(Shape::Optional) {}

    virtual const ValueType& Inner() const = 0;
    virtual const void* Get(const void* optional) const = 0;
    virtual void* Make(void* optional) const = 0;
    virtual void Reset(void* optional) const = 0;
};

// A pointer to one of several record types; in XML the element's name says which.
class KindsType : public ValueType {
public:
    KindsType() : ValueType(Shape::Kinds) {}

    struct Made {
        void* record;
        const RecordType* type;
    };
    virtual bool Has(std::string_view kind) const = 0;
    // An empty record of the named kind, or nothing where no kind has this name.
    virtual Made Make(void* pointer, std::string_view kind) const = 0;
    // An empty record of the base itself, for sources that don't say the kind.
    virtual Made MakeBase(void* pointer) const = 0;
    virtual Made Get(const void* pointer, std::string_view& kind) const = 0;
};

// Values by name; the keys may be members of an enumeration.
class MapType : public ValueType {
public:
    MapType() : ValueType(Shape::Map) {}

    virtual const ValueType& Element() const = 0;
    // The place for this key's value, or null for a key that can't be read.
    virtual void* Place(void* map, std::string_view key) const = 0;
    virtual void Clear(void* map) const = 0;
    virtual void ForEach(const void* map, const std::function<void(std::string_view, const void*)>& visit) const = 0;
};

} // namespace engine
