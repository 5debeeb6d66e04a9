#pragma once

#include <cstdint>
#include <unordered_map>

#include "engine/graphics/Sheet.h"
#include "engine/text/FontFace.h"

namespace engine {

// The letters that lie in the sheet, each drawn once for every size and outline it appears in. Letters that weren't
// seen for a while make room once there are many.
class GlyphCache {
public:
    // A letter in the sheet; lengths are in pixels of its picture.
    struct Entry {
        SheetRegion region;
        Vec2 size; // none for blanks
        float left = 0;
        float top = 0;
        float pixelSize = 0; // that of the text, as drawn
        uint32_t lastFrame = 0;
    };

    explicit GlyphCache(Sheet& sheet) : sheet(sheet) {}
    GlyphCache(const GlyphCache&) = delete;
    ~GlyphCache();

    // Sizes and outlines are in pixels, and are rounded a little, so the picture may have to be scaled to fit.
    const Entry& Get(FontFace& face, uint32_t glyph, float pixelSize, float outline, bool bold);
    // Once at the start of every frame.
    void NextFrame();
    size_t Count() const { return entries.size(); }

private:
    // Two layers' worth of letters.
    static constexpr int64_t ManyPixels = 2ll * Sheet::Size * Sheet::Size;
    static constexpr uint32_t FramesKept = 600;

    Sheet& sheet;
    std::unordered_map<uint64_t, Entry> entries;
    int64_t pixels = 0;
    uint32_t frame = 0;
};

} // namespace engine
