#pragma once

#include "engine/ui/layout/LayoutGroup.h"

namespace engine {

ENUM(GridCorner, TopLeft, TopRight, BottomLeft, BottomRight)
ENUM(GridConstraint, Flexible, Columns, Rows)

// Children in cells of one size, line by line.
class GridLayout : public LayoutGroup {
public:
    Vec2 cellSize{100, 100};
    Vec2 spacing; // may be negative
    GridCorner startCorner = GridCorner::TopLeft;
    bool byColumns = false; // fills the first column, then the next
    GridConstraint constraint = GridConstraint::Flexible;
    int count = 2;              // of the columns or rows that the constraint fixes
    bool alignLastLine = false; // an incomplete last line is aligned by its own length

    void Measure(Axis axis) override;
    void Arrange(Axis axis) override;

    template <class V> static void Fields(V& v) {
        LayoutGroup::Fields(v);
        v("cellSize", &GridLayout::cellSize);
        v("spacing", &GridLayout::spacing);
        v("startCorner", &GridLayout::startCorner);
        v("byColumns", &GridLayout::byColumns);
        v("constraint", &GridLayout::constraint);
        v("count", &GridLayout::count);
        v("alignLastLine", &GridLayout::alignLastLine);
    }

protected:
    bool GivesSize(Axis) const override { return true; }

private:
    // Cells along an axis that fit into the present size.
    int Fitting(Axis axis) const;
    // Columns and rows.
    int Cells(Axis axis, int children) const;
    float Length(Axis axis, int cells) const;
};

} // namespace engine
