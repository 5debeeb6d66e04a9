/*
 * Opens dialogs in a world without a window and answers them by clicking on button texts, as a
 * player would. Each dialog reports through a callback that adds to a list, and the tests compare
 * that list with the clicks made so far. The questions about files build on each other: later ones
 * rely on the folder and the files of the earlier ones.
 */
#include "engine/storage/TemporaryFolder.h"
#include "engine/ui/Interface.h"
#include "engine/ui/dialogs/Alert.h"
#include "engine/ui/dialogs/FileDialog.h"

namespace {

using namespace engine;
using testing::ElementsAre;

struct DialogTest : Interface {
    // The first button that shows this text.
    void ClickOn(std::string_view text) {
        // The dialog gets 20 frames to appear before its buttons are searched.
        Step(20);
        for (Button* button : world.FindAll<Button>()) {
            auto* label = button->Owner().GetBelow<Text>();
            if (!label || label->text != text) continue;
            input.ClickAt(On(button->Owner()));
            return Play();
        }
        ADD_FAILURE() << "there is no button " << text;
    }
};

TEST_F(DialogTest, AlertsWaitForTheirAnswer) {
    Read("<Object name='Behind' size='1000 700'><Image/><Button hotKey='b'/></Object>");
    int behind = 0;
    Get<Button>("Behind").clicked.Connect(world.ActiveScene(), [&] { ++behind; });
    std::vector<int> answers;
    auto answer = [&](int button) { answers.push_back(button); };

    Alert::Show(world, {"Terms", "Do you agree?", {"Read", "Later", "Yes"}}, answer);
    Step(20);
    // Neither this click nor Escape may answer, and the key b must not reach the button behind the
    // alert.
    input.ClickAt({10, 10});
    input.PressKey(Key::Escape);
    input.PressKey('b');
    Play();
    EXPECT_THAT(answers, ElementsAre());
    ClickOn("Later");
    EXPECT_THAT(answers, ElementsAre(1));

    Alert::Show(world, {"", "Really?", {"No", "Yes"}, true}, answer);
    Step(20);
    input.ClickAt({10, 10});
    Play();
    // With the fourth field set to true, the same click beside the alert does answer, with
    // Canceled instead of an index.
    EXPECT_THAT(answers, ElementsAre(1, Alert::Canceled));
    EXPECT_EQ(behind, 0);
}

TEST_F(DialogTest, FilesAreFoundSavedAndReplacedOnlyWhenAsked) {
    TemporaryFolder folder;
    WriteFile(folder / "levels" / "Level_1.xml", "1");
    WriteFile(folder / "levels" / "notes.txt", "");
    std::vector<std::string> answers;
    auto ask = [&](const FileQuestion& question) {
        world.Get<FileDialogs>().ask(question, [&](const Path& path) { answers.push_back(path.filename().string()); });
    };
    ask({FileWish::Open, "Open File", "xml", "", folder / "levels"});
    // Up to the parent and down again, so Level_1.xml is found in the folder where the question
    // began.
    ClickOn("..");
    ClickOn("levels/");
    ClickOn("Level_1.xml");
    ask({FileWish::Save, "Save level", "xml", "Level_"});
    ClickOn("OK");
    // This name is taken, so OK leads to a second question. Keep returns to the dialog without an
    // answer, and Replace gives the path.
    ask({FileWish::Save, "Save level", "xml", "Level_1"});
    ClickOn("OK");
    ClickOn("Keep");
    ClickOn("OK");
    ClickOn("Replace");
    ask({FileWish::Save, "Save level", "xml", "../ .up "});
    ClickOn("OK"); // shows the name that it becomes
    ClickOn("OK");
    ask({FileWish::ChooseFolder, "Select XML files folder"});
    ClickOn("OK");
    ask({FileWish::Open, "Open File"});
    ClickOn("Cancel");
    // A canceled question still answers, with an empty path.
    EXPECT_THAT(answers, ElementsAre("Level_1.xml", "Level_.xml", "Level_1.xml", "up.xml", "levels", ""));
}

} // namespace
