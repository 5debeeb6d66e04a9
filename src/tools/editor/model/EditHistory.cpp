/*
 * Finds out what an edit did by comparing the level with `known`, a copy of its last recorded
 * state, so the editing code need not report its changes. Steps move between `done` and `undone`,
 * and whatever is recorded or restored goes into `known` too.
 */
#include "tools/editor/model/EditHistory.h"

#include <algorithm>
#include <utility>

namespace game {

EditHistory::Step EditHistory::TakeChanges() {
    Step step;
    for (size_t i = 0; i < level.cells.size(); ++i) {
        if (level.cells[i] == known.cells[i]) continue;
        step.cells.push_back({static_cast<int>(i), known.cells[i], level.cells[i]});
        // Brought up to date at once, so a second call finds nothing.
        known.cells[i] = level.cells[i];
    }
    const LevelSheet& sheet = level;
    if (LevelSheet& before = known; before != sheet) {
        step.sheet.emplace(before, sheet);
        before = sheet;
    }
    return step;
}

void EditHistory::Add(Step step) {
    done.push_back(std::move(step));
    // The undone steps started from a state that this one has replaced.
    undone.clear();
    ++version;
}

void EditHistory::Mark() {
    Step step = TakeChanges();
    if (step.cells.empty() && !step.sheet) return;
    Add(std::move(step));
    markedInAction = true;
}

void EditHistory::EndAction() {
    Step rest = TakeChanges();
    bool joins = std::exchange(markedInAction, false);
    if (rest.cells.empty() && !rest.sheet) return;
    if (!joins) return Add(std::move(rest));
    Join(done.back(), std::move(rest));
    ++version;
}

void EditHistory::Join(Step& earlier, Step&& later) {
    for (CellChange& change : later.cells) {
        auto same = std::ranges::find(earlier.cells, change.cell, &CellChange::cell);
        if (same == earlier.cells.end())
            earlier.cells.push_back(std::move(change));
        else
            same->after = std::move(change.after);
    }
    if (!later.sheet) return;
    if (earlier.sheet)
        earlier.sheet->second = std::move(later.sheet->second);
    else
        earlier.sheet = std::move(later.sheet);
}

void EditHistory::Walk(std::vector<Step>& from, std::vector<Step>& to, bool forward) {
    // Changes not yet recorded become a step first. For a redo that empties `undone`, and nothing
    // is walked.
    EndAction();
    if (from.empty()) return;
    Step step = std::move(from.back());
    from.pop_back();
    for (const CellChange& change : step.cells)
        level.cells[change.cell] = known.cells[change.cell] = forward ? change.after : change.before;
    if (step.sheet) {
        const LevelSheet& sheet = forward ? step.sheet->second : step.sheet->first;
        static_cast<LevelSheet&>(level) = sheet;
        static_cast<LevelSheet&>(known) = sheet;
    }
    to.push_back(std::move(step));
    ++version;
}

void EditHistory::Forget() {
    done.clear();
    undone.clear();
    markedInAction = false;
    known = level;
    ++version;
}

} // namespace game
