/*
 * Exercises files, folders and preferences on a real disk, in a temporary folder wherever
 * something is written. Preferences are set in memory, saved on request or when the object ends,
 * and read back by a new object on the same file. Many checks therefore turn on when one object is
 * gone and the next begins. The rest make saving fail, damage the file, open it twice or kill the
 * process that writes it.
 */
#include <gmock/gmock.h>
#include <signal.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

#include "engine/platform/LogCapture.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "engine/storage/TemporaryFolder.h"

namespace {

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

// Gives the permission bits alone, without the file type. If stat fails, info stays zeroed and the
// result is 0.
mode_t ModeOf(const Path& path) {
    struct stat info {};
    stat(path.c_str(), &info);
    return info.st_mode & 0777;
}

TEST(Files, WriteReadListAndRemove) {
    TemporaryFolder folder;
    EXPECT_EQ(ReadFile(folder / "none"), std::nullopt);
    // The length is given because the text starts with a zero byte, which would otherwise end it.
    // The missing folder "saves" is made on the way.
    ASSERT_TRUE(WriteFile(folder / "saves/b", std::string("\0\xFF", 2)));
    ASSERT_TRUE(WriteUtf16File(folder / "saves/a", "Уровень 🍒"));
    EXPECT_EQ(ReadFile(folder / "saves/b"), std::string("\0\xFF", 2));
    EXPECT_EQ(ReadTextFile(folder / "saves/a"), "Уровень 🍒");
    // b was written first, so the list is in order of name, not of time.
    EXPECT_THAT(ListFolder(folder / "saves"), ElementsAre(folder / "saves/a", folder / "saves/b"));
    EXPECT_TRUE(Remove(folder / "saves"));
    EXPECT_THAT(ListFolder(folder.path), IsEmpty());
}

TEST(Files, FailedWriteIsToldAndLeavesNothingBehind) {
    TemporaryFolder folder;
    LogCapture log;
    ASSERT_TRUE(WriteFile(folder / "taken/inside", "old")); // a folder can't be replaced by a file
    EXPECT_FALSE(WriteFile(folder / "taken", "new"));
    EXPECT_TRUE(log.Has((folder / "taken").string()));
    // Nothing but the old folder may remain, so whatever the failed write had begun is cleared
    // away.
    EXPECT_THAT(ListFolder(folder.path), ElementsAre(folder / "taken"));
    EXPECT_FALSE(WriteFile(folder / "taken/inside/deeper", "new"));
}

TEST(Folders, OptionsComeBeforeTheEnvironment) {
    setenv("XDG_DATA_HOME", "/data/home", 1);
    EXPECT_EQ(Folders::Find({}).persistent, "/data/home/mirefold");
    // XDG_DATA_HOME is still set here, which shows that the option wins over it.
    Arguments arguments({"-persistentFolder", "/p", "-contentFolder", "/c"});
    Folders folders = Folders::Find(arguments);
    EXPECT_EQ(folders.persistent, "/p");
    EXPECT_EQ(folders.shipped, "/c");
    EXPECT_EQ(folders.data, "/c");
    unsetenv("XDG_DATA_HOME");
}

TEST(Preferences, ComeBackWithTheirTypes) {
    TemporaryFolder folder;
    Path file = folder / "player/preferences.json";
    const std::string record(500'000, 'x');
    {
        // Nobody calls save in this block: the end of the object has to write the file.
        Preferences preferences(file);
        preferences.SetText("record", record);
        preferences.SetText("broken", "a\xFF\n\"");
        preferences.SetInt("level", -7);
        preferences.SetFloat("slider", 1);
        preferences.SetFloat("third", 1 / 3.f);
        preferences.SetInt("gone", 1);
        preferences.Delete("gone");
    }
    Preferences preferences(file);
    EXPECT_EQ(preferences.GetText("record"), record);
    // A byte that isn't valid UTF-8 comes back as U+FFFD, which is EF BF BD; the line break and
    // the quote survive.
    EXPECT_EQ(preferences.GetText("broken"), "a\xEF\xBF\xBD\n\"");
    EXPECT_EQ(preferences.GetInt("level"), -7);
    // 1 looks like a whole number in JSON, yet it must still be readable as a float.
    EXPECT_EQ(preferences.GetFloat("slider"), 1);
    EXPECT_EQ(preferences.GetFloat("third"), 1 / 3.f);
    // A value of another type counts as missing and gives the fallback.
    EXPECT_EQ(preferences.GetText("level", "other type"), "other type");
    EXPECT_FALSE(preferences.Has("gone"));
    EXPECT_EQ(ModeOf(file), 0600);
    EXPECT_EQ(ModeOf(file.parent_path()), 0700);
}

TEST(Preferences, SaveWritesOnlyChangesAndRetriesAfterAFailure) {
    TemporaryFolder folder;
    Path file = folder / "preferences.json";
    Preferences preferences(file);
    preferences.SetInt("a", 1);
    ASSERT_TRUE(preferences.SaveAndWait());
    Remove(file);
    // The same value is no change, so the save succeeds without writing, and the removed file
    // stays away.
    preferences.SetInt("a", 1);
    ASSERT_TRUE(preferences.SaveAndWait());
    EXPECT_FALSE(std::filesystem::exists(file));

    LogCapture log;
    // This turns the preferences' own path into a folder, which the file can't replace.
    WriteFile(file / "in the way", "");
    preferences.SetInt("a", 2);
    EXPECT_FALSE(preferences.SaveAndWait());
    EXPECT_EQ(preferences.HowSavingGoes(), Preferences::Saving::Fails);
    Remove(file);
    // Nothing was set since the failure, so the change to 2 must have been kept waiting.
    EXPECT_TRUE(preferences.SaveAndWait());
    EXPECT_EQ(preferences.HowSavingGoes(), Preferences::Saving::Works);
    EXPECT_EQ(Preferences(file).GetInt("a"), 2);
}

TEST(Preferences, UnreadableFilesAreKeptAside) {
    TemporaryFolder folder;
    Path file = folder / "preferences.json";
    // An empty file, one cut off in the middle, and valid JSON that isn't an object.
    for (const char* damaged : {"", "{\"record\": \"cut o", "[1]"}) {
        LogCapture log;
        WriteFile(file, damaged);
        Preferences preferences(file);
        EXPECT_FALSE(preferences.Has("record"));
        EXPECT_TRUE(log.Has(file.string() + ".unreadable-"));
        preferences.SetInt("fresh", 1);
        EXPECT_TRUE(preferences.SaveAndWait());
    }
    EXPECT_EQ(ReadFile(file.string() + ".unreadable-2"), "{\"record\": \"cut o");
    // Three files kept aside and the present one. The number at the end keeps a later damaged file
    // from replacing an earlier one.
    EXPECT_EQ(ListFolder(folder.path).size(), 4u);
    Preferences preferences(file);
    // This also removes the files kept aside, and later changes through the same object are no
    // longer written.
    preferences.EraseForGood();
    preferences.SetInt("fresh", 2);
    preferences.SaveAndWait();
    EXPECT_TRUE(ListFolder(folder.path).empty());
}

TEST(Preferences, ASecondGameLeavesThemToTheFirst) {
    using Saving = Preferences::Saving;
    TemporaryFolder folder;
    Path file = folder / "player/preferences.json";
    auto first = std::make_unique<Preferences>(file);
    first->SetInt("level", 5);
    ASSERT_TRUE(first->SaveAndWait());
    {
        Preferences second(file);
        EXPECT_EQ(second.HowSavingGoes(), Saving::LeftToAnother);
        EXPECT_EQ(second.GetInt("level"), 5);
        second.SetInt("level", 1);
        // The second object can read and change its own values, but they never reach the file:
        // next still finds 5, not 1.
        EXPECT_FALSE(second.SaveAndWait());
    }
    EXPECT_EQ(first->HowSavingGoes(), Saving::Works);
    // The file becomes free for the next object once the first is gone.
    first.reset();
    Preferences next(file);
    EXPECT_EQ(next.HowSavingGoes(), Saving::Works);
    EXPECT_EQ(next.GetInt("level"), 5);
}

TEST(Preferences, SurviveAKillAtAnyMoment) {
    TemporaryFolder folder;
    Path file = folder / "preferences.json";
    int saved = 0;
    for (int round = 0; round < 20; ++round) {
        pid_t game = fork();
        // The child saves without pause until it is killed and never leaves this block, so it
        // can't run on into the parent's checks.
        if (game == 0) {
            Preferences preferences(file);
            // Counting goes on from the last number the parent found, so a higher number means a
            // later save.
            for (int i = saved + 1;; ++i) {
                preferences.SetInt("first", i);
                preferences.SetText("record", std::string(200'000, 'a' + i % 26));
                preferences.SetInt("zlast", i);
                preferences.SaveAndWait();
            }
        }
        // From 5 ms in the first round to 18.3 ms in the last, so that the kill falls at different
        // points of a save.
        std::this_thread::sleep_for(std::chrono::microseconds(5000 + 700 * round));
        kill(game, SIGKILL);
        // The child must be gone before the parent opens the same file, or the file would still
        // belong to the other process.
        waitpid(game, nullptr, 0);
        Preferences preferences(file);
        EXPECT_GE(preferences.GetInt("first"), saved);
        // Both numbers are set in the same turn, so a difference would mean that parts of two
        // saves were mixed.
        EXPECT_EQ(preferences.GetInt("first"), preferences.GetInt("zlast"));
        saved = preferences.GetInt("first");
        // A kill before the very first save leaves no record, hence 0.
        EXPECT_EQ(preferences.GetText("record").size(), saved > 0 ? 200'000u : 0u);
        // Opening the preferences has to clear away the half-written .new file of a killed save.
        for (const Path& left : ListFolder(folder.path)) EXPECT_NE(left.extension(), ".new");
    }
    // Without one finished save the checks above would have compared nothing but empty
    // preferences.
    EXPECT_GT(saved, 0);
}

} // namespace
