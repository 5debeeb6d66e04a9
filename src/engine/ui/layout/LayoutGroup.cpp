/*
 * Does the work that layout groups share: choosing the children that take part, turning an
 * alignment into a fraction, and writing a stretch into a child's anchors. What was given last is
 * kept per axis and index, which lets Give return early when nothing differs. Forget empties these
 * records, so the next pass writes everything again.
 */
#include "engine/ui/layout/LayoutGroup.h"

#include "engine/ui/layout/LayoutElement.h"

namespace engine {

bool FromText(std::string_view text, Edges& edges) {
    float* sides[] = {&edges.left, &edges.top, &edges.right, &edges.bottom};
    int count = 0;
    for (std::string_view word : Split(Trim(text), ' ')) {
        if (word.empty()) continue;
        // The count is tested before it is used as an index, so a fifth word fails without writing
        // past the four sides. Sides read before a failure stay changed.
        if (count == 4 || !ParseNumber(word, *sides[count++])) return false;
    }
    if (count == 1) edges.top = edges.right = edges.bottom = edges.left;
    return count == 1 || count == 4;
}

void ToText(const Edges& edges, std::string& out) {
    for (float side : {edges.left, edges.top, edges.right, edges.bottom}) {
        PrintNumber(side, out);
        out += ' ';
    }
    out.pop_back();
}

void LayoutGroup::Forget() {
    for (auto& axis : given) axis.clear();
}

static bool IsIgnored(const Object& object) {
    auto* element = object.Get<LayoutElement>();
    return element && element->ignore && element->IsLive();
}

bool LayoutGroup::GivesSizeTo(const Object& child, Axis axis) {
    auto* group = child.Parent() ? child.Parent()->Get<LayoutGroup>() : nullptr;
    return group && group->IsLive() && group->GivesSize(axis) && !IsIgnored(child);
}

std::vector<Object*> LayoutGroup::Members() const {
    std::vector<Object*> members;
    members.reserve(Owner().ChildCount());
    for (const auto& child : Owner().Children())
        if (child->IsActiveSelf() && !IsIgnored(*child)) members.push_back(child.get());
    return members;
}

float LayoutGroup::AlignAlong(Axis axis) const {
    int place = static_cast<int>(align);
    // Right is number 5: 5 % 3 / 2 gives 1 across, 5 / 3 / 2 gives a half down.
    return static_cast<float>(axis == Axis::X ? place % 3 : place / 3) / 2;
}

// The child hangs on the top left corner from then on, so it keeps its place when the group is switched off.
void LayoutGroup::Give(Axis axis, size_t index, Object& child, Stretch stretch) {
    auto& all = given[static_cast<int>(axis)];
    // The size is compared with the child's real one, but the position is not, so a child moved by
    // hand stays there while a resized one is put back.
    if (index < all.size() && all[index].child == &child && all[index].stretch == stretch &&
        Along(child.Size(), axis) == stretch.size)
        return;
    all.resize(std::max(all.size(), index + 1));
    all[index] = {child, stretch};

    Anchors anchors = child.GetAnchors();
    Vec2 pivot = anchors.pivot;
    if (axis == Axis::X) {
        anchors.min.x = anchors.max.x = 0;
        anchors.position.x = stretch.start + stretch.size * pivot.x;
    } else {
        anchors.min.y = anchors.max.y = 1;
        // Y points up from the top edge: start 10, size 40 and pivot 0.5 give -30.
        anchors.position.y = -stretch.start - stretch.size * (1 - pivot.y);
    }
    Along(anchors.size, axis) = stretch.size;
    child.SetAnchors(anchors);
}

} // namespace engine
