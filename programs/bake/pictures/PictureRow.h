/*
 * Holds one row of picture settings together with the list that ties each setting to its name in
 * JSON. Painter reads the fields that shape the pixels. Since a row can hold further rows as
 * layers, one description can be a whole tree. The defaults are chosen so that a field left out
 * changes nothing in the painting.
 */
#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/Math.h"
#include "engine/fields/Values.h"

namespace bake {

// One picture of the game as an artist describes it, in content/art/*.json. What the fields do, and in which order
// they work, is told to artists in content/art/README.md.
struct PictureRow {
    std::string name;
    std::string source;
    // Text to find in the drawing and what to put in its place; emoji ignore it.
    std::map<std::string, std::string> colors;
    // Empty, or left, top, width and height in pixels.
    std::vector<float> crop;
    std::string mask;
    float turn = 0;
    bool flip = false;
    // Pixels on the longer side; 0 keeps the size that the source has.
    float size = 0;
    // Empty, or width and height in pixels.
    std::vector<float> box;

    std::vector<PictureRow> layers;
    engine::Vec2 at;
    float opacity = 1;

    float hue = 0;
    float saturation = 1;
    float brightness = 1;
    std::optional<engine::Color> tint;

    float outline = 0;
    engine::Color outlineColor;
    float shadow = 0;

    float pixelsPerUnit = 160;
    engine::Vec2 pivot{0.5f, 0.5f};
    std::vector<float> border;
    bool edgeToEdge = false;
    std::string group;

    // Hands each name with its member to the visitor. A new field needs a line here too, or
    // visitors never meet it.
    template <class Visitor> static void Fields(Visitor& v) {
        v("name", &PictureRow::name);
        v("source", &PictureRow::source);
        v("colors", &PictureRow::colors);
        v("crop", &PictureRow::crop);
        v("mask", &PictureRow::mask);
        v("turn", &PictureRow::turn);
        v("flip", &PictureRow::flip);
        v("size", &PictureRow::size);
        v("box", &PictureRow::box);
        v("layers", &PictureRow::layers);
        v("at", &PictureRow::at);
        v("opacity", &PictureRow::opacity);
        v("hue", &PictureRow::hue);
        v("saturation", &PictureRow::saturation);
        v("brightness", &PictureRow::brightness);
        v("tint", &PictureRow::tint);
        v("outline", &PictureRow::outline);
        v("outlineColor", &PictureRow::outlineColor);
        v("shadow", &PictureRow::shadow);
        v("pixelsPerUnit", &PictureRow::pixelsPerUnit);
        v("pivot", &PictureRow::pivot);
        v("border", &PictureRow::border);
        v("edgeToEdge", &PictureRow::edgeToEdge);
        v("group", &PictureRow::group);
    }
};

} // namespace bake
