#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/Math.h"
#include "engine/graphics/Sheet.h"

namespace engine {

// The widths of a sprite's four edges that keep their size when it is stretched, in pixels of the picture.
struct SpriteBorder {
    float left = 0;
    float bottom = 0;
    float right = 0;
    float top = 0;

    bool Any() const { return left > 0 || bottom > 0 || right > 0 || top > 0; }
};

struct SpriteData {
    std::string name;
    SheetRegion region;
    Vec2 pixels{100, 100};
    float pixelsPerUnit = 100;
    Vec2 pivot{0.5f, 0.5f}; // from the bottom left
    SpriteBorder border;

    // In world units.
    Vec2 Size() const { return pixels / pixelsPerUnit; }
    // Around the pivot.
    Rect Bounds() const { return Rect::Around(pivot, Size()); }
};

// A picture to draw with. A small value to pass around: copies share one record, and two sprites are equal only if
// they are the same picture. Comes from the catalogue (SpriteCatalogue) by name, or is made there while the game runs.
class Sprite {
public:
    Sprite() = default;
    explicit Sprite(std::shared_ptr<const SpriteData> data) : data(std::move(data)) {}

    explicit operator bool() const { return data != nullptr; }
    const SpriteData* operator->() const { return data.get(); }
    const SpriteData& operator*() const { return *data; }
    bool operator==(const Sprite&) const = default;

private:
    std::shared_ptr<const SpriteData> data;
};

// In files a sprite is its name; an empty text means none.
bool FromText(std::string_view text, Sprite& sprite);
void ToText(const Sprite& sprite, std::string& out);

} // namespace engine
