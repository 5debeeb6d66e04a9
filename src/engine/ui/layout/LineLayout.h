#pragma once

#include "engine/ui/layout/LayoutGroup.h"

namespace engine {

// Children one after the other. By default they keep their sizes; with `giveWidth` or `giveHeight` they get what they
// ask for, and share what is left over by their flexible part.
class LineLayout : public LayoutGroup {
public:
    float spacing = 0; // may be negative: they overlap
    bool reverse = false;
    bool giveWidth = false;
    bool giveHeight = false;
    bool expand = false; // given sizes fill the whole room, whatever the children ask for

    void Measure(Axis axis) override;
    void Arrange(Axis axis) override;

    template <class V> static void Fields(V& v) {
        LayoutGroup::Fields(v);
        v("spacing", &LineLayout::spacing);
        v("reverse", &LineLayout::reverse);
        v("giveWidth", &LineLayout::giveWidth);
        v("giveHeight", &LineLayout::giveHeight);
        v("expand", &LineLayout::expand);
    }

protected:
    explicit LineLayout(Axis line) : line(line) {}
    bool GivesSize(Axis axis) const override { return axis == Axis::X ? giveWidth : giveHeight; }

private:
    struct Member {
        Object* object;
        Room room;
    };
    void ArrangeAlong();
    void ArrangeAcross(Axis axis);

    Axis line;
    std::vector<Member> members; // as measured last
};

// From left to right.
class RowLayout : public LineLayout {
public:
    RowLayout() : LineLayout(Axis::X) {}
};

// From top to bottom.
class ColumnLayout : public LineLayout {
public:
    ColumnLayout() : LineLayout(Axis::Y) {}
};

} // namespace engine
