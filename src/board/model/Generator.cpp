/*
 * Picks the next drop: a weighted random chip until `fieldGenerated` is set or when the list is
 * empty, otherwise the list's entries in order, with `pointer` keeping the place between calls.
 */
#include "board/model/Generator.h"

#include "engine/Random.h"

namespace game {

Generator::Item Generator::CreateItem(engine::Random& random) {
    if (!fieldGenerated || list.entries.empty()) return {GameItem::ColorChip, DrawColor(random)};

    CustomGeneratorText::Entry entry = list.entries[pointer];
    // Without a loop the pointer stays on the last entry, which then repeats.
    if (pointer + 1 < list.entries.size()) {
        ++pointer;
    } else if (list.loop) {
        pointer = 0;
    }
    if (entry.gameItem == GameItem::Genarator) return {GameItem::ColorChip, DrawColor(random)};
    return {entry.gameItem, entry.color};
}

// The first colour has one chance more than its weight: levels are balanced with that.
ItemColor Generator::DrawColor(engine::Random& random) const {
    int sum = 0;
    for (const AvailableColor& color : colors) sum += color.weight;
    int drawn = random.Range(0, sum + 1);
    int reached = 0;
    for (const AvailableColor& color : colors) {
        reached += color.weight;
        // With weights 2 and 3, draws 0 to 2 give the first colour and 3 to 5 the second.
        if (color.weight > 0 && drawn <= reached) return color.color;
    }
    return ItemColor::None;
}

} // namespace game
