/*
 * Writes values to JSON text and reads them back by walking their type descriptions, with no code
 * for any single record. Writing appends straight to the output string and calls itself for
 * fields, elements and inner values. Reading parses the text, then goes down document and type
 * together, filling the value in place and extending a path that errors report. The nesting check
 * must come before that walk, since the depth of the calls follows the depth of the text.
 */
#include "engine/fields/JsonFields.h"

#include <nlohmann/json.hpp>

namespace engine {

using Shape = ValueType::Shape;

static bool IsEmpty(const ValueType& type, const void* value) {
    if (type.shape == Shape::List) return static_cast<const ListType&>(type).Size(value) == 0;
    std::string text;
    if (type.shape == Shape::Text) static_cast<const TextType&>(type).ToText(value, text);
    return text.empty();
}

void WriteJsonValue(const ValueType& type, const void* value, std::string& out, EnumsAs enums) {
    switch (type.shape) {
        case Shape::Text:
            return static_cast<const TextType&>(type).ToJson(value, out, enums == EnumsAs::Names);
        case Shape::Record: {
            // Holds the opening brace until a field is written and a comma after that, so the
            // separator needs no index: two fields give {"a":1,"b":2}, and with none it is still
            // '{' at the check below.
            char before = '{';
            for (const Field& field : static_cast<const RecordType&>(type).Fields()) {
                out += before;
                out += '"';
                out += field.name;
                out += "\":";
                if (field.nullWhenEmpty && IsEmpty(field.type(), field.In(value))) {
                    out += "null";
                } else {
                    WriteJsonValue(field.type(), field.In(value), out, enums);
                }
                before = ',';
            }
            out += before == '{' ? "{}" : "}";
            return;
        }
        case Shape::List: {
            const auto& list = static_cast<const ListType&>(type);
            out += '[';
            for (size_t i = 0; i < list.Size(value); ++i) {
                if (i > 0) out += ',';
                WriteJsonValue(list.Element(), list.At(value, i), out, enums);
            }
            out += ']';
            return;
        }
        case Shape::Optional: {
            const auto& optional = static_cast<const OptionalType&>(type);
            if (const void* inner = optional.Get(value)) return WriteJsonValue(optional.Inner(), inner, out, enums);
            out += "null";
            return;
        }
        case Shape::Map: {
            const auto& map = static_cast<const MapType&>(type);
            char before = '{';
            map.ForEach(value, [&](std::string_view key, const void* element) {
                out += before;
                // Keys are data and may hold quotes or control characters, so they are escaped,
                // unlike the field names of a record.
                PrintJsonText(key, out);
                out += ':';
                WriteJsonValue(map.Element(), element, out, enums);
                before = ',';
            });
            out += before == '{' ? "{}" : "}";
            return;
        }
        case Shape::Kinds: {
            std::string_view kind;
            auto made = static_cast<const KindsType&>(type).Get(value, kind);
            if (made.record) return WriteJsonValue(*made.type, made.record, out, enums);
            out += "null";
            return;
        }
        case Shape::Json:
            // The text goes out as it stands, so it must already be valid JSON.
            out += static_cast<const JsonText*>(value)->text;
            return;
    }
}

// Texts and what holds them stay out of the message: they can be a player's secrets, and errors are logged.
[[noreturn]] static void Fail(const std::string& path, const Json& json) {
    bool isPlain = json.is_number() || json.is_boolean();
    throw DataError(path, 0, "can't be " + (isPlain ? json.dump() : "this " + std::string(json.type_name())));
}

// Fills the value in place and throws DataError at the first thing that doesn't fit; what was read
// up to then stays changed.
void ReadJsonValue(const ValueType& type, void* value, const Json& json, const std::string& path) {
    // This shape and the next come before the null check below because null means something to
    // them: one stores it as the text null, the other drops its value.
    if (type.shape == Shape::Json) {
        static_cast<JsonText*>(value)->text = json.dump(-1, ' ', false, Json::error_handler_t::replace);
        return;
    }
    if (type.shape == Shape::Optional) {
        const auto& optional = static_cast<const OptionalType&>(type);
        if (json.is_null()) return optional.Reset(value);
        return ReadJsonValue(optional.Inner(), optional.Make(value), json, path);
    }
    // For the other shapes null leaves the value as it was, like a missing key; a list element
    // that is null keeps what Add gave it.
    if (json.is_null()) return;
    switch (type.shape) {
        case Shape::Text:
            if (!static_cast<const TextType&>(type).FromJson(value, json)) Fail(path, json);
            return;
        case Shape::Record: {
            if (!json.is_object()) Fail(path, json);
            size_t hint = 0;
            for (const auto& [key, member] : json.items()) {
                const Field* field = static_cast<const RecordType&>(type).Find(key, hint);
                if (!field) continue;
                const ValueType& fieldType = field->type();
                // Most members are plain words: they need no path of their own unless they fail.
                if (fieldType.shape == Shape::Text && !member.is_null() &&
                    static_cast<const TextType&>(fieldType).FromJson(field->In(value), member))
                    continue;
                // Also reached when the word above was refused: it is tried a second time here,
                // and Fail then has the full path, such as save.json.items[].count.
                ReadJsonValue(fieldType, field->In(value), member, path + "." + key);
            }
            return;
        }
        case Shape::List: {
            if (!json.is_array()) Fail(path, json);
            const auto& list = static_cast<const ListType&>(type);
            // A list in the document replaces the old one instead of growing it.
            list.Clear(value);
            for (const Json& element : json) ReadJsonValue(list.Element(), list.Add(value), element, path + "[]");
            return;
        }
        case Shape::Map: {
            if (!json.is_object()) Fail(path, json);
            const auto& map = static_cast<const MapType&>(type);
            map.Clear(value);
            for (const auto& [key, element] : json.items()) {
                void* place = map.Place(value, key);
                if (!place) throw DataError(path, 0, "unknown key \"" + key + "\"");
                ReadJsonValue(map.Element(), place, element, path + "." + key);
            }
            return;
        }
        case Shape::Kinds: {
            // JSON leaves the kind out, so only what all kinds share can be read back.
            auto made = static_cast<const KindsType&>(type).MakeBase(value);
            if (!made.record) Fail(path, json);
            return ReadJsonValue(*made.type, made.record, json, path);
        }
        default:
            Fail(path, json);
    }
}

// Values are read by functions that call themselves, and a text from outside must not decide how often.
static void RefuseDeepNesting(std::string_view text, const std::string& source) {
    constexpr int Deepest = 200;
    int depth = 0;
    bool quoted = false;
    for (size_t i = 0; i < text.size(); ++i) {
        char letter = text[i];
        // Brackets inside quoted text don't count. A backslash there skips the character after it,
        // so an escaped quote doesn't end the text.
        if (letter == '"')
            quoted = !quoted;
        else if (quoted)
            i += letter == '\\';
        else if (letter == '{' || letter == '[')
            ++depth;
        else if (letter == '}' || letter == ']')
            --depth;
        // 200 levels pass and the 201st throws. Surplus closing brackets only lower the count here
        // and are left for the parser to refuse.
        if (depth > Deepest) throw DataError(source, 0, "it is nested too deeply");
    }
}

void ReadJsonText(const ValueType& type, void* value, std::string_view text, const std::string& source) {
    RefuseDeepNesting(text, source);
    try {
        ReadJsonValue(type, value, Json::parse(text), source);
    } catch (const Json::exception& error) {
        // The parser's message quotes the document after "; last read", so it is cut there to keep
        // that text out of the error. Without that phrase find gives npos and the whole message
        // stays.
        std::string_view trouble = error.what();
        throw DataError(source, 0, std::string(trouble.substr(0, trouble.find("; last read"))));
    }
}

} // namespace engine
