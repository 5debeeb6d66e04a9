#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <optional>

#include "engine/graphics/PackedSheet.h"
#include "engine/graphics/Sprite.h"

namespace engine {

// All pictures of the game by name. `Open` reads the list that `bake` wrote beside its pages; before that, and in
// tests without baked art, every name gives a sprite one unit wide, so that code which compares sprites still works.
class SpriteCatalogue {
public:
    // `file` is the atlas list; its pages are named from the folder above it. Throws DataError.
    void Open(const std::filesystem::path& file, std::shared_ptr<PackedSheet> sheet);
    // Back to an empty catalogue; the default sheet is one that nothing can be drawn with.
    void Reset(std::shared_ptr<PackedSheet> sheet = std::make_shared<PackedSheet>());

    // A name that isn't there is reported once and shows as a checkered square.
    Sprite Find(std::string_view name);
    bool Has(std::string_view name) const { return sprites.contains(name); }
    // A plain white area, for lines and single-coloured shapes.
    const Sprite& White();
    // A white disc with a soft rim, for round ends, dots and sparks.
    const Sprite& Disc();
    // From a picture that came while the game runs. Its place in the sheet is free again with its last user.
    Sprite Make(std::string name, const Picture& picture, float pixelsPerUnit = 100);

    PackedSheet& Pictures() { return *sheet; }

private:
    Sprite Missing(std::string_view name);

    std::shared_ptr<PackedSheet> sheet = std::make_shared<PackedSheet>();
    std::map<std::string, Sprite, std::less<>> sprites;
    Sprite white;
    Sprite disc;
    std::optional<SheetRegion> checkered;
    bool opened = false;
};

// The one catalogue that names in files refer to.
SpriteCatalogue& Sprites();

} // namespace engine
