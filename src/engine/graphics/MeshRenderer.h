#pragma once

#include <map>

#include "engine/fields/WordList.h"
#include "engine/graphics/Drawable.h"
#include "engine/graphics/Sprite.h"

namespace engine {

struct MeshCorner {
    Vec2 place; // in the space of the object
    Vec2 uv;    // 0 0 is the sprite's bottom left, 1 1 its top right; beyond them the picture repeats
    Color color;
};

// A shape of triangles with a picture that may run across it, as a stream or a band of stars does. Without corners of
// its own it fills the object's rectangle.
//
// Effects change it by the names of its values: the colours "_Color" and "_TintColor" tint it.
class MeshRenderer final : public Drawable {
public:
    Sprite sprite;      // none: plain white
    Vec2 textureOffset; // in pictures
    Vec2 textureScale{1, 1};
    std::vector<MeshCorner> corners;
    std::vector<int> triangles; // three corners each

    void SetColor(const std::string& name, const Color& value) { colors[name] = value; }
    // White until it is set.
    Color GetColor(const std::string& name) const;

    Rect WorldBounds() const override;
    void Draw(Batch& batch) override;

    template <class V> static void Fields(V& v) {
        Drawable::Fields(v);
        v("sprite", &MeshRenderer::sprite);
        v("textureOffset", &MeshRenderer::textureOffset);
        v("textureScale", &MeshRenderer::textureScale);
    }

private:
    void AddTriangle(Batch& batch, const Vertex (&corners)[3]) const;

    std::map<std::string, Color> colors;
};

} // namespace engine
