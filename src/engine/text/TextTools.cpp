#include "engine/text/TextTools.h"

#include "engine/graphics/SpriteCatalogue.h"

namespace engine {

TextTools::TextTools(World& world)
    : fonts("content/fonts/fonts.json", {"build/content/fonts"}), glyphs(Sprites().Pictures()) {
    world.In(Phase::Input).Connect(*this, [this] { glyphs.NextFrame(); });
}

} // namespace engine
