#include "engine/text/TextTools.h"

#include "engine/graphics/SpriteCatalogue.h"
#include "engine/scenes/Content.h"

namespace engine {

static Fonts OpenFonts(World& world) {
    const auto* list = world.Get<Content>().PathOf("fonts/fonts");
    return list ? Fonts(*list) : Fonts();
}

TextTools::TextTools(World& world) : fonts(OpenFonts(world)), glyphs(Sprites().Pictures()) {
    world.In(Phase::Input).Connect(*this, [this] { glyphs.NextFrame(); });
}

} // namespace engine
