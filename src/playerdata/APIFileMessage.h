#pragma once

#include "playerdata/apicore/api/APIMessage.h"

namespace game {

// The answer to a request for a rule or level file: its text is the content.
struct APIFileMessage : APIMessage {
    // This device has answered. Such a file is not stored, or an old copy would pass for the server's newest; and no
    // network brings one that is missing here.
    bool fromDevice = false;

    // The answer that a file of this device makes.
    static std::string Of(const std::string& text) {
        APIFileMessage message;
        message.code = APIMessageCodes::OK;
        message.SetContent(text);
        message.fromDevice = true;
        return engine::WriteJson(message);
    }

    template <class V> static void Fields(V& v) {
        APIMessage::Fields(v);
        v("FromDevice", &APIFileMessage::fromDevice);
    }
};

} // namespace game
