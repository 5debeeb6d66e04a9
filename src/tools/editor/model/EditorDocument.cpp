/*
 * Holds the level being edited beside the state its file had, and tells from the two whether there
 * is unsaved work. A level that is opened, shown, new or recovered goes through Take, which swaps
 * it in and sets the state to compare with. IsChanged and KeepUnsaved go by the version of the
 * history and do no work again while it stands still. KeepUnsaved leaves a copy for a later run,
 * and TakeUnsaved brings it back.
 */
#include "tools/editor/model/EditorDocument.h"

#include "board/level/LevelFile.h"
#include "engine/Platform.h"
#include "engine/fields/DataError.h"
#include "engine/fields/JsonFields.h"
#include "engine/fields/Xml.h"
#include "engine/platform/Log.h"
#include "tools/editor/model/LevelConversion.h"
#include "tools/editor/model/LevelParts.h"

namespace game {

using engine::DataError;
using engine::Path;

// What the designer has not saved, and the file it belongs to.
struct UnsavedLevel {
    std::string file;
    std::string level;
    std::vector<CustomGeneratorText> generators; // also those that stand nowhere yet

    template <class V> static void Fields(V& v) {
        v("file", &UnsavedLevel::file);
        v("level", &UnsavedLevel::level);
        v("generators", &UnsavedLevel::generators);
    }
};

// A level that can't be played yet can still be worked on, so it isn't checked here.
static EditorLevel Read(const std::string& text, const std::string& name) {
    return FromSaveData(engine::ReadXml<GameFieldSaveData>(text, name, "Field"), name);
}

static EditorLevel ReadFile(const Path& path) {
    auto text = engine::ReadTextFile(path);
    if (!text) throw DataError(path.string(), 0, "the file can't be read");
    return Read(*text, path.string());
}

// The writer is built from unsavedFile, so the header has to declare the path before the writer.
EditorDocument::EditorDocument(engine::World& world)
    : unsavedFile(world.Get<engine::Platform>().folders.persistent / "editor_unsaved.json"),
      unsavedWriter(unsavedFile, engine::FileAccess::Everyone) {}

bool EditorDocument::IsChanged() const {
    // Converting the whole level is costly, so the answer is kept until the history's version
    // moves. The sheet is compared first and also finds what ToSaveData leaves out, such as a
    // generator that no cell follows.
    if (std::exchange(comparedVersion, history.Version()) != history.Version())
        changed = savedSheet != level || ToSaveData(level) != saved;
    return changed;
}

void EditorDocument::Take(EditorLevel taken, Path from) {
    // The callers have read the level in full by now, so a read error can't leave a half replaced
    // one here.
    level = std::move(taken);
    placer.part = 0;
    placer.UnselectSnail();
    history.Forget();
    saved = ToSaveData(level);
    savedSheet = level;
    file = std::move(from);
    fresh = false;
}

void EditorDocument::Open(const Path& path) { Take(ReadFile(path), path); }

void EditorDocument::Show(const GameFieldSaveData& shown, const std::string& name) {
    Take(FromSaveData(shown, name), {});
}

void EditorDocument::New() { Take(NewLevel(), {}); }

bool EditorDocument::Save(const Path& path) {
    GameFieldSaveData written = ToSaveData(level);
    if (!SaveLevel(written, path)) return false;
    saved = std::move(written);
    savedSheet = level;
    file = path;
    // Saving doesn't touch the history, so both marks are reset by hand. KeepUnsaved then compares
    // anew, finds no change and empties the kept copy.
    comparedVersion = -1;
    keptVersion = -1;
    KeepUnsaved();
    return true;
}

// --- unsaved work between two runs

void EditorDocument::KeepUnsaved() {
    if (std::exchange(keptVersion, history.Version()) == history.Version()) return;
    std::string text;
    if (IsChanged())
        text = engine::WriteJson(UnsavedLevel{file.string(), LevelToXml(ToSaveData(level)), level.generators});
    unsavedWriter.Write(text); // an empty file: there is nothing
}

bool EditorDocument::TakeUnsaved() {
    // A write may still be running in the background, and the file has to be complete before it is
    // read.
    unsavedWriter.Finish();
    std::error_code error;
    if (!std::filesystem::exists(unsavedFile, error)) return false;
    auto text = engine::ReadTextFile(unsavedFile);
    if (!text || text->empty()) return false;
    try {
        auto unsaved = engine::ReadJson<UnsavedLevel>(*text, "unsaved level");
        EditorLevel found = Read(unsaved.level, "unsaved level");
        found.generators = unsaved.generators;
        // Take makes the recovered level its own saved state, which would hide that it is unsaved;
        // the lines below put the file's state there instead.
        Take(std::move(found), unsaved.file);
        saved = {}; // where its file is gone, all of it is unsaved
        if (!file.empty()) {
            EditorLevel inFile = ReadFile(file);
            saved = ToSaveData(inFile);
            savedSheet = inFile;
        }
    } catch (const DataError& trouble) {
        engine::LogError(trouble.what());
        // Take ends the fresh state. A document that is still fresh therefore got nothing from the
        // kept text, while an error from the designer's own file comes later and leaves the
        // recovered level in place.
        if (fresh) return false;
    }
    return true;
}

} // namespace game
