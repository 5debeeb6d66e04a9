/*
 * Reads and writes a layer mask as layer names with blanks between them, or as the one word for
 * every layer.
 */
#include "engine/graphics/LayerMask.h"

#include "engine/fields/Text.h"

namespace engine {

bool FromText(std::string_view text, LayerMask& mask) {
    text = Trim(text);
    if (text == "All") return mask = LayerMask::All(), true;
    // Emptied before the words are read, so a repeated name does no harm. After an unknown name
    // the mask keeps the layers before it.
    mask = {};
    for (std::string_view word : Split(text, ' ')) {
        if (word.empty()) continue;
        auto layer = EnumFromName<ObjectLayer>(word);
        if (!layer) return false;
        mask.Set(*layer, true);
    }
    return true;
}

void ToText(const LayerMask& mask, std::string& out) {
    if (mask == LayerMask::All()) return void(out += "All");
    bool first = true;
    for (ObjectLayer layer : EnumValues<ObjectLayer>()) {
        if (!mask.Has(layer)) continue;
        if (!std::exchange(first, false)) out += ' ';
        out += EnumName(layer);
    }
}

} // namespace engine
