/*
 * Lets the user choose a file or folder by walking through folders in a list. Ask sets up the
 * parts for the wish and calls Enter, which fills `entries`; MakeCell turns them into rows, and a
 * tapped row gives its path to Pick. Pick, Accept and Save lead to Close, which answers once and
 * destroys the dialog. An empty path stands for no choice.
 */
#include "engine/ui/dialogs/FileDialog.h"

#include "engine/input/Input.h"
#include "engine/scenes/Templates.h"
#include "engine/storage/Files.h"
#include "engine/text/Translator.h"
#include "engine/ui/dialogs/Alert.h"

namespace engine {

static const Register<FileDialog, FileRow> known;

namespace fs = std::filesystem;

FileDialogs::FileDialogs(World& world) {
    ask = [&world](const FileQuestion& question, Answer answer) {
        Object* made = world.Get<Templates>().Make("engine/FileDialog");
        // Without the template the question is still answered, with an empty path, so nobody is
        // left waiting.
        if (made)
            made->Get<FileDialog>()->Ask(question, std::move(answer));
        else
            answer({});
    };
}

void FileDialog::Ask(const FileQuestion& asked, FileDialogs::Answer wanted) {
    question = asked;
    answer = std::move(wanted);
    title->text = question.title;
    name->Owner().SetActive(question.wish == FileWish::Save);
    accept->SetActive(question.wish != FileWish::Open); // a tap on the file is enough
    name->SetText(question.name);
    // Must come before Enter, which ends by reloading the list.
    list->SetSource(*this);
    std::error_code error;
    fs::path start = question.folder.empty() ? GetWorld().Get<FileDialogs>().lastFolder : question.folder;
    // A folder that no longer exists gives way to the working directory. The error codes keep the
    // file system calls from throwing.
    Enter(fs::is_directory(start, error) ? start : fs::current_path(error));
}

// --- the list

void FileDialog::Enter(const fs::path& to) {
    std::error_code error;
    folder = fs::weakly_canonical(to, error);
    place->text = folder.string();
    std::vector<fs::path> files;
    // The first entry is the way up, which MakeCell shows as "..". At the root the parent is the
    // root itself.
    entries = {folder.parent_path()};
    for (const fs::path& entry : ListFolder(folder)) {
        if (entry.filename().string().starts_with('.')) continue;
        if (fs::is_directory(entry, error))
            entries.push_back(entry);
        else if (question.wish != FileWish::ChooseFolder &&
                 (question.extension.empty() || entry.extension() == "." + question.extension))
            files.push_back(entry);
    }
    // Folders stand before files, each in the order that ListFolder gives.
    entries.insert(entries.end(), files.begin(), files.end());
    list->Reload();
}

ListCell& FileDialog::MakeCell(ListView&, int index) {
    auto& made = list->TakeCell<FileRow>(*row);
    std::error_code error;
    bool isFolder = fs::is_directory(entries[index], error);
    made.Show(entries[index], index == 0 ? ".." : entries[index].filename().string() + (isFolder ? "/" : ""));
    return made;
}

void FileRow::Awake() {
    // Pick gets a copy of its own, so reloading the list or closing the dialog can't change the
    // path while it is in use.
    Get<Button>()->clicked.Connect(*this, [this] { Owner().GetInParents<FileDialog>()->Pick(fs::path(path)); });
}

void FileRow::Show(const fs::path& entry, const std::string& text) {
    path = entry;
    Owner().GetBelow<Text>(true)->text = text;
}

// --- the answer

void FileDialog::Pick(const fs::path& entry) {
    std::error_code error;
    // A folder is opened whatever the wish is; ChooseFolder takes the one shown only on Accept.
    if (fs::is_directory(entry, error)) return Enter(entry);
    if (question.wish == FileWish::Open) return Close(entry);
    name->SetText(entry.filename().string());
}

// Enter also while the name is typed.
void FileDialog::Update() {
    auto& input = GetWorld().Get<Input>();
    bool enter = input.IsReadBy(*name) ? input.KeyPressed(Key::Enter) : input.HotKeyPressed(Key::Enter);
    // With FileWish::Open the accept button is off, so Enter does nothing there.
    if (enter && accept->IsActive()) return Accept();
    if (input.HotKeyPressed(Key::Escape)) Cancel();
}

// A name in the folder that is shown: no way into another one, and nothing that no list would show.
static std::string FileName(std::string_view typed) {
    // Without a slash, npos + 1 is 0 and nothing is cut. "a/ .notes " becomes " .notes ", then
    // "notes ", then "notes"; a name of only dots and blanks becomes empty.
    typed.remove_prefix(typed.find_last_of('/') + 1);
    typed.remove_prefix(std::min(typed.find_first_not_of(" ."), typed.size()));
    return std::string(typed.substr(0, typed.find_last_not_of(' ') + 1));
}

void FileDialog::Accept() {
    if (question.wish == FileWish::ChooseFolder) return Close(folder);
    std::string wanted = FileName(name->Text());
    if (wanted != name->Text()) return name->SetText(wanted); // to be seen before it is taken
    if (!wanted.empty()) Save();
}

void FileDialog::Save() {
    fs::path file = folder / name->Text();
    // Appended, not replaced: with the extension "txt", "level" becomes "level.txt" and
    // "level.old" becomes "level.old.txt".
    if (!question.extension.empty() && file.extension() != "." + question.extension) file += "." + question.extension;
    std::error_code error;
    if (!fs::exists(file, error)) return Close(file);
    auto& word = GetWorld().Get<Translator>().word;
    AlertText warning{.title = word("FileReplaceQuestion", "Replace the file?"),
                      .message = file.filename().string(),
                      .buttons = {word("FileKeep", "Keep"), word("FileReplace", "Replace")},
                      .cancelable = true};
    // The dialog may be gone before the answer comes, hence the Ref. Only 1, Replace, closes it;
    // Keep and Canceled lead back to it.
    Alert::Show(GetWorld(), warning, [self = Ref(*this), file](int button) {
        if (self && button == 1) self->Close(file);
    });
}

void FileDialog::Close(const fs::path& chosen) {
    if (!answer) return;
    // Remembered only after a choice, as the start for a later question that names no folder.
    if (!chosen.empty()) GetWorld().Get<FileDialogs>().lastFolder = folder;
    // Emptying `answer` makes a further Close return at once, also one from within the call.
    auto call = std::exchange(answer, nullptr);
    Owner().Destroy();
    call(chosen);
}

} // namespace engine
