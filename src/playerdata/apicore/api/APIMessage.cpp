/*
 * Turns a reply's content into text; a JSON null becomes empty text, which ReadContent refuses.
 */
#include "playerdata/apicore/api/APIMessage.h"

namespace game {

std::string APIMessage::ContentText() const {
    if (content.text == "null") return {};
    return content.text.starts_with('"') ? engine::ReadJson<std::string>(content.text, "Content") : content.text;
}

} // namespace game
