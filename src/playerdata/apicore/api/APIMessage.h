#pragma once

#include <optional>

#include "engine/fields/JsonFields.h"
#include "playerdata/apicore/api/APIMessageCodes.h"

namespace game {

// What every reply begins with: did the request succeed?
struct APIReply {
    int code = 0;

    bool Succeeded() const { return code == APIMessageCodes::OK; }
    std::string ToString() const { return APIMessageCodes::GetCodeMessage(code); }

    template <class V> static void Fields(V& v) { v("Code", &APIReply::code); }
};

// The envelope of a reply. What its content is, the request decides.
struct APIMessage : APIReply {
    engine::JsonText content;

    // The content as text: a JSON string as its characters, anything else as its JSON.
    std::string ContentText() const;

    // Servers send a record nested, or as a string that holds its JSON: both read alike. Throws DataError,
    // also when there is no content: an empty record would pass for a new player.
    template <class T> T ReadContent() const {
        std::string text = ContentText();
        if (text.empty()) throw engine::DataError("Content", 0, "is missing");
        return engine::ReadJson<T>(text, "Content");
    }

    template <class T> void SetContent(const T& value) { content.text = engine::WriteJson(value); }

    template <class V> static void Fields(V& v) {
        APIReply::Fields(v);
        v("Content", &APIMessage::content);
    }
};

// Puts a part of the player's state that came with a reply in place of the current one. Replies leave out the parts
// that their request did not touch.
template <class Part> void Replace(std::optional<Part>& current, const std::optional<Part>& received) {
    if (received) current = received;
}
template <class Part> void Replace(std::vector<Part>& current, const std::optional<std::vector<Part>>& received) {
    if (received) current = *received;
}

} // namespace game

DESCRIBED_ELSEWHERE(game::APIReply)
DESCRIBED_ELSEWHERE(game::APIMessage)
