/*
 * Edits the lists of a level and keeps the board in step with them. An entry is tied to its pieces
 * by number, so whatever removes or renumbers an entry does the same to the pieces in the cells.
 * Colours work alike: one that loses its weight is also taken from patterns, bulbs, plaids and
 * chips. VisitList turns the kind chosen at run time into the list of the right type, and a kind
 * without a list does nothing.
 */
#include "tools/editor/model/LevelLists.h"

#include <algorithm>
#include <utility>

#include "tools/editor/model/Remover.h"

namespace game {

using enum GameItem;

// A reference, so that the templates below can read and write the number of an entry whatever its
// field is called.
static int& NumberOf(CustomGeneratorText& entry) { return entry.index; }
static int& NumberOf(BulbsText& entry) { return entry.index; }
static int& NumberOf(ColorChipPatternText& entry) { return entry.group; }

// Calls `visit` with the list that this kind of piece follows.
template <class Level, class Visit> static void VisitList(Level& level, GameItem kind, Visit visit) {
    if (kind == CustomGenerator) visit(level.generators);
    if (kind == ColorChipPattern) visit(level.patterns);
    if (kind == Bulbs) visit(level.bulbs);
    if (kind == Plaid) visit(level.plaids);
}

// --- colours

static void ForgetColor(EditorLevel& level, ItemColor color) {
    for (ColorChipPatternText& pattern : level.patterns) std::erase(pattern.colors, color);
    // Replaced and not erased, so an entry keeps its count of colours.
    for (BulbsText& bulbs : level.bulbs) std::ranges::replace(bulbs.colors, color, ItemColor::None);
    std::erase_if(level.plaids, [color](const EditorPlaid& plaid) { return plaid.goalColor == color; });
    for (EditorCell& cell : level.cells) {
        const EditorItem* chip = cell.Find(ColorChip);
        if (chip && chip->color == color) cell.Take(GameItemLayer::Main);
    }
}

void SetColorWeight(EditorLevel& level, ItemColor color, int weight) {
    auto known = std::ranges::find(level.colors, color, &AvailableColor::color);
    if (weight > 0) {
        if (known == level.colors.end())
            level.colors.push_back({color, weight});
        else
            known->weight = weight;
    } else if (known != level.colors.end()) {
        level.colors.erase(known);
        ForgetColor(level, color);
    }
}

// --- entries

static void Renumber(EditorLevel& level, GameItem kind, int from, int to) {
    for (EditorCell& cell : level.cells) {
        const EditorItem* item = cell.Find(kind);
        if (item && item->number == from) ChangeItem(level, *item, [to](EditorItem& changed) { changed.number = to; });
    }
}

template <class Entry> static Entry NewEntry(const EditorLevel&) {
    Entry entry;
    entry.present = true;
    return entry;
}
template <> ColorChipPatternText NewEntry(const EditorLevel& level) {
    ColorChipPatternText pattern{.present = true};
    for (const AvailableColor& available : level.colors)
        if (available.weight > 0) pattern.colors.push_back(available.color);
    std::ranges::sort(pattern.colors);
    return pattern;
}

void AddEntry(EditorLevel& level, GameItem kind) {
    if (kind == ColorChipPattern && level.patterns.size() >= MaxPatterns) return;
    VisitList(level, kind, [&]<class Entry>(std::vector<Entry>& list) {
        // Plaids have no number of their own, so the branch with NumberOf must not be compiled for
        // them.
        if constexpr (std::is_same_v<Entry, EditorPlaid>) {
            ItemColor goal = level.colors.empty() ? ItemColor::Blue : level.colors.front().color;
            list.push_back({level.HasColor(ItemColor::Blue) ? ItemColor::Blue : goal});
        } else {
            // Starts at -1 so that an empty list gives 0. Gaps are not filled: after 0 and 2 comes
            // 3.
            int highest = -1;
            for (Entry& entry : list) highest = std::max(highest, NumberOf(entry));
            list.push_back(NewEntry<Entry>(level));
            NumberOf(list.back()) = highest + 1;
        }
    });
}

void RemoveEntry(EditorLevel& level, GameItem kind, size_t place) {
    VisitList(level, kind, [&]<class Entry>(std::vector<Entry>& list) {
        if (place >= list.size()) return;
        if constexpr (!std::is_same_v<Entry, EditorPlaid>) {
            // The pieces go while the entry still has its number; after the renumbering below
            // another entry may have it.
            Remover remover(level);
            for (int cell = 0; cell < static_cast<int>(level.cells.size()); ++cell) {
                const EditorItem* item = level.Find(cell, kind);
                if (item && item->number == NumberOf(list[place])) remover.Take(cell, kind);
            }
            list.erase(list.begin() + static_cast<std::ptrdiff_t>(place));
            // From the first on, so that a number is free when the next entry takes it.
            std::ranges::sort(list, {}, [](Entry& entry) { return NumberOf(entry); });
            // With 1 removed from 0 to 3, 2 becomes 1 and then 3 becomes 2. The other way round,
            // the pieces of 3 would become 2 and then 1 along with those of 2.
            for (int i = 0; Entry & entry : list) Renumber(level, kind, std::exchange(NumberOf(entry), i), i), ++i;
        } else {
            list.erase(list.begin() + static_cast<std::ptrdiff_t>(place));
        }
    });
}

size_t EntryCount(const LevelSheet& level, GameItem kind) {
    size_t count = 0;
    VisitList(level, kind, [&](const auto& list) { count = list.size(); });
    return count;
}

void TogglePatternColor(EditorLevel& level, size_t pattern, ItemColor color) {
    auto& colors = level.patterns.at(pattern).colors;
    if (!level.HasColor(color)) return;
    // Nothing erased means that the colour was not in the pattern, so it goes in.
    if (!std::erase(colors, color)) colors.push_back(color);
    std::ranges::sort(colors);
}

} // namespace game
