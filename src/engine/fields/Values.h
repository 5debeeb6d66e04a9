/*
 * Builds one description object per C++ type, through which readers and writers can handle values
 * behind void pointers. TypeOf asks TypeFinder for the description class that fits and keeps the
 * result in a static, so a type is described on first use and then shared by reference. Records
 * fill their field list by passing a FieldTable to T::Fields, and base records list their kinds
 * through Base::Kinds. Containers, fields and kinds reach the description of their parts through
 * TypeOf only when asked, not while being built, which is what lets a type contain itself.
 */
#pragma once

#include <algorithm>
#include <array>
#include <map>
#include <optional>

#include "engine/fields/Enum.h"
#include "engine/fields/Text.h"
#include "engine/fields/ValueType.h"

// Finds the description of every C++ type that can stand in a field table. A new kind of word (a place, a colour)
// joins by two functions beside its type: bool FromText(std::string_view, T&) and void ToText(const T&, std::string&).
namespace engine {

void PrintJsonText(std::string_view text, std::string& out);

// Declared ahead of its definition at the end, because the templates in between call it and
// TypeFinder in turn needs them.
template <class V> const ValueType& TypeOf();
// Of a value that travels as one word.
template <class V> const TextType& TextTypeOf() { return static_cast<const TextType&>(TypeOf<V>()); }

// Supplies Copy to the classes below, which know the static type behind the void pointers. Both
// pointers must lead to living V objects, since this assigns and doesn't construct.
template <class V, class Base> class CopyType : public Base {
public:
    using Base::Base;
    void Copy(void* to, const void* from) const override { *static_cast<V*>(to) = *static_cast<const V*>(from); }
};

template <class Number> class NumberType : public CopyType<Number, TextType> {
public:
    bool FromText(void* value, std::string_view text) const override;
    void ToText(const void* value, std::string& out) const override;
    bool FromJson(void* value, const Json& json) const override;
    void ToJson(const void* value, std::string& out, bool enumNames) const override;
};

class BoolType : public CopyType<bool, TextType> {
public:
    bool FromText(void* value, std::string_view text) const override;
    void ToText(const void* value, std::string& out) const override;
    bool FromJson(void* value, const Json& json) const override;
    void ToJson(const void* value, std::string& out, bool enumNames) const override;
};

class StringType : public CopyType<std::string, TextType> {
public:
    bool FromText(void* value, std::string_view text) const override;
    void ToText(const void* value, std::string& out) const override;
    bool FromJson(void* value, const Json& json) const override;
    void ToJson(const void* value, std::string& out, bool enumNames) const override;
};

// Treats every enum as an int, as the inherited Copy does. An enum in a field therefore needs int
// as its underlying type, or a copy would touch the wrong number of bytes.
class EnumType : public CopyType<int, TextType> {
public:
    explicit EnumType(const EnumNames& names) : names(names) {}
    bool FromText(void* value, std::string_view text) const override;
    void ToText(const void* value, std::string& out) const override;
    bool FromJson(void* value, const Json& json) const override;
    void ToJson(const void* value, std::string& out, bool enumNames) const override;

private:
    // Only a reference is kept, so the names have to live as long as the description, which TypeOf
    // holds until the program ends.
    const EnumNames& names;
};

// Found beside the type of the value.
template <class V> bool ReadWord(std::string_view text, V& value) { return FromText(text, value); }
// Like ReadWord, this stands outside WordType for a reason: inside the class, the members FromText
// and ToText would hide the free functions of the same name.
template <class V> void PrintWord(const V& value, std::string& out) { ToText(value, out); }

template <class V> class WordType : public CopyType<V, TextType> {
public:
    bool FromText(void* value, std::string_view text) const override { return ReadWord(text, *static_cast<V*>(value)); }
    void ToText(const void* value, std::string& out) const override { PrintWord(*static_cast<const V*>(value), out); }
};

// A piece of a JSON document that is kept as it is, for whoever knows what it means.
struct JsonText {
    // The default is a complete JSON value, so an untouched field never holds an empty text.
    std::string text = "null";

    bool operator==(const JsonText&) const = default;
};

class JsonType : public CopyType<JsonText, ValueType> {
public:
    JsonType() : CopyType(Shape::Json) {}
};

// What a record's `Fields` is called with. The tables of base classes are listed by calling `Base::Fields(v)` first.
template <class T> class FieldTable {
public:
    explicit FieldTable(std::vector<Field>& fields) : fields(fields) {}

    // The returned entry can be adjusted by the caller, but only until the next field is added, as
    // the vector may then move. Class may be a base of T.
    template <class Class, class V> Field& operator()(std::string_view name, V Class::*member) {
        Field field;
        field.name = field.xmlName = name;
        field.offset = Offset(member);
        // The address of TypeOf is stored, not its result. Calling it here would enter the static
        // of T's own description again while that is still being built, for instance where T holds
        // a list of T.
        field.type = &TypeOf<V>;
        return fields.emplace_back(std::move(field));
    }

    // One place of an array.
    template <class Class, class V, size_t Size>
    Field& operator()(std::string_view name, std::array<V, Size> Class::*member, size_t index) {
        Field field;
        field.name = field.xmlName = name;
        // The elements of a std::array lie without gaps from its start: index 2 of four 4-byte
        // floats is 8 bytes past the member. The index must be below Size.
        field.offset = Offset(member) + index * sizeof(V);
        field.type = &TypeOf<V>;
        return fields.emplace_back(std::move(field));
    }

private:
    // Measures the distance by applying the member pointer to raw memory of T's size and
    // alignment, in which no T is ever constructed. The attribute keeps the undefined behaviour
    // sanitizer from reporting that.
    template <class Class, class V> __attribute__((no_sanitize("undefined"))) static size_t Offset(V Class::*member) {
        alignas(T) static std::byte room[sizeof(T)];
        // Going from T* to Class* adds the place of the base class within T, so inherited members
        // also count from the start of T. A virtual base won't do, since finding it takes a living
        // object.
        const Class* record = reinterpret_cast<T*>(room);
        return reinterpret_cast<const std::byte*>(&(record->*member)) - room;
    }

    std::vector<Field>& fields;
};

// This is what makes a type a record: a static Fields that accepts the table.
template <class T>
concept HasFields = requires(FieldTable<T>& table) {
    T::Fields(table);
};

template <class T> class RecordTypeOf : public RecordType {
public:
    RecordTypeOf() {
        FieldTable<T> table(fields);
        T::Fields(table);
    }
    void Copy(void* to, const void* from) const override {
        // Types that can't be assigned whole, such as those with a const member, are copied field
        // by field. Members that aren't in the table then keep the value they had in the target.
        if constexpr (std::is_copy_assignable_v<T>) {
            *static_cast<T*>(to) = *static_cast<const T*>(from);
        } else {
            for (const Field& field : fields) field.type().Copy(field.In(to), field.In(from));
        }
    }
    const void* Default() const override {
        // Made once and shared; WriteXmlRecord compares with it to leave out attributes. T must be
        // constructible from empty braces.
        static const T value{};
        return &value;
    }
};

// V can't be bool, as std::vector<bool> has no elements whose address could be handed out.
template <class V> class VectorType : public CopyType<std::vector<V>, ListType> {
    using List = std::vector<V>;

public:
    const ValueType& Element() const override { return TypeOf<V>(); }
    size_t Size(const void* list) const override { return static_cast<const List*>(list)->size(); }
    const void* At(const void* list, size_t index) const override { return &(*static_cast<const List*>(list))[index]; }
    // The new element's address holds until the next Add, which may move the whole list.
    void* Add(void* list) const override { return &static_cast<List*>(list)->emplace_back(); }
    void Clear(void* list) const override { static_cast<List*>(list)->clear(); }
};

template <class V> class OptionalTypeOf : public CopyType<std::optional<V>, OptionalType> {
    using Optional = std::optional<V>;

public:
    const ValueType& Inner() const override { return TypeOf<V>(); }
    const void* Get(const void* optional) const override {
        const auto& value = *static_cast<const Optional*>(optional);
        return value ? &*value : nullptr;
    }
    // An optional that already holds something loses it and starts again from a new V.
    void* Make(void* optional) const override { return &static_cast<Optional*>(optional)->emplace(); }
    void Reset(void* optional) const override { static_cast<Optional*>(optional)->reset(); }
};

template <class K, class V> class MapTypeOf : public CopyType<std::map<K, V>, MapType> {
    using Map = std::map<K, V>;

public:
    const ValueType& Element() const override { return TypeOf<V>(); }
    // Gives the place for the value under a key written as text, or null where the text is no K. A
    // key that is already there yields its present value, so a duplicate works on the same one.
    void* Place(void* map, std::string_view text) const override {
        K key{};
        if (!TextTypeOf<K>().FromText(&key, text)) return nullptr;
        return &(*static_cast<Map*>(map))[key];
    }
    void Clear(void* map) const override { static_cast<Map*>(map)->clear(); }
    // Visits in the order of the keys. The name is one reused buffer, so a visitor that wants to
    // keep it must copy it.
    void ForEach(const void* map, const std::function<void(std::string_view, const void*)>& visit) const override {
        std::string name;
        for (const auto& [key, value] : *static_cast<const Map*>(map)) {
            name.clear();
            TextTypeOf<K>().ToText(&key, name);
            visit(name, &value);
        }
    }
};

// The kinds a base record can be, listed by its `Kinds`:
//     template <class V> static void Kinds(V& v) { v.template Kind<LevelCondition>("LevelCondition"); }
template <class Base> class KindsTypeOf : public CopyType<std::shared_ptr<Base>, KindsType> {
    using Pointer = std::shared_ptr<Base>;
    // One kind with its C++ type reduced to plain function pointers, so that kinds of different
    // types fit in one vector.
    struct Entry {
        std::string name;
        Pointer (*make)();
        bool (*is)(const Base&);
        const ValueType& (*type)();
        void* (*record)(Base&);
    };

public:
    // Base::Kinds calls back into Kind on this object, once for each kind it lists.
    KindsTypeOf() { Base::Kinds(*this); }

    template <class T> void Kind(std::string_view name) {
        // The typeid test wants the exact class: an object of a class derived from a listed kind
        // isn't taken for that kind. Base needs a virtual function for this to see the real type.
        // The last function casts to T because field offsets count from the start of T, which may
        // differ from that of Base.
        entries.push_back({std::string(name), [] { return Pointer(std::make_shared<T>()); },
                           [](const Base& base) { return typeid(base) == typeid(T); }, &TypeOf<T>,
                           [](Base& base) -> void* { return static_cast<T*>(&base); }});
    }

    bool Has(std::string_view kind) const override {
        return std::ranges::find(entries, kind, &Entry::name) != entries.end();
    }
    // Replaces what the pointer held by a new object of that kind. An unknown name leaves the
    // pointer as it was and gives a null record.
    KindsType::Made Make(void* pointer, std::string_view kind) const override {
        for (const Entry& entry : entries) {
            if (entry.name != kind) continue;
            auto& made = *static_cast<Pointer*>(pointer) = entry.make();
            // The cast requires every listed kind to have Fields of its own or inherited ones, so
            // that TypeOf gives a record.
            return {entry.record(*made), static_cast<const RecordType*>(&entry.type())};
        }
        return {nullptr, nullptr};
    }
    KindsType::Made MakeBase(void* pointer) const override {
        if constexpr (std::is_abstract_v<Base>) {
            return {nullptr, nullptr};
        } else {
            auto& made = *static_cast<Pointer*>(pointer) = std::make_shared<Base>();
            return {made.get(), static_cast<const RecordType*>(&TypeOf<Base>())};
        }
    }
    // Sets `kind` only when it finds an entry. A null pointer, or an object whose class isn't
    // listed, gives a null record. The name is a view into this description and stays valid with
    // it.
    KindsType::Made Get(const void* pointer, std::string_view& kind) const override {
        const auto& base = *static_cast<const Pointer*>(pointer);
        for (const Entry& entry : entries) {
            if (!base || !entry.is(*base)) continue;
            kind = entry.name;
            return {entry.record(*base), static_cast<const RecordType*>(&entry.type())};
        }
        return {nullptr, nullptr};
    }

private:
    std::vector<Entry> entries;
};

// The order of the tests matters: bool is also arithmetic and has to be caught first, and what no
// test claims is taken for a word with its own FromText and ToText.
template <class V> struct TypeFinder {
    static auto Make() {
        if constexpr (std::is_same_v<V, bool>)
            return BoolType();
        else if constexpr (std::is_arithmetic_v<V>)
            return NumberType<V>();
        else if constexpr (std::is_enum_v<V>)
            return EnumType(NamesOf(V{}));
        else if constexpr (std::is_same_v<V, std::string>)
            return StringType();
        else if constexpr (std::is_same_v<V, JsonText>)
            return JsonType();
        else if constexpr (HasFields<V>)
            return RecordTypeOf<V>();
        else
            return WordType<V>();
    }
};
// The specializations match these exact templates only. A class derived from std::vector, like
// WordList, goes to the general case above instead.
template <class V> struct TypeFinder<std::vector<V>> {
    static auto Make() { return VectorType<V>(); }
};
template <class V> struct TypeFinder<std::optional<V>> {
    static auto Make() { return OptionalTypeOf<V>(); }
};
template <class K, class V> struct TypeFinder<std::map<K, V>> {
    static auto Make() { return MapTypeOf<K, V>(); }
};
template <class V> struct TypeFinder<std::shared_ptr<V>> {
    static auto Make() { return KindsTypeOf<V>(); }
};

// The static is initialized once, even with several threads. Fields and Kinds run during that time
// and must not ask for the TypeOf of their own type.
template <class V> const ValueType& TypeOf() {
    static const auto type = TypeFinder<V>::Make();
    return type;
}

// The constraint is what makes the cast hold, as TypeFinder gives such types a RecordTypeOf.
template <HasFields T> const RecordType& RecordOf() { return static_cast<const RecordType&>(TypeOf<T>()); }

} // namespace engine

// Describing a large record takes the compiler seconds. With the first line behind its type, outside all namespaces, a
// header leaves that to the one .cpp file that has the second.
#define DESCRIBED_ELSEWHERE(Type) extern template const engine::ValueType& engine::TypeOf<Type>();
// Without this line in a .cpp file, the linker finds no definition for what the first macro
// declares.
#define DESCRIBED_HERE(Type) template const engine::ValueType& engine::TypeOf<Type>();
