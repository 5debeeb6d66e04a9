#include "playerdata/apicore/api/APIMessage.h"

namespace game {

std::string APIMessage::ContentText() const {
    if (content.is_null()) return {};
    if (content.is_string()) return content.get<std::string>();
    return engine::WriteJson(content);
}

} // namespace game
