#pragma once

#include "playerdata/apicore/player/JsonInText.h"

namespace game {

// A list that its record stores and sends as one JSON text. The rules look at such lists in every frame and change them
// several times for one request, so the text is parsed when the list is first asked for, and printed when the text is.
template <class T> class JsonList {
public:
    JsonList& operator=(std::string json) {
        text = std::move(json);
        list.reset();
        return *this;
    }
    JsonList& operator=(std::vector<T> elements) {
        list = std::move(elements);
        text.reset();
        return *this;
    }

    // Throws DataError for a text that holds no such list.
    const std::vector<T>& List() const {
        if (!list) list = FromJsonText<std::vector<T>>(*text, "JsonList");
        return *list;
    }
    const std::string& Text() const {
        if (!text) text = engine::WriteJson(*list);
        return *text;
    }

private:
    // At least one of the two is there.
    mutable std::optional<std::string> text = "";
    mutable std::optional<std::vector<T>> list;
};

template <class T> bool FromText(std::string_view text, JsonList<T>& list) {
    list = std::string(text);
    return true;
}
template <class T> void ToText(const JsonList<T>& list, std::string& out) { out += list.Text(); }

} // namespace game
