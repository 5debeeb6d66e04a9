#pragma once

#include "engine/World.h"
#include "engine/graphics/Batch.h"
#include "engine/graphics/Sorting.h"

namespace engine {

// Whether sprite masks cut it: it shows only inside the masks that act on its order, or only outside of them.
ENUM(MaskMode, None, Inside, Outside)

// What every visible component is: sprites, lines, meshes, particles, text, skeletons, parts of the interface. The
// world asks each to add its triangles to the batch, from the back to the front, for every camera that sees its object.
class Drawable : public Component {
public:
    Color color; // its alpha may leave 0 to 1 on the way; it is drawn as if it stopped there
    bool visible = true;
    MaskMode mask = MaskMode::None;

    // Where it stands among the others. Interface elements take it from their canvas instead; whoever changes what this
    // says calls `SortingChanged`.
    virtual Sorting GetSorting() const { return {sortingLayer, order}; }
    void SetSorting(Sorting sorting);
    void SetSortingLayer(SortingLayer layer) { SetSorting({layer, order}); }
    void SetSortingOrder(int to) { SetSorting({sortingLayer, to}); }
    void SortingChanged();

    // Adds what it looks like, in world units.
    virtual void Draw(Batch& batch) = 0;
    virtual Rect WorldBounds() const = 0;

    template <class V> static void Fields(V& v) {
        v("color", &Drawable::color);
        v("visible", &Drawable::visible);
        v("mask", &Drawable::mask);
        v("sortingLayer", &Drawable::sortingLayer);
        v("order", &Drawable::order);
    }

private:
    SortingLayer sortingLayer = SortingLayer::Default;
    int order = 0;
};

} // namespace engine
