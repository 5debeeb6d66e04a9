#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <optional>

#include "engine/graphics/Batch.h"
#include "engine/graphics/PackedSheet.h"
#include "engine/graphics/Sprite.h"

namespace engine {

// All pictures of the game by name. `Open` reads the list that `bake` wrote beside its pages; before that, and in
// tests without baked art, every name gives a sprite one unit wide, so that code which compares sprites still works.
//
// A page is loaded when one of its pictures is drawn, so what belongs to an event that nobody plays takes no memory.
// Once the sheet is full, it takes the place of the page that wasn't seen for the longest time. `Prepare` does it
// earlier, behind a loading bar.
class SpriteCatalogue {
public:
    // `file` is the atlas list; its pages are named from the folder above it. Throws DataError.
    void Open(const std::filesystem::path& file, std::shared_ptr<PackedSheet> sheet);
    // Back to an empty catalogue; the default sheet is one that nothing can be drawn with.
    void Reset(std::shared_ptr<PackedSheet> sheet = std::make_shared<PackedSheet>());

    // Loads the pages of all pictures whose names start so.
    void Prepare(std::string_view names);
    // Loads what these quads need, and tells them where it is.
    void PrepareFor(std::span<Vertex> quads);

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
    struct Page {
        std::filesystem::path file;
        int layer = -1; // none while it isn't loaded
        uint64_t lastSeen = 0;
    };

    int LayerOf(Page& page);
    // The one that can give up its place, if any has to.
    Page* Forgotten();
    Sprite Missing(std::string_view name);

    std::shared_ptr<PackedSheet> sheet = std::make_shared<PackedSheet>();
    std::map<std::string, Sprite, std::less<>> sprites;
    std::vector<Page> pages;
    uint64_t drawings = 0;
    Sprite white;
    Sprite disc;
    std::optional<SheetRegion> checkered;
    bool opened = false;
};

// The one catalogue that names in files refer to.
SpriteCatalogue& Sprites();

} // namespace engine
