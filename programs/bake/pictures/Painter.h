#pragma once

#include "Canvas.h"
#include "PictureRow.h"
#include "Source.h"
#include "engine/graphics/Picture.h"

namespace bake {

// Makes pictures of rows.
class Painter {
public:
    explicit Painter(Sources sources) : sources(std::move(sources)) {}

    engine::Picture Paint(const PictureRow& row) const;
    // The files that the row is made of; throws where one is missing.
    std::vector<std::filesystem::path> FilesOf(const PictureRow& row) const;

private:
    Canvas Draw(const PictureRow& row) const;
    // The source by itself: cut out, turned, in its size and colours.
    Canvas Figure(const PictureRow& row) const;

    Sources sources;
};

} // namespace bake
