/*
 * Draws a contact sheet out of the finished atlas rather than the art sources. The atlas list
 * names the pages and where each sprite lies on them. The pages are loaded whole, the chosen
 * sprites get places in rows, and the height found on the way sizes the sheet. Arranging therefore
 * comes before the canvas is made, and each sprite is then copied from its page with its name
 * below.
 */
#include "LookSheet.h"

#include <algorithm>

#include "Atlas.h"
#include "Bytes.h"
#include "Canvas.h"
#include "engine/fields/JsonFields.h"

namespace bake {

namespace {

constexpr int Width = 1600;
constexpr int Gap = 12;
constexpr int Line = 16;

Canvas PageCanvas(const std::filesystem::path& file) {
    std::string bytes = ReadFile(file);
    auto from = reinterpret_cast<const uint8_t*>(bytes.data());
    Canvas page(Atlas::PageSize, Atlas::PageSize);
    for (int y = 0; y < Atlas::PageSize; y++) {
        uint32_t* row = page.Row(y);
        for (int x = 0; x < Atlas::PageSize; x++, from += 4) {
            // The bytes come as red, green, blue, alpha and are packed with alpha highest, the
            // reverse of what PictureOf in Painter.cpp does.
            row[x] = uint32_t(from[3]) << 24 | uint32_t(from[0]) << 16 | uint32_t(from[1]) << 8 | from[2];
        }
    }
    return page;
}

struct Place {
    std::string name;
    Sprite sprite;
    int x, y;
};

// In rows, as words on a page.
std::vector<Place> Arrange(const AtlasFile& atlas, std::string_view names, int& height) {
    std::vector<Place> places;
    int x = Gap, y = Gap, tallest = 0;
    for (const auto& [name, sprite] : atlas.sprites) {
        if (!name.starts_with(names)) continue;
        int wide = std::max(sprite.width, int(name.size()) * 6);
        // The second condition keeps a sprite wider than the sheet from leaving an empty row above
        // itself.
        if (x + wide > Width && x > Gap) {
            x = Gap;
            y += tallest + Line + Gap;
            tallest = 0;
        }
        places.push_back({name, sprite, x, y});
        x += wide + Gap;
        tallest = std::max(tallest, sprite.height);
    }
    height = y + tallest + Line + Gap;
    return places;
}

} // namespace

void DrawLookSheet(const std::filesystem::path& content, const std::filesystem::path& sheet, std::string_view names) {
    auto atlas = engine::ReadJson<AtlasFile>(ReadFile(content / "atlas/atlas.json"), "atlas.json");
    std::vector<Canvas> pages;
    for (const std::string& page : atlas.pages) pages.push_back(PageCanvas(content / page));

    int height = 0;
    std::vector<Place> places = Arrange(atlas, names, height);
    Canvas canvas(Width, height);
    {
        Pen pen(canvas);
        cairo_set_source_rgb(pen, 0.29, 0.36, 0.60);
        cairo_paint(pen);
        cairo_set_font_size(pen, 11);
        for (const auto& [name, sprite, x, y] : places) {
            // Shifts the page so that the sprite's corner lands on its place: a sprite at 300
            // shown at 12 moves the page by -288. The rectangle then keeps its neighbours out.
            cairo_set_source_surface(pen, pages[sprite.page].Surface(), x - sprite.x, y - sprite.y);
            cairo_rectangle(pen, x, y, sprite.width, sprite.height);
            cairo_fill(pen);
            cairo_set_source_rgb(pen, 1, 1, 1);
            cairo_move_to(pen, x, y + sprite.height + Line - 4);
            // Without a slash, find gives npos, and npos + 1 is 0, so the whole name is shown.
            cairo_show_text(pen, name.substr(name.find('/') + 1).c_str());
        }
    }
    if (sheet.has_parent_path()) std::filesystem::create_directories(sheet.parent_path());
    cairo_surface_write_to_png(canvas.Surface(), sheet.c_str());
}

} // namespace bake
