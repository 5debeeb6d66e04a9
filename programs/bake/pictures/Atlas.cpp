/*
 * Packs pictures into square pages and writes the pages with a JSON index. `Add` collects entries,
 * `Pack` gives each a page and a position, and `Write` draws them there, so the calls must come in
 * that order. The packer works in grid cells, and the `id` of each rectangle leads back to its
 * entry.
 */
#include "Atlas.h"

#define STB_RECT_PACK_IMPLEMENTATION
#include <algorithm>
#include <cstring>
#include <stb/stb_rect_pack.h>
#include <stdexcept>

#include "Bytes.h"
#include "Parallel.h"
#include "engine/fields/JsonFields.h"

namespace bake {

namespace {

// As the padding is 8 too, each picture starts at a multiple of 8, which is still a whole pixel on
// the page of an eighth the size.
constexpr int Grid = 8;

std::string PageName(int page) { return "atlas/page" + std::to_string(page) + ".rgba"; }

// Rounds up to whole cells with padding on both sides: 100 pixels give (100 + 16 + 7) / 8 = 15
// cells, or 120 pixels.
int Cells(int pixels) { return (pixels + 2 * Atlas::Padding + Grid - 1) / Grid; }

using Rects = std::vector<stbrp_rect>;

// Gives as many as find room their places on one page. The others are taken out and returned.
Rects PackPage(Rects& rects) {
    constexpr int Side = Atlas::PageSize / Grid;
    stbrp_context context;
    // One node for each of the 256 columns; with fewer, stb would round widths up.
    std::vector<stbrp_node> nodes(Side);
    stbrp_init_target(&context, Side, Side, nodes.data(), Side);
    stbrp_pack_rects(&context, rects.data(), int(rects.size()));
    Rects left;
    std::ranges::copy_if(rects, std::back_inserter(left), [](const stbrp_rect& rect) { return !rect.was_packed; });
    std::erase_if(rects, [](const stbrp_rect& rect) { return !rect.was_packed; });
    return left;
}

} // namespace

void Atlas::Add(Entry entry) {
    const engine::Picture& picture = entry.picture;
    // The limit is 2032 pixels, which take exactly the 256 cells of a page. So an empty page has
    // room for any single entry, and the loop in `Pack` gets shorter each time and ends.
    if (std::max(picture.width, picture.height) > PageSize - 2 * Padding) {
        throw std::runtime_error(entry.name + " is larger than a page");
    }
    entry.sprite.width = picture.width;
    entry.sprite.height = picture.height;
    entries.push_back(std::move(entry));
}

void Atlas::Pack() {
    std::map<std::string, Rects> groups;
    for (size_t i = 0; i < entries.size(); i++) {
        const Sprite& sprite = entries[i].sprite;
        groups[entries[i].group].push_back({int(i), Cells(sprite.width), Cells(sprite.height), 0, 0, 0});
    }
    pages = 0;
    std::vector<Rects> shared;
    for (auto& [name, waiting] : groups) {
        // While something is left over, the page just packed is full and gets its number. The
        // last, partly filled one stays in `waiting`, to be tried on the shared pages.
        for (Rects left = PackPage(waiting); !left.empty(); left = PackPage(waiting)) {
            TakePage(waiting);
            waiting = std::move(left);
        }
        // What is left of the group stays together.
        auto fits = [&, &rest = waiting](Rects& page) {
            // Tried on a copy, because packing moves the rectangles and drops those without room.
            // The page changes only if all fit.
            Rects both = page;
            both.insert(both.end(), rest.begin(), rest.end());
            if (!PackPage(both).empty()) return false;
            page = std::move(both);
            return true;
        };
        if (std::ranges::none_of(shared, fits)) shared.push_back(std::move(waiting));
    }
    for (const Rects& page : shared) TakePage(page);
}

void Atlas::TakePage(const std::vector<stbrp_rect>& packed) {
    for (const stbrp_rect& rect : packed) {
        Sprite& sprite = entries[size_t(rect.id)].sprite;
        sprite.page = pages;
        sprite.x = rect.x * Grid + Padding;
        sprite.y = rect.y * Grid + Padding;
    }
    pages++;
}

void Atlas::Draw(const Entry& entry, engine::Picture& page) const {
    const engine::Picture& picture = entry.picture;
    int around = entry.edgeToEdge ? Padding : 0;
    for (int y = -around; y < picture.height + around; y++) {
        // Rows above and below the picture repeat its first and last row, and so the corners are
        // filled as well.
        int row = std::clamp(y, 0, picture.height - 1);
        uint8_t* to = page.At(entry.sprite.x, entry.sprite.y + y);
        std::memcpy(to, picture.At(0, row), size_t(picture.width) * 4);
        for (int x = 1; x <= around; x++) {
            std::memcpy(to - x * 4, picture.At(0, row), 4);
            std::memcpy(to + (picture.width + x - 1) * 4, picture.At(picture.width - 1, row), 4);
        }
    }
}

void Atlas::Write(const std::filesystem::path& folder) const {
    AtlasFile file;
    for (int page = 0; page < pages; page++) file.pages.push_back(PageName(page));
    for (const Entry& entry : entries) file.sprites[entry.name] = entry.sprite;

    // Each task writes only its own page and file and just reads the entries, so no lock is
    // needed.
    ForEachInParallel(size_t(pages), [&](size_t number) {
        engine::Picture page(PageSize, PageSize);
        for (const Entry& entry : entries) {
            if (entry.sprite.page == int(number)) Draw(entry, page);
        }
        std::string file;
        for (int size = 0; size < Sizes; size++) {
            // Each size is made from the one before, so the file holds pages with sides of 2048,
            // 1024, 512 and 256 pixels in a row.
            if (size > 0) page = engine::Halved(page);
            file += TextOf(page.pixels);
        }
        WriteFile(folder / PageName(int(number)), file);
    });
    WriteFile(folder / "atlas/atlas.json", engine::WriteJson(file));
}

} // namespace bake
