#pragma once

#include <optional>

#include "tools/editor/model/EditorLevel.h"

namespace game {

// What the designer did, to be taken back and done again. A step holds what it changed, before and after, so that undo
// restores the level exactly, whatever the rules of placement made of a click.
class EditHistory {
public:
    explicit EditHistory(EditorLevel& level) : level(level), known(level) {}

    // A piece came or went: what has changed since the last mark is a step. Replacing a chip makes two.
    void Mark();
    // The click is over. What it changed after its last mark belongs to that step, or is one of its own.
    void EndAction();

    void Undo() { Walk(done, undone, false); }
    void Redo() { Walk(undone, done, true); }
    size_t UndoCount() const { return done.size(); }
    size_t RedoCount() const { return undone.size(); }
    // Another level has taken this one's place.
    void Forget();
    // Grows with every change that it has seen.
    int Version() const { return version; }

private:
    struct CellChange {
        int cell;
        EditorCell before;
        EditorCell after;
    };
    struct Step {
        std::vector<CellChange> cells;
        std::optional<std::pair<LevelSheet, LevelSheet>> sheet;
    };

    Step TakeChanges();
    void Add(Step step);
    static void Join(Step& earlier, Step&& later);
    void Walk(std::vector<Step>& from, std::vector<Step>& to, bool forward);

    EditorLevel& level;
    EditorLevel known; // the level at the last mark
    std::vector<Step> done;
    std::vector<Step> undone;
    bool markedInAction = false;
    int version = 0;
};

} // namespace game
