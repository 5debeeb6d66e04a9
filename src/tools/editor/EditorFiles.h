#pragma once

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/dialogs/FileDialog.h"
#include "foundation/dialogs/ConfirmDialogue.h"
#include "tools/editor/LevelEditor.h"

namespace game {

// The buttons that bring a level to the desk, away from it and into the game. Whoever leaves a level that isn't saved
// is asked first, and stays with it where it can't be saved. While a question is open, or pictures are taken, the
// editor's buttons and keys rest.
class EditorFiles : public engine::Component {
public:
    void New();
    void Open();
    void Next() { GoTo(1); }
    void Previous() { GoTo(-1); }
    void Save() { Save({}); }
    void SaveAs();
    void Play();
    void Update();

    template <class V> static void Fields(V& v) {
        v("editor", &EditorFiles::editor);
        v("notice", &EditorFiles::notice);
        v("pictures", &EditorFiles::pictures);
    }
    template <class V> static void Operations(V& v) {
        v("New", &EditorFiles::New);
        v("Open", &EditorFiles::Open);
        v("Next", &EditorFiles::Next);
        v("Previous", &EditorFiles::Previous);
        v("Save", static_cast<void (EditorFiles::*)()>(&EditorFiles::Save));
        v("SaveAs", &EditorFiles::SaveAs);
        v("Play", &EditorFiles::Play);
    }

private:
    using Then = std::function<void()>;

    void GoTo(int step);
    void OpenFile(const engine::Path& path);
    // `then` only happens once the level is safe, or the designer gives it up.
    void Leave(Then then);
    void Save(Then then);
    void SaveTo(const engine::Path& path, const Then& then);
    void AskFile(engine::FileWish wish, const std::string& title, std::function<void(const engine::Path&)> then);
    void ShowTrouble(const std::string& trouble);

    engine::Ref<engine::CanvasGroup> editor; // all of the editor's interface
    engine::Ref<engine::Object> notice;      // "Saved"
    engine::Ref<engine::Object> pictures;    // in sight while levels are photographed
    engine::Ref<ConfirmDialogue> question;
};

} // namespace game
