#pragma once

#include "engine/fields/JsonFields.h"

// Lists and maps that a record keeps as JSON inside one of its texts. An empty text is an empty list.
namespace game {

template <class T> T FromJsonText(const std::string& text, const char* field) {
    return text.empty() ? T{} : engine::ReadJson<T>(text, field);
}

} // namespace game
