#pragma once

#include "engine/ui/layout/Layouts.h"

namespace engine {

// Where the children stand if there is room left; by its number a column and a row of three.
ENUM(LayoutAlign, TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight)

// Distances to the four edges: "10" or "left top right bottom".
struct Edges {
    float left = 0;
    float top = 0;
    float right = 0;
    float bottom = 0;

    float Before(Axis axis) const { return axis == Axis::X ? left : top; }
    float Both(Axis axis) const { return axis == Axis::X ? left + right : top + bottom; }
    bool operator==(const Edges&) const = default;
};

bool FromText(std::string_view text, Edges& edges);
void ToText(const Edges& edges, std::string& out);

// Puts the children of its object in order: in a row, a column, a grid. Passes over what is switched off or asks to be
// ignored. Switched off itself, it leaves every child in its place.
class LayoutGroup : public LayoutController, public LayoutSource {
public:
    Edges padding;
    LayoutAlign align = LayoutAlign::TopLeft;

    Room AskedRoom(Axis axis) const override { return asked[static_cast<int>(axis)]; }
    void Forget() override;

    // Whether the size of this element is decided by a group around it.
    static bool GivesSizeTo(const Object& child, Axis axis);

    template <class V> static void Fields(V& v) {
        v("padding", &LayoutGroup::padding);
        v("align", &LayoutGroup::align);
    }

protected:
    // A stretch along one axis, from the left or from the top.
    struct Stretch {
        float start = 0;
        float size = 0;
        bool operator==(const Stretch&) const = default;
    };

    virtual bool GivesSize(Axis axis) const = 0;

    std::vector<Object*> Members() const;
    void Ask(Axis axis, const Room& room) { asked[static_cast<int>(axis)] = room; }
    // Puts a child in place if that is another one than the last time.
    void Give(Axis axis, size_t index, Object& child, Stretch stretch);
    void GaveAll(Axis axis, size_t count) { given[static_cast<int>(axis)].resize(count); }
    float Inside(Axis axis) const { return Along(Owner().Size(), axis) - padding.Both(axis); }
    // How much of the room left over lies before the children: 0, a half or all.
    float AlignAlong(Axis axis) const;

private:
    struct Given {
        Ref<Object> child;
        Stretch stretch;
    };
    Room asked[2];
    std::vector<Given> given[2];
};

} // namespace engine
