#pragma once

#include <vector>

#include "engine/graphics/Camera.h"
#include "engine/graphics/Drawable.h"
#include "engine/graphics/Enclosure.h"
#include "engine/graphics/SpriteMask.h"

namespace engine {

class MaskPlan;

// All that is visible in a world, in the order of drawing. The list is only made again when something came, went or
// changed its place in the order; a sprite that moves costs nothing here.
class DrawList : public Service {
public:
    explicit DrawList(World& world) : world(world) {}

    // From the back to the front.
    const std::vector<Camera*>& Cameras();
    // Adds what the camera sees, as a pass of its own.
    void Draw(Batch& batch, const Camera& camera, RenderTarget* target, const Rect& pixels);

    void Resort() { sorted = false; }

private:
    struct Entry {
        Drawable* drawable;
        int enclosure;  // the innermost, or NoEnclosure
        uint32_t place; // in the tree
        uint64_t key;   // sorting layer, order, place
    };
    static constexpr int NoEnclosure = -1;
    struct Enclosing {
        const Enclosure* enclosure;
        int outer;
        Color tint; // with all that is around it, as of this frame
        std::optional<Rect> area;
    };
    void Refresh();
    void Collect();
    void Sort();
    // The innermost one around the object, of those met so far on the way through the tree.
    int EnclosureOf(const Object& object, int innermost) const;
    int Enclose(const Enclosure& enclosure, int outer);
    Sorting SortingOf(const Entry& entry) const;
    void ResolveEnclosures();
    void DrawEntries(Batch& batch, LayerMask layers);
    MaskPlan PlanMasks(size_t from, LayerMask layers) const;

    World& world;
    uint64_t version = 0;
    bool sorted = false;
    std::vector<Entry> entries;
    std::vector<Enclosing> enclosures; // in the order of the tree
    std::vector<Camera*> cameras;
    std::vector<SpriteMask*> masks;
};

} // namespace engine
