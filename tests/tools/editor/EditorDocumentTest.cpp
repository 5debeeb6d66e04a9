/*
 * Exercises the level editor's document: knowing whether work is unsaved, saving and opening
 * files, recovering work after a crash, stepping through a folder and arranging the parts of a
 * level. Edits go through the placer or straight into the level, and EndAction then closes them
 * into one step of the history. The desk is a shared instance, so the fixture starts a new
 * document before each test.
 */
#include <gtest/gtest.h>

#include "engine/Platform.h"
#include "engine/fields/DataError.h"
#include "tools/editor/model/EditorDocument.h"
#include "tools/editor/model/LevelLists.h"
#include "tools/editor/model/LevelParts.h"

namespace {

using namespace game;
using enum GameItem;

class EditorDesk : public testing::Test {
protected:
    EditorDesk() { desk.New(); }

    engine::Path File(const char* name) { return world.Get<engine::Platform>().folders.persistent / name; }
    // Without EndAction the stone would not yet be a step that can be undone.
    void PlaceStone(int x) {
        desk.placer.Place(EditorLevel::At(x, 5), Stone);
        desk.history.EndAction();
    }

    engine::World world{engine::Headless};
    EditorDocument& desk = EditorDocument::Instance();
};

TEST_F(EditorDesk, KnowsWhatIsNotSaved) {
    EXPECT_FALSE(desk.IsChanged());
    PlaceStone(10);
    EXPECT_TRUE(desk.IsChanged());
    while (desk.history.UndoCount()) desk.history.Undo();
    // Undoing every step leads back to the state that counts as saved, so the document is
    // unchanged again without a save.
    EXPECT_FALSE(desk.IsChanged());
    // Written past the placer; EndAction still has to notice that the level differs.
    desk.level.goals.movesCount = 7;
    desk.history.EndAction();
    EXPECT_TRUE(desk.IsChanged());
    ASSERT_TRUE(desk.Save(File("a.xml")));
    EXPECT_FALSE(desk.IsChanged());
}

TEST_F(EditorDesk, AFailureCostsNoWork) {
    PlaceStone(10);
    ASSERT_TRUE(desk.Save(File("a.xml")));
    PlaceStone(11);
    const EditorLevel level = desk.level;

    // /dev/null is no folder, so nothing can be created below it. The failed save must leave the
    // file name and the unsaved mark alone.
    EXPECT_FALSE(desk.Save("/dev/null/nowhere.xml"));
    EXPECT_EQ(desk.File(), File("a.xml"));
    EXPECT_TRUE(desk.IsChanged());

    // Mauve is no colour the reader knows, so this file fails in the middle of reading, while the
    // next one cannot be read at all. Neither may touch the open level.
    engine::WriteFile(File("broken.xml"), R"(<Field><Line><Cell bulb="1:Mauve"/></Line></Field>)");
    EXPECT_THROW(desk.Open(File("broken.xml")), engine::DataError);
    EXPECT_THROW(desk.Open(File("missing.xml")), engine::DataError);
    EXPECT_TRUE(desk.level == level);
    EXPECT_EQ(desk.File(), File("a.xml"));
}

TEST_F(EditorDesk, UnsavedWorkOutlivesTheProgram) {
    {
        // A second document over the same world that goes out of scope without a save, as in a
        // crash.
        EditorDocument crashed(world);
        crashed.New();
        ASSERT_TRUE(crashed.Save(File("a.xml")));
        crashed.placer.Place(EditorLevel::At(10, 5), Stone);
        // A generator in the list with no piece on the field: recovery has to keep the lists as
        // well as the cells.
        AddEntry(crashed.level, CustomGenerator);
        crashed.history.EndAction();
        crashed.KeepUnsaved();
    }
    ASSERT_TRUE(desk.TakeUnsaved());
    EXPECT_TRUE(desk.level.cells[EditorLevel::At(10, 5)].Holds(Stone));
    EXPECT_EQ(desk.level.generators.size(), 1u) << "though it stands nowhere yet";
    // The recovered work remembers its file but counts as changed, because the file still holds
    // the older state.
    EXPECT_EQ(desk.File(), File("a.xml"));
    EXPECT_TRUE(desk.IsChanged());
    ASSERT_TRUE(desk.Save(File("a.xml")));
    // A successful save makes the kept copy obsolete, so there is nothing to take a second time.
    EXPECT_FALSE(desk.TakeUnsaved());
}

TEST_F(EditorDesk, FindsTheNextLevelOfAFolder) {
    for (const char* name : {"Lvl_0002.xml", "Lvl_0003.xml", "Lvl_0010.xml", "last.xml", "notes.txt"})
        engine::WriteFile(File(name), "");
    EXPECT_EQ(NeighbourLevel(File("Lvl_0002.xml"), 1), File("Lvl_0003.xml"));
    // A gap ends the walk: 0004 does not exist, so the same file comes back although 0010 does. A
    // name without a number goes by its place in the list instead.
    EXPECT_EQ(NeighbourLevel(File("Lvl_0003.xml"), 1), File("Lvl_0003.xml"));
    EXPECT_EQ(NeighbourLevel(File("last.xml"), -1), File("Lvl_0010.xml"));
    // Backslashes part folders here even where the system itself uses slashes.
    EXPECT_EQ(LevelIdOf(R"(C:\levels\Lvl_0012.xml)"), "Lvl_0012");
}

TEST_F(EditorDesk, PartsMoveWithAllThatBelongsToThem) {
    PlaceStone(10);
    desk.placer.PlaceWall(EditorLevel::At(10, 5), EditorLevel::At(11, 5), 0);
    const EditorLevel first = desk.level;
    // With true the new part goes in front, so the stone and its wall both move on by
    // PartDistance; swapping part 0 with the next brings them back.
    AddPart(desk.level, true);
    EXPECT_EQ(desk.level.PartCount(), 2);
    EXPECT_TRUE(desk.level.cells[EditorLevel::At(10, 5 + EditorLevel::PartDistance)].Holds(Stone));
    EXPECT_EQ(desk.level.walls.front().cell1, EditorLevel::At(10, 5 + EditorLevel::PartDistance));
    SwapPart(desk.level, 0);
    EXPECT_TRUE(desk.level.cells[EditorLevel::At(10, 5)] == first.cells[EditorLevel::At(10, 5)]);
    AddPart(desk.level, false);
    AddPart(desk.level, false);
    EXPECT_EQ(desk.level.PartCount(), EditorLevel::MaxParts);
    // Clears the whole area of the first part. The number of parts must not drop, or the later
    // ones would have to move up.
    for (int cell = 0; cell < EditorLevel::Width * EditorLevel::PartDistance; ++cell) desk.remover.Delete(cell, Eraser);
    EXPECT_EQ(desk.level.PartCount(), EditorLevel::MaxParts) << "the others stay where they are";
}

} // namespace
