#include "engine/graphics/MeshRenderer.h"

#include "engine/graphics/Shapes.h"
#include "engine/graphics/SpriteCatalogue.h"

namespace engine {

static const Register<MeshRenderer> known;

// Draws triangles, either its own or two that fill the object's rectangle, with a picture that can
// repeat across them. `Draw` scales and shifts the picture coordinates, tints the corners and
// passes each triangle to `AddTriangle`, which cuts it into one piece per repeat. The pieces stay
// in object space until the whole shape is transformed at the end.
Color MeshRenderer::GetColor(const std::string& name) const {
    auto found = colors.find(name);
    return found == colors.end() ? Color{} : found->second;
}

static Rect RectOf(const Object& object) {
    return object.HasRect() ? object.LocalRect() : Rect{{-0.5f, -0.5f}, {0.5f, 0.5f}};
}

Rect MeshRenderer::WorldBounds() const {
    Rect bounds = RectOf(Owner());
    // Own corners replace the rectangle instead of widening it.
    if (!corners.empty()) bounds = {corners.front().place, corners.front().place};
    for (const MeshCorner& corner : corners) bounds = bounds.With({corner.place, corner.place});
    return BoundsIn(Owner().ToWorld(), bounds);
}

void MeshRenderer::Draw(Batch& batch) {
    Rect rect = RectOf(Owner());
    const std::vector<MeshCorner> rectCorners = {
        {rect.min, {0, 0}}, {{rect.max.x, rect.min.y}, {1, 0}}, {rect.max, {1, 1}}, {{rect.min.x, rect.max.y}, {0, 1}}};
    static const std::vector<int> rectTriangles = {0, 1, 2, 0, 2, 3};
    const auto& shape = corners.empty() ? rectCorners : corners;
    const auto& order = corners.empty() ? rectTriangles : triangles;

    // Whole pictures make no difference, and an offset that runs for hours would lose its precision.
    Vec2 offset{textureOffset.x - std::floor(textureOffset.x), textureOffset.y - std::floor(textureOffset.y)};
    Color tint = color * GetColor("_Color") * GetColor("_TintColor");
    size_t mark = batch.Mark();
    // Indices that don't make up a full three at the end are ignored: seven of them draw two
    // triangles.
    for (size_t i = 0; i + 2 < order.size(); i += 3) {
        Vertex triangle[3];
        for (size_t j = 0; j < 3; ++j) {
            // `at` throws on an index that has no corner instead of reading past the end.
            const MeshCorner& corner = shape.at(order[i + j]);
            triangle[j] = {corner.place, corner.uv * textureScale + offset, 0, PackColor(corner.color * tint)};
        }
        AddTriangle(batch, triangle);
    }
    batch.Transform(mark, Owner().ToWorld());
}

// The sheet can't repeat one of its pictures, so the triangle is cut along the borders between the repeated ones. To
// cut it there, it is laid out in the picture's space first and then put back.
void MeshRenderer::AddTriangle(Batch& batch, const Vertex (&triangle)[3]) const {
    const SheetRegion& region = (sprite ? sprite : Sprites().White())->region;
    auto [left, right] = std::minmax({triangle[0].uv.x, triangle[1].uv.x, triangle[2].uv.x});
    auto [bottom, top] = std::minmax({triangle[0].uv.y, triangle[1].uv.y, triangle[2].uv.y});
    // Each turn handles one repeat of the picture. A triangle with x from 0.5 to 2.5 visits the
    // columns 0, 1 and 2; one that ends at exactly 2 stops after column 1.
    for (float y = std::floor(bottom); y < top; ++y) {
        for (float x = std::floor(left); x < right; ++x) {
            size_t mark = batch.Mark();
            Vertex* out = batch.Add(1);
            // A batch entry has four corners, so the third is used twice. Position and picture
            // coordinates change places here, which lets `Clip` cut along the picture's borders.
            for (int i = 0; i < 4; ++i) {
                const Vertex& corner = triangle[std::min(i, 2)];
                out[i] = {corner.uv, corner.position, static_cast<float>(region.layer), corner.color};
            }
            batch.Clip(mark, Rect{{x, y}, {x + 1, y + 1}});
            // Fetched again from the mark, since cutting can change the vertices. The picture
            // position must be read before the real one is put back over it.
            for (Vertex& vertex : batch.Since(mark)) {
                Vec2 inPicture = vertex.position - Vec2{x, y};
                vertex.position = vertex.uv;
                // The region's `min` is the picture's top, while y counts from the bottom, hence
                // the flip: y 0 lands on the region's `max.y`.
                vertex.uv = region.uv.min + region.uv.Size() * Vec2{inPicture.x, 1 - inPicture.y};
            }
        }
    }
}

} // namespace engine
