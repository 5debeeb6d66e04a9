#pragma once

#include <filesystem>

#include "engine/text/Text.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/ListView.h"
#include "engine/ui/widgets/TextField.h"

namespace engine {

ENUM(FileWish, Open, Save, ChooseFolder)

struct FileQuestion {
    FileWish wish = FileWish::Open;
    std::string title;
    std::string extension;        // without the dot; empty for any file
    std::string name;             // proposed for a new file
    std::filesystem::path folder; // where to begin; empty: where the last answer was found
};

// Asks the player for a file or folder. The answer is empty when there is none. A test answers by itself:
//
//     world.Get<FileDialogs>().ask = [](const FileQuestion&, auto answer) { answer("levels/Level_7.xml"); };
class FileDialogs : public Service {
public:
    using Answer = std::function<void(const std::filesystem::path& chosen)>;

    explicit FileDialogs(World& world);

    std::function<void(const FileQuestion&, Answer)> ask;
    std::filesystem::path lastFolder;
};

// One entry: a folder to go into, or a file.
class FileRow : public ListCell {
public:
    void Show(const std::filesystem::path& entry, const std::string& text);
    void Awake();

private:
    std::filesystem::path path;
};

// The dialog itself, drawn by the engine.
class FileDialog : public Component, public ListSource {
public:
    void Ask(const FileQuestion& question, FileDialogs::Answer answer);

    void Pick(const std::filesystem::path& entry);
    void Accept();
    void Cancel() { Close({}); }
    void Update();

    int CellCount(ListView&) override { return static_cast<int>(entries.size()); }
    float CellSize(ListView&, int) override { return 44; }
    ListCell& MakeCell(ListView& list, int index) override;

    template <class V> static void Fields(V& v) {
        v("title", &FileDialog::title);
        v("place", &FileDialog::place);
        v("list", &FileDialog::list);
        v("row", &FileDialog::row);
        v("name", &FileDialog::name);
        v("accept", &FileDialog::accept);
    }
    template <class V> static void Operations(V& v) {
        v("Accept", &FileDialog::Accept);
        v("Cancel", &FileDialog::Cancel);
    }

private:
    void Enter(const std::filesystem::path& to);
    void Save();
    void Close(const std::filesystem::path& chosen);

    Ref<Text> title;
    Ref<Text> place;
    Ref<ListView> list;
    Ref<Object> row;
    Ref<TextField> name;
    Ref<Object> accept;

    FileQuestion question;
    FileDialogs::Answer answer;
    std::filesystem::path folder;
    std::vector<std::filesystem::path> entries; // the first is the folder above
};

} // namespace engine
