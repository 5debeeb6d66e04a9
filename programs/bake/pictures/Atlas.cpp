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

constexpr int Grid = 8;

std::string PageName(int page) { return "atlas/page" + std::to_string(page) + ".rgba"; }

int Cells(int pixels) { return (pixels + 2 * Atlas::Padding + Grid - 1) / Grid; }

} // namespace

void Atlas::Add(Entry entry) {
    const engine::Picture& picture = entry.picture;
    if (std::max(picture.width, picture.height) > PageSize - 2 * Padding) {
        throw std::runtime_error(entry.name + " is larger than a page");
    }
    entry.sprite.width = picture.width;
    entry.sprite.height = picture.height;
    entries.push_back(std::move(entry));
}

void Atlas::Pack() {
    std::vector<stbrp_rect> waiting;
    for (const Entry& entry : entries) {
        waiting.push_back({int(waiting.size()), Cells(entry.sprite.width), Cells(entry.sprite.height), 0, 0, 0});
    }
    for (pages = 0; !waiting.empty(); pages++) {
        constexpr int Side = PageSize / Grid;
        stbrp_context context;
        std::vector<stbrp_node> nodes(Side);
        stbrp_init_target(&context, Side, Side, nodes.data(), Side);
        stbrp_pack_rects(&context, waiting.data(), int(waiting.size()));
        std::erase_if(waiting, [&](const stbrp_rect& rect) {
            if (!rect.was_packed) return false;
            Sprite& sprite = entries[rect.id].sprite;
            sprite.page = pages;
            sprite.x = rect.x * Grid + Padding;
            sprite.y = rect.y * Grid + Padding;
            return true;
        });
    }
}

void Atlas::Draw(const Entry& entry, engine::Picture& page) const {
    const engine::Picture& picture = entry.picture;
    int around = entry.edgeToEdge ? Padding : 0;
    for (int y = -around; y < picture.height + around; y++) {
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

    ForEachInParallel(size_t(pages), [&](size_t number) {
        engine::Picture page(PageSize, PageSize);
        for (const Entry& entry : entries) {
            if (entry.sprite.page == int(number)) Draw(entry, page);
        }
        WriteFile(folder / PageName(int(number)), TextOf(page.pixels));
    });
    WriteFile(folder / "atlas/atlas.json", engine::WriteJson(file));
}

} // namespace bake
