/*
 * Draws each glyph on first request, puts it in the sheet and finds it again by a key packed from
 * face, glyph, rounded size, outline and boldness. NextFrame counts frames and gives back the room
 * of letters long unseen.
 */
#include "engine/text/GlyphCache.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

constexpr float LargestSize = 400;

// Small letters show every half pixel, large ones don't.
float RoundedSize(float pixels) {
    pixels = std::clamp(pixels, 1.f, LargestSize);
    // 20.3 becomes 20.5 and 101 becomes 102, so nearby sizes share a picture.
    return pixels < 64 ? std::round(pixels * 2) / 2 : std::round(pixels / 2) * 2;
}

int64_t AreaOf(const GlyphCache::Entry& entry) { return static_cast<int64_t>(entry.size.x * entry.size.y); }

} // namespace

GlyphCache::~GlyphCache() {
    for (const auto& [key, entry] : entries) {
        if (entry.size.x > 0) sheet.Remove(entry.region);
    }
}

const GlyphCache::Entry& GlyphCache::Get(FontFace& face, uint32_t glyph, float pixelSize, float outline, bool bold) {
    float size = RoundedSize(pixelSize);
    // The outline shrinks or grows with the rounding: 16 pixels at size 800 become 8 at size 400,
    // kept as 32 quarters.
    auto quarters = static_cast<uint64_t>(std::clamp(std::lround(outline * size / pixelSize * 4), 0l, 1023l));
    uint64_t key = static_cast<uint64_t>(face.id) << 48 | static_cast<uint64_t>(glyph & 0xFFFF) << 32 |
                   static_cast<uint64_t>(size * 2) << 16 | quarters << 1 | static_cast<uint64_t>(bold);
    auto [found, isNew] = entries.try_emplace(key);
    Entry& entry = found->second;
    entry.lastFrame = frame;
    // A glyph without a picture is remembered too, with no size, and isn't drawn again.
    if (!isNew) return entry;

    GlyphPicture drawn = face.Draw(glyph, size, static_cast<float>(quarters) / 4, bold);
    entry.pixelSize = size;
    entry.left = static_cast<float>(drawn.left);
    entry.top = static_cast<float>(drawn.top);
    entry.size = {static_cast<float>(drawn.picture.width), static_cast<float>(drawn.picture.height)};
    if (drawn.picture.width > 0) entry.region = sheet.Add(drawn.picture);
    pixels += AreaOf(entry);
    return entry;
}

void GlyphCache::NextFrame() {
    ++frame;
    if (pixels <= ManyPixels || frame % 60 != 0) return;
    std::erase_if(entries, [&](const auto& item) {
        const Entry& entry = item.second;
        // Unsigned subtraction gives the right age even after the frame counter wraps.
        if (frame - entry.lastFrame < FramesKept) return false;
        if (entry.size.x > 0) sheet.Remove(entry.region);
        pixels -= AreaOf(entry);
        return true;
    });
}

} // namespace engine
