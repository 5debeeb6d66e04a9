#pragma once

#include "foundation/base/Singleton.h"
#include "tools/editor/model/EditorDocument.h"

namespace game {

// The heart of the editor's scene: what is chosen, which part is worked on, and the way for everything else to change
// the level:
//
//     LevelEditor::Instance()->Edit([&](EditorDocument& desk) { desk.placer.Place(cell, kind); });
//
// Panels and the board listen to `changed` and show what there is then.
class LevelEditor : public SceneController<LevelEditor> {
public:
    engine::Signal<> changed;  // the level, its file, the part or the choice
    engine::Signal<> replaced; // the whole level

    EditorDocument& Desk() const { return EditorDocument::Instance(); }
    const EditorLevel& Level() const { return Desk().level; }

    const Piece& Chosen() const { return Desk().chosen; }
    void Choose(const Piece& piece);

    // A click, or one step of a drag: one action for the history.
    template <class Change> void Edit(Change change) {
        change(Desk());
        Desk().history.EndAction();
        Changed();
    }
    void Undo();
    void Redo();

    int Part() const { return Desk().placer.part; }
    void GoToPart(int part);
    void AddPartAbove() { AddPart(true); }
    void AddPartBelow() { AddPart(false); }
    void SwapParts();

    // Another level lies on the desk, or this one as it was at another time.
    void LevelReplaced();

    void Start();
    void Update();

    template <class V> static void Operations(V& v) {
        v("Undo", &LevelEditor::Undo);
        v("Redo", &LevelEditor::Redo);
        v("GoToPart", &LevelEditor::GoToPart);
        v("AddPartAbove", &LevelEditor::AddPartAbove);
        v("AddPartBelow", &LevelEditor::AddPartBelow);
        v("SwapParts", &LevelEditor::SwapParts);
    }

private:
    void Changed();
    void AddPart(bool above);
    void TakeLevelOfTheGame();

    bool told = true; // the listeners know of the last change
};

} // namespace game
