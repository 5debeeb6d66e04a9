/*
 * Opens the fonts of a world and tells its glyph cache in each input phase that a new frame has
 * begun.
 */
#include "engine/text/TextTools.h"

#include "engine/graphics/SpriteCatalogue.h"
#include "engine/platform/Log.h"
#include "engine/scenes/Content.h"

namespace engine {

static Fonts OpenFonts(World& world) {
    const auto* list = world.Get<Content>().PathOf("fonts/fonts");
    if (list) return Fonts(*list);
    // A headless world goes without fonts silently.
    if (!world.IsHeadless()) LogError("There are no fonts: fonts/fonts.json is missing");
    return Fonts();
}

TextTools::TextTools(World& world) : fonts(OpenFonts(world)), glyphs(Sprites().Pictures()) {
    world.In(Phase::Input).Connect(*this, [this] { glyphs.NextFrame(); });
}

} // namespace engine
