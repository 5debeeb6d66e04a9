/*
 * Turns the rows of the art tables into pictures and hands them to the atlas. Painting runs in
 * parallel and goes through the store, so a row whose fingerprint is known is read back instead of
 * painted. Checking and adding then run on one thread in the order of the rows, so the layout
 * doesn't depend on which thread finished first.
 */
#include "BakePictures.h"

#include <cstring>
#include <set>
#include <stdexcept>

#include "Atlas.h"
#include "Painter.h"
#include "Parallel.h"
#include "Rows.h"

namespace bake {

namespace {

// Width, height, then the pixels. `Unwrap` relies on this layout, as the store keeps only bytes.
Bytes Wrap(const engine::Picture& picture) {
    Bytes bytes(sizeof(int) * 2 + picture.pixels.size());
    std::memcpy(bytes.data(), &picture.width, sizeof(int));
    std::memcpy(bytes.data() + sizeof(int), &picture.height, sizeof(int));
    std::memcpy(bytes.data() + sizeof(int) * 2, picture.pixels.data(), picture.pixels.size());
    return bytes;
}

engine::Picture Unwrap(const Bytes& bytes) {
    int size[2];
    std::memcpy(size, bytes.data(), sizeof size);
    engine::Picture picture(size[0], size[1]);
    std::memcpy(picture.pixels.data(), bytes.data() + sizeof size, picture.pixels.size());
    return picture;
}

void CheckRow(const PictureRow& row, const engine::Picture& picture, std::set<std::string>& names) {
    // The atlas index is keyed by name, so a second picture would replace the first there.
    if (!names.insert(row.name).second) throw std::runtime_error("two pictures are called " + row.name);
    if (row.border.empty()) return;
    if (row.border.size() != 4) throw std::runtime_error(row.name + ": a border has four sides");
    // With a width of 100, borders of 50 and 50 are refused, while 50 and 49 leave one pixel.
    if (row.border[0] + row.border[2] >= float(picture.width) ||
        row.border[1] + row.border[3] >= float(picture.height)) {
        throw std::runtime_error(row.name + ": its border leaves no middle to stretch");
    }
}

std::string GroupOf(const PictureRow& row) {
    // "items/chest_red" belongs to "items". A name without a slash is its own group, since
    // `substr` then takes all of it.
    return row.group.empty() ? row.name.substr(0, row.name.rfind('/')) : row.group;
}

} // namespace

void BakePictures(const Sources& sources, Store& store, const std::filesystem::path& content, const std::string& tool) {
    std::vector<PictureRow> rows = ReadRows<PictureRow>(sources.art);
    Painter painter(sources);
    std::vector<engine::Picture> pictures(rows.size());
    ForEachInParallel(rows.size(), [&](size_t i) {
        Fingerprint madeOf;
        // All that decides the result goes in: the program, the row's options and the content of
        // its files. An input left out here would let an outdated picture be reused.
        madeOf.Add(tool).Add(engine::WriteJson(rows[i]));
        for (const auto& file : painter.FilesOf(rows[i])) madeOf.Add(ReadFile(file));
        pictures[i] = Unwrap(store.Get(madeOf, [&] { return Wrap(painter.Paint(rows[i])); }));
    });

    Atlas atlas;
    std::set<std::string> names;
    for (size_t i = 0; i < rows.size(); i++) {
        const PictureRow& row = rows[i];
        CheckRow(row, pictures[i], names);
        Sprite sprite;
        sprite.pivot = {row.pivot.x, row.pivot.y};
        sprite.border = row.border.empty() ? std::vector<float>(4) : row.border;
        sprite.pixelsPerUnit = row.pixelsPerUnit;
        atlas.Add({row.name, sprite, std::move(pictures[i]), row.edgeToEdge, GroupOf(row)});
    }
    atlas.Pack();
    atlas.Write(content);
}

} // namespace bake
