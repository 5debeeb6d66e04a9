/*
 * Lays children out in cells of one size. Measure turns the number of children into columns and
 * rows and asks for that room; Arrange then places each child by its index. A flexible grid counts
 * its columns from the present width, so the X axis has to be arranged before Y is measured.
 */
#include "engine/ui/layout/GridLayout.h"

namespace engine {

static const Register<GridLayout> known;

static int DivideUp(int count, int by) { return (count + by - 1) / by; }

int GridLayout::Fitting(Axis axis) const {
    float step = Along(cellSize, axis) + Along(spacing, axis);
    // Negative spacing can cancel the cell size. Half the maximum stands for no limit and still
    // leaves DivideUp room to add without overflowing.
    if (step <= 0) return std::numeric_limits<int>::max() / 2;
    // The last cell needs no spacing after it, so one is added: 320 inside with cells of 100 and
    // spacing 10 gives 330 / 110 = 3 cells, not 2.
    return std::max(1, static_cast<int>(std::floor((Inside(axis) + Along(spacing, axis) + 0.001f) / step)));
}

int GridLayout::Cells(Axis axis, int children) const {
    int fixed = std::max(count, 1);
    if (constraint == GridConstraint::Flexible) return Fitting(axis);
    bool isFixed = (constraint == GridConstraint::Columns) == (axis == Axis::X);
    return isFixed ? fixed : std::max(1, DivideUp(children, fixed));
}

float GridLayout::Length(Axis axis, int cells) const {
    return static_cast<float>(cells) * (Along(cellSize, axis) + Along(spacing, axis)) - Along(spacing, axis);
}

void GridLayout::Measure(Axis axis) {
    int children = static_cast<int>(Members().size());
    int cells = Cells(axis, children);
    int least = cells;
    if (constraint == GridConstraint::Flexible) { // as square as possible, then as high as this width needs
        cells = axis == Axis::X ? static_cast<int>(std::ceil(std::sqrt(static_cast<float>(children))))
                                : DivideUp(children, Fitting(Axis::X));
        // Ten children prefer 4 columns, yet the least width is a single one; the height has no
        // such slack.
        least = axis == Axis::X ? 1 : cells;
    }
    float around = padding.Both(axis);
    Ask(axis, {Length(axis, std::max(least, 1)) + around, Length(axis, std::max(cells, 1)) + around, 0});
}

void GridLayout::Arrange(Axis axis) {
    auto children = Members();
    int total = static_cast<int>(children.size());
    GaveAll(axis, children.size());
    if (total == 0) return;

    Axis lineAxis = byColumns ? Axis::Y : Axis::X;
    // Never more cells than children, so two children in a grid of five columns are aligned as a
    // block of two.
    int perLine = std::min(Cells(lineAxis, total), total);
    int lines = DivideUp(total, perLine);
    int used = axis == lineAxis ? perLine : lines;
    int onLast = total % perLine ? total % perLine : perLine;
    auto startOf = [&](int cells) {
        return padding.Before(axis) + (Inside(axis) - Length(axis, cells)) * AlignAlong(axis);
    };
    bool mirrored = axis == Axis::X ? startCorner == GridCorner::TopRight || startCorner == GridCorner::BottomRight
                                    : startCorner == GridCorner::BottomLeft || startCorner == GridCorner::BottomRight;
    for (int i = 0; i < total; ++i) {
        bool isLast = alignLastLine && axis == lineAxis && i >= total - onLast;
        int place = axis == lineAxis ? i % perLine : i / perLine;
        int cells = isLast ? onLast : used;
        // Counted from the far end of the child's own line, so a short last line that is aligned
        // by itself stays together.
        if (mirrored) place = cells - 1 - place;
        float start = startOf(cells) + static_cast<float>(place) * (Along(cellSize, axis) + Along(spacing, axis));
        Give(axis, i, *children[i], {start, Along(cellSize, axis)});
    }
}

} // namespace engine
