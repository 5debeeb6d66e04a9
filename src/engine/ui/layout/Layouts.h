#pragma once

#include "engine/ui/layout/LayoutSource.h"

namespace engine {

// A component that gives sizes and places to its object or to what lies in it.
class LayoutController : public Component {
public:
    void OnEnable();

    // From the innermost to the outermost: what is asked for.
    virtual void Measure(Axis axis) = 0;
    // From the outermost to the innermost: what is given.
    virtual void Arrange(Axis) {}
    // Everything has to be given again, whether it changed or not.
    virtual void Forget() {}
};

// Runs the layouts of a world once a frame, first all widths, then all heights. Layouts touch an element only when
// what they have to give it has changed, so a frame without changes costs a few sums, and something moved by hand
// stays there until then.
class Layouts : public Service {
public:
    explicit Layouts(World& world);

    // For whoever has to know a size in the middle of a frame: the object and all below it are in place afterwards.
    void RebuildNow(Object& object);

    // Before the first layout of a frame: for canvases, which follow their cameras.
    Signal<> starting;

private:
    void Update();

    World& world;
    std::vector<LayoutController*> controllers; // in the order of the tree
    uint64_t treeVersion = 0;
};

inline void RebuildNow(Object& object) { object.GetWorld().Get<Layouts>().RebuildNow(object); }

} // namespace engine
