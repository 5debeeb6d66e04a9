/*
 * Keeps sprites by name and brings the atlas pages they lie on into the sheet when needed. Open
 * gives each sprite a negative layer that names its page. Vertices carry that number until
 * PrepareFor replaces it with the page's present layer, loading the page if it has none. As the
 * sprites never learn the real layer, a page can lose its place without any sprite changing.
 * Pictures added while the game runs have a real layer from the start and take no part in this.
 */
#include "engine/graphics/SpriteCatalogue.h"

#include "engine/fields/JsonFields.h"
#include "engine/platform/Log.h"
#include "engine/storage/Files.h"

namespace engine {

namespace {

struct AtlasSprite {
    int page = 0;
    int x = 0;
    int y = 0;
    int width = 0;
    int height = 0;
    // The file decides how long this and `border` are; Open checks for 2 and 4 before FromAtlas
    // reads them by index.
    std::vector<float> pivot{0.5f, 0.5f};
    std::vector<float> border{0, 0, 0, 0};
    float pixelsPerUnit = 100;

    template <class V> static void Fields(V& v) {
        v("page", &AtlasSprite::page);
        v("x", &AtlasSprite::x);
        v("y", &AtlasSprite::y);
        v("width", &AtlasSprite::width);
        v("height", &AtlasSprite::height);
        v("pivot", &AtlasSprite::pivot);
        v("border", &AtlasSprite::border);
        v("pixelsPerUnit", &AtlasSprite::pixelsPerUnit);
    }
};

struct Atlas {
    std::vector<std::string> pages;
    std::map<std::string, AtlasSprite> sprites;

    template <class V> static void Fields(V& v) {
        v("pages", &Atlas::pages);
        v("sprites", &Atlas::sprites);
    }
};

// Baked pictures name their page in place of a layer. Where it lies in the sheet is looked up for each frame.
int LayerNaming(int page) { return -1 - page; }
// Page 0 is named by -1 and page 2 by -3, while real layers start at 0. Floats hold such small
// whole numbers exactly, so PageOf gets back -1 + 3 = 2.
bool NamesPage(float layer) { return layer <= -1; }
size_t PageOf(float layer) { return static_cast<size_t>(-1 - layer); }

std::shared_ptr<SpriteData> FromAtlas(const std::string& name, const AtlasSprite& from) {
    auto data = std::make_shared<SpriteData>();
    Vec2 corner{static_cast<float>(from.x), static_cast<float>(from.y)};
    data->name = name;
    data->pixels = {static_cast<float>(from.width), static_cast<float>(from.height)};
    // Pixels become parts of a page of 2048 a side: an x of 512 and a width of 256 give 0.25 to
    // 0.375.
    data->region = {LayerNaming(from.page), {corner / Sheet::Size, (corner + data->pixels) / Sheet::Size}};
    data->pixelsPerUnit = from.pixelsPerUnit;
    data->pivot = {from.pivot[0], from.pivot[1]};
    data->border = {from.border[0], from.border[1], from.border[2], from.border[3]};
    return data;
}

// Gives its place in the sheet back.
struct PlacedSprite : SpriteData {
    // Weak, so that a sprite which outlives its sheet neither keeps it alive nor touches it.
    std::weak_ptr<PackedSheet> sheet;

    // Runs although SpriteData has no virtual destructor, because the shared pointer remembers the
    // type it was made with.
    ~PlacedSprite() {
        if (auto alive = sheet.lock()) alive->Remove(region);
    }
};

Picture Checkers() {
    Picture picture(64, 64);
    for (int y = 0; y < picture.height; ++y) {
        for (int x = 0; x < picture.width; ++x) {
            uint8_t dark = ((x / 16 + y / 16) & 1) ? 255 : 40;
            uint8_t pixel[] = {dark, 0, dark, 255};
            std::copy_n(pixel, 4, picture.At(x, y));
        }
    }
    return picture;
}

} // namespace

SpriteCatalogue& Sprites() {
    static SpriteCatalogue catalogue;
    return catalogue;
}

// Never fails: an unknown name gives a checkered sprite that still carries the name, so ToText
// writes it back unchanged.
bool FromText(std::string_view text, Sprite& sprite) {
    sprite = text.empty() ? Sprite() : Sprites().Find(text);
    return true;
}

void ToText(const Sprite& sprite, std::string& out) {
    if (sprite) out += sprite->name;
}

void SpriteCatalogue::Reset(std::shared_ptr<PackedSheet> newSheet) {
    sprites.clear();
    pages.clear();
    // These lie in the old sheet; White and Disc make them anew in the next one.
    white = disc = Sprite();
    checkered.reset();
    sheet = std::move(newSheet);
    opened = false;
}

void SpriteCatalogue::Open(const std::filesystem::path& file, std::shared_ptr<PackedSheet> newSheet) {
    auto text = ReadFile(file);
    if (!text) throw DataError(file.string(), 0, "can't be read");
    auto atlas = ReadJson<Atlas>(*text, file.string());
    // All checks come before Reset, so a bad list leaves the catalogue as it was.
    for (const auto& [name, sprite] : atlas.sprites) {
        bool pageKnown = sprite.page >= 0 && sprite.page < static_cast<int>(atlas.pages.size());
        if (!pageKnown || sprite.pivot.size() != 2 || sprite.border.size() != 4 || sprite.pixelsPerUnit <= 0)
            throw DataError(file.string(), 0, "the sprite \"" + name + "\" is not well described");
    }

    Reset(std::move(newSheet));
    for (const std::string& page : atlas.pages) pages.push_back({file.parent_path().parent_path() / page});
    for (const auto& [name, sprite] : atlas.sprites) sprites[name] = Sprite(FromAtlas(name, sprite));
    opened = true;
}

SpriteCatalogue::Page* SpriteCatalogue::Forgotten() {
    // Below the usual number of layers nothing has to go, and LayerOf adds one.
    if (sheet->Layers() < PackedSheet::UsualLayers) return nullptr;
    Page* longest = nullptr;
    for (Page& page : pages) {
        // Pages seen in the current drawing are spared. If that leaves none, the result is null
        // and the sheet grows beyond its usual size.
        if (page.layer < 0 || page.lastSeen == drawings) continue;
        if (!longest || page.lastSeen < longest->lastSeen) longest = &page;
    }
    return longest;
}

int SpriteCatalogue::LayerOf(Page& page) {
    if (page.layer >= 0) return page.layer;
    if (Page* forgotten = Forgotten()) {
        // The old page is marked as not loaded, so its next use loads it again.
        page.layer = std::exchange(forgotten->layer, -1);
        sheet->LoadPage(page.layer, page.file);
    } else {
        page.layer = sheet->AddPage(page.file);
    }
    return page.layer;
}

void SpriteCatalogue::Prepare(std::string_view names) {
    // The map is sorted, so names with the same beginning stand together and the first other name
    // ends the search.
    for (auto sprite = sprites.lower_bound(names); sprite != sprites.end(); ++sprite) {
        if (!sprite->first.starts_with(names)) return;
        auto layer = static_cast<float>(sprite->second->region.layer);
        // Placeholders from Missing are in the map too, with a real layer.
        if (!NamesPage(layer)) continue;
        Page& page = pages[PageOf(layer)];
        // Set before loading, so that pages prepared in one call don't push each other out.
        page.lastSeen = drawings;
        LayerOf(page);
    }
}

void SpriteCatalogue::PrepareFor(std::span<Vertex> quads) {
    ++drawings;
    // All pages are marked before any is loaded; in a single pass, loading for an early quad could
    // push out the page of a later one. The layers written below hold only until a later load
    // reuses them.
    for (const Vertex& vertex : quads)
        if (NamesPage(vertex.layer)) pages[PageOf(vertex.layer)].lastSeen = drawings;
    for (Vertex& vertex : quads)
        if (NamesPage(vertex.layer)) vertex.layer = static_cast<float>(LayerOf(pages[PageOf(vertex.layer)]));
}

Sprite SpriteCatalogue::Find(std::string_view name) {
    auto found = sprites.find(name);
    return found != sprites.end() ? found->second : Missing(name);
}

Sprite SpriteCatalogue::Missing(std::string_view name) {
    if (opened) LogWarning("No picture is named \"", name, "\"");
    // All missing names share one place in the sheet.
    if (!checkered) checkered = sheet->Add(Checkers());
    auto data = std::make_shared<SpriteData>();
    data->name = name;
    data->region = *checkered;
    // Kept under its name, so the next Find returns the same sprite without a second warning, and
    // Has says yes from now on.
    return sprites[std::string(name)] = Sprite(data);
}

const Sprite& SpriteCatalogue::White() {
    if (white) return white;
    Picture picture(24, 24);
    std::ranges::fill(picture.pixels, 255);
    // `pixels` keeps its default, so the sprite is one unit wide whatever the size of the picture
    // above.
    auto data = std::make_shared<SpriteData>();
    data->name = "white";
    data->region = sheet->Add(picture);
    // Only its very middle is used, which is white in the smaller copies too.
    data->region.uv.min = data->region.uv.max = data->region.uv.Center();
    return white = Sprite(data);
}

const Sprite& SpriteCatalogue::Disc() {
    if (disc) return disc;
    constexpr int Side = 32;
    Picture picture(Side, Side);
    for (int y = 0; y < Side; ++y) {
        for (int x = 0; x < Side; ++x) {
            float fromMiddle = std::hypot(x + 0.5f - Side / 2, y + 0.5f - Side / 2);
            // The rim fades over one pixel: a distance of 15.25 from the middle gives 0.75, so
            // 191. All four channels are equal, as the colours are multiplied by alpha.
            std::fill_n(picture.At(x, y), 4, static_cast<uint8_t>(Clamp01(Side / 2 - fromMiddle) * 255));
        }
    }
    return disc = Make("disc", picture, Side);
}

// The result isn't entered in `sprites`, so Find doesn't know it and the caller's copies alone
// keep its place.
Sprite SpriteCatalogue::Make(std::string name, const Picture& picture, float pixelsPerUnit) {
    auto data = std::make_shared<PlacedSprite>();
    data->name = std::move(name);
    data->region = sheet->Add(picture);
    data->pixels = {static_cast<float>(picture.width), static_cast<float>(picture.height)};
    data->pixelsPerUnit = pixelsPerUnit;
    // Set after Add: if that throws, the record has no sheet yet and its destructor gives nothing
    // back.
    data->sheet = sheet;
    return Sprite(data);
}

} // namespace engine
