#pragma once

#include "engine/fields/DataError.h"
#include "engine/fields/Values.h"

// Records to and from JSON. Writing keeps the declared order and leaves nothing out. Reading starts from the record
// as it is: keys that are missing keep its values, unknown keys are skipped, a value of the wrong type is an error.
namespace engine {

enum class EnumsAs { Numbers, Names };

void WriteJsonValue(const ValueType& type, const void* value, std::string& out, EnumsAs enums = EnumsAs::Numbers);
void ReadJsonValue(const ValueType& type, void* value, const Json& json, const std::string& path);
void ReadJsonText(const ValueType& type, void* value, std::string_view text, const std::string& source);

template <class T> std::string WriteJson(const T& value, EnumsAs enums = EnumsAs::Numbers) {
    std::string out;
    WriteJsonValue(TypeOf<T>(), &value, out, enums);
    return out;
}

// Throws DataError, naming `source` and the place in the document.
template <class T> T ReadJson(std::string_view text, const std::string& source) {
    T value{};
    ReadJsonText(TypeOf<T>(), &value, text, source);
    return value;
}

} // namespace engine
