#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "engine/Math.h"
#include "engine/fields/Values.h"
#include "engine/graphics/Picture.h"

struct stbrp_rect;

namespace bake {

// Where a picture lies and how it is drawn. x and y count from the top left of the page; pivot and border from the
// picture's bottom left, as everything in the game.
struct Sprite {
    int page = 0;
    int x = 0;
    int y = 0;
    int width = 0;
    int height = 0;
    std::vector<float> pivot;
    std::vector<float> border; // left, bottom, right, top
    float pixelsPerUnit = 160;

    template <class Visitor> static void Fields(Visitor& v) {
        v("page", &Sprite::page);
        v("x", &Sprite::x);
        v("y", &Sprite::y);
        v("width", &Sprite::width);
        v("height", &Sprite::height);
        v("pivot", &Sprite::pivot);
        v("border", &Sprite::border);
        v("pixelsPerUnit", &Sprite::pixelsPerUnit);
    }
};

// atlas/atlas.json.
struct AtlasFile {
    std::vector<std::string> pages;
    std::map<std::string, Sprite> sprites;

    template <class Visitor> static void Fields(Visitor& v) {
        v("pages", &AtlasFile::pages);
        v("sprites", &AtlasFile::sprites);
    }
};

// All pictures on a few large pages. Each stands on a grid of 8 pixels with at least 8 free ones around it, so that no
// picture runs into its neighbour when the pages are made smaller, down to an eighth. The game loads a page when it
// needs one of its pictures: groups have pages of their own, and share one where what is left of them fits beside each
// other.
class Atlas {
public:
    static constexpr int PageSize = 2048;
    static constexpr int Padding = 8;
    static constexpr int Sizes = 4; // a page is followed by itself at half, quarter and eighth size

    struct Entry {
        std::string name;
        Sprite sprite;
        engine::Picture picture;
        bool edgeToEdge = false; // the padding repeats the picture's edge, for pictures that are laid side by side
        std::string group{};     // what is seen together
    };

    void Add(Entry entry);
    // Gives every picture its place.
    void Pack();
    void Write(const std::filesystem::path& folder) const;

private:
    void TakePage(const std::vector<stbrp_rect>& packed);
    void Draw(const Entry& entry, engine::Picture& page) const;

    std::vector<Entry> entries;
    int pages = 0;
};

} // namespace bake
