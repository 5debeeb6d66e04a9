/*
 * Places children one after the other along the line and fits each by itself across it. Measure
 * adds up rooms along the line but takes the largest across. It also stores the members that
 * Arrange reads, and both axes share that list, so each axis must be arranged before the other is
 * measured.
 */
#include "engine/ui/layout/LineLayout.h"

namespace engine {

static const Register<RowLayout, ColumnLayout> known;

void LineLayout::Measure(Axis axis) {
    members.clear();
    Room sum;
    for (Object* object : Members()) {
        float size = Along(object->Size(), axis);
        // A child that keeps its size has equal least and preferred room and no flexible part, so
        // the sharing below cannot change it.
        Room room = GivesSize(axis) ? RoomOf(*object, axis) : Room{size, size, 0};
        if (GivesSize(axis) && expand) room.flexible = std::max(room.flexible, 1.f);
        members.push_back({object, room});
        if (axis == line) {
            sum.min += room.min;
            sum.preferred += room.preferred;
            sum.flexible += room.flexible;
        } else {
            sum.min = std::max(sum.min, room.min);
            sum.preferred = std::max(sum.preferred, room.preferred);
            sum.flexible = std::max(sum.flexible, room.flexible);
        }
    }
    float around = padding.Both(axis);
    if (axis == line && !members.empty()) around += spacing * static_cast<float>(members.size() - 1);
    Ask(axis, {sum.min + around, sum.preferred + around, sum.flexible});
}

void LineLayout::Arrange(Axis axis) {
    if (axis == line)
        ArrangeAlong();
    else
        ArrangeAcross(axis);
    GaveAll(axis, members.size());
}

void LineLayout::ArrangeAlong() {
    Room asked = AskedRoom(line);
    float whole = Along(Owner().Size(), line);
    float left = std::max(0.f, whole - asked.preferred);
    float wish = asked.preferred - asked.min;
    // With 100 least, 200 preferred and 150 there, each child gets half of its own difference.
    // Below 100 all stay at their least and run over the edge.
    float granted = wish > 0 ? Clamp01((whole - asked.min) / wish) : 1; // of what lies between least and preferred
    float perShare = asked.flexible > 0 ? left / asked.flexible : 0;

    float start = padding.Before(line);
    // Flexible children use up what is left over, so alignment counts only when nothing is shared
    // out.
    if (perShare == 0) start += (whole - Lerp(asked.min, asked.preferred, granted)) * AlignAlong(line);
    for (size_t i = 0; i < members.size(); ++i) {
        const Member& member = members[reverse ? members.size() - 1 - i : i];
        float size = Lerp(member.room.min, member.room.preferred, granted) + member.room.flexible * perShare;
        Give(line, i, *member.object, {start, size});
        start += size + spacing;
    }
}

void LineLayout::ArrangeAcross(Axis axis) {
    float inside = Inside(axis);
    for (size_t i = 0; i < members.size(); ++i) {
        const Room& room = members[i].room;
        float size = room.preferred;
        // Clamping needs min to be no larger than preferred, which RoomOf ensures.
        if (GivesSize(axis)) size = room.flexible > 0 ? inside : std::clamp(inside, room.min, room.preferred);
        Give(axis, i, *members[i].object, {padding.Before(axis) + (inside - size) * AlignAlong(axis), size});
    }
}

} // namespace engine
