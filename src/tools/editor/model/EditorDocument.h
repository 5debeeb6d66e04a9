#pragma once

#include "engine/World.h"
#include "engine/storage/FileWriter.h"
#include "tools/editor/model/LevelFolder.h"
#include "tools/editor/model/Placer.h"

namespace game {

// Something that can be placed: a kind, and for chips a colour.
struct Piece {
    GameItem item = GameItem::None;
    ItemColor color = ItemColor::None;

    bool operator==(const Piece&) const = default;
};

// The level on the designer's desk, with its file and its history. It outlives the editor's scene, so a level comes
// back from being played as it was left.
//
// No work gets lost: a level takes another's place only once it was read whole, a file is replaced only by a finished
// one, and what isn't saved yet also lies in the player's folder, from where the next start of the editor takes it.
class EditorDocument : public engine::Service {
public:
    explicit EditorDocument(engine::World& world);
    static EditorDocument& Instance() { return engine::World::Current().Get<EditorDocument>(); }

    EditorLevel level;
    EditHistory history{level};
    Placer placer{level, &history};
    Remover remover{level, &history};
    Piece chosen{GameItem::EmptyCell}; // what a click places

    // Empty for a level that has no file yet.
    const engine::Path& File() const { return file; }
    // Nothing was opened since the program began.
    bool IsFresh() const { return fresh; }
    bool IsChanged() const;

    // Throw engine::DataError and change nothing where the level can't be read or shown.
    void Open(const engine::Path& path);
    void Show(const GameFieldSaveData& shown, const std::string& name);
    void New();
    // False where it couldn't be written; then the old file is whole, and the level still counts as changed.
    bool Save(const engine::Path& path);

    // --- unsaved work between two runs
    void KeepUnsaved();
    // False where there was none.
    bool TakeUnsaved();

private:
    void Take(EditorLevel taken, engine::Path from);

    engine::Path file;
    GameFieldSaveData saved; // the level as its file has it
    LevelSheet savedSheet;   // also what no file has: entries of lists that nothing on the board follows yet
    bool fresh = true;
    mutable int comparedVersion = -1;
    mutable bool changed = false;
    int keptVersion = -1;
    const engine::Path unsavedFile;
    engine::FileWriter unsavedWriter; // in the background: the designer doesn't wait for the disk
};

} // namespace game
