#pragma once

#include <optional>
#include <vector>

namespace engine {

// Finds room for small pictures on one layer of the sheet. The layer is cut into shelves of different heights, as in
// a library: letters of one size stand together, and a place that was given back is taken by the next picture of
// about the same height.
class ShelfPacker {
public:
    struct Place {
        int x = 0;
        int y = 0;
    };

    explicit ShelfPacker(int size) : size(size), shelves{{0, size, {{0, size}}}} {}

    std::optional<Place> Add(int width, int height);
    void Remove(Place place, int width);

private:
    struct Span {
        int x;
        int width;
    };
    struct Shelf {
        int y;
        int height;
        std::vector<Span> free; // from left to right
    };

    bool IsEmpty(const Shelf& shelf) const { return shelf.free.size() == 1 && shelf.free.front().width == size; }
    int Choose(int width, int height) const;
    void JoinEmptyShelves(size_t index);

    int size;
    std::vector<Shelf> shelves; // from the top, without gaps
};

} // namespace engine
