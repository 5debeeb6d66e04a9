/*
 * Finds and loads the two kinds of source, told apart by the ending of their names. Emoji are
 * decoded from WebP pixel by pixel, while drawings are SVG text that can have its colours
 * exchanged before librsvg renders it. Both come back as a Canvas, and what can't be decoded or
 * rendered throws with the path of the file.
 */
#include "Source.h"

#include <librsvg/rsvg.h>
#include <webp/decode.h>

#include "Bytes.h"

namespace bake {

namespace {

// Goes on behind the text just put in, so a replacement that contains `from` is not replaced
// again.
void Exchange(std::string& text, const std::string& from, const std::string& to) {
    for (size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size()) {
        text.replace(at, from.size(), to);
    }
}

std::runtime_error Unreadable(const std::filesystem::path& file, const std::string& why) {
    return std::runtime_error(file.string() + ": " + why);
}

} // namespace

std::filesystem::path Sources::FileOf(const std::string& source) const {
    return IsDrawing(source) ? art / source : emoji / (source + ".webp");
}

Canvas LoadEmoji(const std::filesystem::path& file) {
    std::string bytes = ReadFile(file);
    auto data = reinterpret_cast<const uint8_t*>(bytes.data());
    int width = 0, height = 0;
    // The decoder allocates the pixels, so they have to go back through WebPFree. It gives null
    // for data it can't decode.
    std::unique_ptr<uint8_t, decltype(&WebPFree)> pixels(WebPDecodeRGBA(data, bytes.size(), &width, &height), WebPFree);
    if (!pixels) throw Unreadable(file, "no WebP picture");

    Canvas canvas(width, height);
    const uint8_t* from = pixels.get();
    for (int y = 0; y < height; y++) {
        uint32_t* row = canvas.Row(y);
        for (int x = 0; x < width; x++, from += 4) {
            // WebP gives plain bytes from 0 to 255, and PixelOf gets them as parts of 1.
            row[x] = PixelOf({float(from[0]) / 255, float(from[1]) / 255, float(from[2]) / 255, float(from[3]) / 255});
        }
    }
    return canvas;
}

Canvas LoadDrawing(const std::filesystem::path& file, float size, const std::map<std::string, std::string>& colors) {
    std::string text = ReadFile(file);
    // The exchanges run one after another in the order of the map's keys, each on the text the
    // last one left. With a to b and b to c, what was a ends as c.
    for (const auto& [from, to] : colors) {
        if (text.find(from) == std::string::npos) throw Unreadable(file, "has no colour " + from + " to exchange");
        Exchange(text, from, to);
    }

    GError* trouble = nullptr;
    auto data = reinterpret_cast<const guint8*>(text.data());
    std::unique_ptr<RsvgHandle, decltype(&g_object_unref)> drawing(
        rsvg_handle_new_from_data(data, text.size(), &trouble), g_object_unref);
    if (!drawing) {
        std::string why = trouble->message;
        g_error_free(trouble);
        throw Unreadable(file, why);
    }
    double width = 0, height = 0;
    if (!rsvg_handle_get_intrinsic_size_in_pixels(drawing.get(), &width, &height)) {
        throw Unreadable(file, "needs a width and a height in pixels");
    }
    // 200 by 100 at size 50 gives a scale of 0.25 and a canvas of 50 by 25. Each side is kept at 1
    // pixel or more.
    double scale = size > 0 ? size / std::max(width, height) : 1;
    Canvas canvas(std::max(1, int(std::lround(width * scale))), std::max(1, int(std::lround(height * scale))));
    RsvgRectangle place{0, 0, double(canvas.Width()), double(canvas.Height())};
    if (!rsvg_handle_render_document(drawing.get(), Pen(canvas), &place, &trouble)) {
        std::string why = trouble->message;
        g_error_free(trouble);
        throw Unreadable(file, why);
    }
    return canvas;
}

} // namespace bake
