/*
 * Tests the rules of the level editor on a small field: what a click adds, what it pushes out,
 * what a right click removes, and how pieces, lists and colours depend on each other. The placer
 * and the remover change one shared level and report to one history, so each test can also undo
 * what it did. The fixture's helpers end an action after every click, as the editor's user would
 * cause it. The last tests convert levels to the saved form and back and compare the resulting
 * text.
 */
#include <gtest/gtest.h>

#include "board/level/LevelFile.h"
#include "engine/Random.h"
#include "engine/storage/Files.h"
#include "tools/editor/model/LevelConversion.h"
#include "tools/editor/model/LevelLists.h"
#include "tools/editor/model/Placer.h"

namespace {

using namespace game;
using enum GameItem;

// A field of 5 x 5 cells with all colours; cells are named by their place in it.
class EditorModel : public testing::Test {
protected:
    static constexpr int Side = 5;

    // Colours and list entries are set up before a test places pieces that refer to them. Forget
    // comes last, so that the undo counts in the tests start from zero.
    EditorModel() {
        for (ItemColor color : engine::EnumValues<ItemColor>())
            if (color != ItemColor::None) SetColorWeight(level, color, WeightOfNewColor);
        for (int cell : EditorLevel::Rectangle(At(0, 0), At(Side - 1, Side - 1))) placer.Place(cell, EmptyCell);
        for (GameItem list : {CustomGenerator, ColorChipPattern, Bulbs}) AddEntry(level, list);
        history.Forget();
    }

    // The field begins at cell (8, 3) of the level, so places such as (-1, 0) or (5, 0) are still
    // proper coordinates but have no cell.
    static int At(int x, int y) { return EditorLevel::At(8 + x, 3 + y); }
    // Each click is an action of its own; with several clicks the history gets several steps.
    void Place(GameItem kind, int x, int y, int clicks = 1, ItemColor color = ItemColor::None) {
        for (; clicks > 0; --clicks) placer.Place(At(x, y), kind, color), history.EndAction();
    }
    void Delete(GameItem kind, int x, int y, int clicks = 1) {
        for (; clicks > 0; --clicks) remover.Delete(At(x, y), kind), history.EndAction();
    }
    // A missing piece reads as 0, so one check covers both fewer lives and a removal.
    int Lives(GameItem kind, int x, int y) const {
        const EditorItem* item = level.Find(At(x, y), kind);
        return item ? item->lives : 0;
    }
    int Count(GameItem kind) const {
        return static_cast<int>(std::ranges::count_if(level.cells, [&](const auto& cell) { return cell.Holds(kind); }));
    }

    EditorLevel level;
    // The order of these members matters: the history refers to the level, and the placer and the
    // remover refer to both.
    EditHistory history{level};
    Placer placer{level, &history};
    Remover remover{level, &history};
};

TEST_F(EditorModel, ClicksRaiseAndLowerLives) {
    // A repeated last number shows the limit. Ground gains a life per click up to 3 and loses them
    // one by one, while Ice goes at the first right click whatever it has. A Dish starts at its
    // full 5 and is lowered to 2; the next click takes it away.
    struct {
        GameItem kind;
        std::vector<int> clicks;  // the lives after each
        std::vector<int> removal; // and after each right click
    } cases[] = {
        {Ground, {1, 2, 3, 3}, {2, 1, 0}},
        {Bush, {1, 2, 2}, {1, 0}},
        {Coconut, {1, 2, 2}, {1, 0}},
        {BlockerStatic, {1, 2, 3, 3}, {0}},
        {Ice, {1, 2, 2}, {0}},
        {Stone, {3, 3}, {0}},
        {Dish, {5, 5}, {4, 3, 2, 0}},
        {IdolBig, {3, 4, 5, 5}, {4, 3, 0}},
        {Cloud, {1, 2, 2}, {0}},
        {Airplane, {1, 1}, {0}},
        {Flower, {2, 2}, {1, 0}},
        {Plate, {1, 2, 2}, {0}},
    };
    for (const auto& [kind, clicks, removal] : cases) {
        SCOPED_TRACE(engine::EnumName(kind));
        for (int lives : clicks) {
            Place(kind, 1, 1);
            EXPECT_EQ(Lives(kind, 1, 1), lives);
        }
        for (int lives : removal) {
            Delete(kind, 1, 1);
            EXPECT_EQ(Lives(kind, 1, 1), lives);
        }
        // Counts the whole field, so a large piece that left one of its cells behind would be
        // found.
        EXPECT_EQ(Count(kind), 0);
    }
}

TEST_F(EditorModel, APieceTakesThePlaceOfWhatCantStay) {
    // Each row places the second kind on the first and says whether the first survives. The order
    // can matter, so chip and ice are tried both ways.
    struct {
        GameItem there, added;
        bool stays;
    } cases[] = {
        {Flower, Stone, false}, {ColorChip, Bomb, false}, {ColorChip, Ice, true},   {Ice, ColorChip, true},
        {Ice, Stone, false},    {Cloud, ColorChip, true}, {Cloud, Dish, false},     {Plate, Carpet, false},
        {Plate, Stone, true},   {Genarator, Stone, true}, {Genarator, Dish, true},  {Jelly, ColorChip, true},
        {Jelly, Flask, false},  {Carpet, Polaroid, true}, {Plate, Polaroid, false}, {ColorChip, Jelly, true},
    };
    for (const auto& [there, added, stays] : cases) {
        // Clears what the previous row left in the cell.
        Place(EmptyCell, 1, 1);
        Place(there, 1, 1);
        Place(added, 1, 1);
        EXPECT_EQ(Lives(there, 1, 1) > 0, stays) << engine::EnumName(there) << " under " << engine::EnumName(added);
        // The newcomer has to stand in every row, whether or not it pushed the other out.
        EXPECT_GT(Lives(added, 1, 1), 0) << engine::EnumName(added);
    }
}

TEST_F(EditorModel, LargePiecesNeedAllTheirCells) {
    // Column 4 is the last one, so part of the dish would lie outside and nothing is placed.
    Place(Dish, 4, 1);
    EXPECT_EQ(Count(Dish), 0);
    Place(Dish, 1, 1);
    // The dish was placed at (1, 1) but also covers (2, 2); hitting any one of its cells must
    // clear the others.
    Place(Bomb, 2, 2);
    EXPECT_EQ(Count(Dish), 0) << "it goes whole";
    Place(Bulbs, 0, 0);
    Delete(EmptyCell, 1, 1);
    EXPECT_EQ(Count(Bulbs), 0);
    EXPECT_FALSE(level.Exists(At(1, 1)));
}

TEST_F(EditorModel, BlindsAndColumnsJoinAndAreCut) {
    Place(Shutter, 0, 0);
    Place(Shutter, 0, 2);
    Place(Shutter, 0, 1);
    // Lives are the length here. The blind in the middle joins its neighbours to one of 3, and
    // removing it leaves two of 1.
    EXPECT_EQ(Lives(Shutter, 0, 2), 3);
    Delete(Shutter, 0, 1);
    EXPECT_EQ(Lives(Shutter, 0, 0), 1);
    EXPECT_EQ(Lives(Shutter, 0, 2), 1);

    // A column needs a second cell below it, and row 4 is the last.
    Place(Column, 1, 4);
    EXPECT_EQ(Count(Column), 0) << "there is no second cell";
    Place(Column, 1, 3);
    Place(Column, 1, 1);
    // Lives are one less than the cells: from row 1 to row 4 there are 4 cells, so 3 lives.
    EXPECT_EQ(Lives(Column, 1, 4), 3) << "across the free cell";
    Place(Column, 1, 0);
    // The bomb cuts a column of five cells. Row 0 is left alone, too short to be a column, and
    // rows 2 to 4 keep 3 cells with 2 lives.
    Place(Bomb, 1, 1);
    EXPECT_EQ(Lives(Column, 1, 0), 0);
    EXPECT_EQ(Lives(Column, 1, 3), 2);
}

TEST_F(EditorModel, SnailsGrowAtTheirEnds) {
    // The last click is before the first cell, so the snail has to grow at its front; the cells
    // are still listed from end to end.
    for (int x : {1, 2, 3, 0}) Place(Snail, x, 2);
    EXPECT_EQ(level.Find(At(1, 2), Snail)->cells, (std::vector{At(0, 2), At(1, 2), At(2, 2), At(3, 2)}));
    Place(ColorChip, 1, 2);
    EXPECT_EQ(Count(Snail), 4);
    // A chip in the middle left the snail whole, but on the end cell it costs the snail that cell.
    Place(ColorChip, 3, 2);
    EXPECT_EQ(Count(Snail), 3);
    Place(Stone, 0, 2);
    EXPECT_EQ(Count(Snail), 2);
    Place(Snail, 4, 4);
    EXPECT_EQ(Count(Snail), 3) << "too far away: another one";
    Place(Snail, 4, 3);
    // A single undo takes back the added cell and the change to the snail's list of cells
    // together.
    history.Undo();
    EXPECT_EQ(Count(Snail), 3) << "it grows in one step";
    Place(Snail, 4, 3);
    Delete(Snail, 4, 3);
    Place(Snail, 3, 4);
    EXPECT_EQ(level.Find(At(4, 4), Snail)->cells, (std::vector{At(4, 4), At(3, 4)})) << "a mistake doesn't end it";
}

TEST_F(EditorModel, PortalsComeAndGoInPairs) {
    EXPECT_FALSE(placer.PlacePortals(At(0, 0), At(0, 0)));
    for (GameItem killer : {PortalIn, PortalOut, EmptyCell, Eraser}) {
        // The pair is placed anew in each round, and hitting one end must remove both. PortalIn is
        // deleted at (3, 0), the other kinds at (0, 4).
        ASSERT_TRUE(placer.PlacePortals(At(0, 4), At(3, 0)));
        Delete(killer, killer == PortalIn ? 3 : 0, killer == PortalIn ? 0 : 4);
        EXPECT_EQ(Count(PortalIn) + Count(PortalOut), 0) << engine::EnumName(killer);
        // Deleting EmptyCell takes the cell itself away, so it is given back for the next round.
        Place(EmptyCell, 0, 4);
    }
    ASSERT_TRUE(placer.PlacePortals(At(0, 4), At(3, 0)));
    Place(Genarator, 3, 0);
    EXPECT_EQ(Count(PortalIn), 0);
}

TEST_F(EditorModel, WallsStandOnlyBesideCellsOfTheirPart) {
    // Of the four calls one wall remains: the second names the same wall from its other side, the
    // third reaches past the edge, and the fourth names a part these cells are not in.
    placer.PlaceWall(At(0, 0), At(1, 0), 0);
    placer.PlaceWall(At(1, 0), At(0, 0), 0);
    placer.PlaceWall(At(4, 0), At(5, 0), 0);
    placer.PlaceWall(At(0, 1), At(1, 1), 1);
    EXPECT_EQ(level.walls.size(), 1u);
    Delete(EmptyCell, 0, 0);
    // Placing wants both cells, but a wall that stands is kept until the second one is gone.
    EXPECT_EQ(level.walls.size(), 1u) << "the other side still stands";
    Delete(EmptyCell, 1, 0);
    EXPECT_TRUE(level.walls.empty());
}

TEST_F(EditorModel, PiecesFollowTheirLists) {
    AddEntry(level, CustomGenerator);
    AddEntry(level, CustomGenerator);
    // Clicks walk through the list: one click gives entry 0, two give entry 1 and three give entry
    // 2.
    Place(CustomGenerator, 0, 0);
    Place(CustomGenerator, 1, 0, 2);
    Place(CustomGenerator, 2, 0, 3);
    // The pieces of the removed entry go with it, and the later ones are renumbered: 1 becomes 0
    // and 2 becomes 1.
    RemoveEntry(level, CustomGenerator, 0);
    EXPECT_EQ(Lives(CustomGenerator, 0, 0), 0);
    EXPECT_EQ(level.Find(At(1, 0), CustomGenerator)->number, 0);
    EXPECT_EQ(level.Find(At(2, 0), CustomGenerator)->number, 1);
}

TEST_F(EditorModel, AColourLeavesWithAllThatWantsIt) {
    Place(ColorChip, 0, 0, 1, ItemColor::Red);
    Place(ColorChip, 1, 0, 1, ItemColor::Blue);
    AddEntry(level, Plaid);
    level.plaids[0].goalColor = ItemColor::Red;
    level.bulbs[0].colors = {ItemColor::Red, ItemColor::Blue, ItemColor::Red, ItemColor::None};
    // A weight of 0 takes the colour out of the level. Red chips and the plaid that wants red
    // disappear, while the pattern and the bulbs stay and just lose the colour.
    SetColorWeight(level, ItemColor::Red, 0);
    EXPECT_EQ(Count(ColorChip), 1);
    EXPECT_EQ(level.patterns[0].colors.size(), 5u);
    EXPECT_FALSE(level.bulbs[0].colors[0] == ItemColor::Red);
    EXPECT_TRUE(level.plaids.empty());
    Place(ColorChip, 0, 0, 1, ItemColor::Red);
    // Still one chip: a colour that is not in the level can't be placed.
    EXPECT_EQ(Count(ColorChip), 1);
}

// --- history

TEST_F(EditorModel, AReplacedChipIsTwoSteps) {
    Place(ColorChip, 0, 0, 1, ItemColor::Red);
    Place(ColorChip, 0, 0, 1, ItemColor::Blue);
    // One step for the first chip and two for the second: taking away the old chip and putting
    // down the new one. The first undo therefore shows an empty cell.
    EXPECT_EQ(history.UndoCount(), 3u);
    history.Undo();
    EXPECT_FALSE(level.Find(At(0, 0), ColorChip));
    history.Undo();
    EXPECT_EQ(level.Find(At(0, 0), ColorChip)->color, ItemColor::Red);
    history.Redo();
    history.Redo();
    EXPECT_EQ(level.Find(At(0, 0), ColorChip)->color, ItemColor::Blue);
    history.Undo();
    Place(Ice, 3, 3);
    // A new action after an undo drops the steps that could have been redone.
    EXPECT_EQ(history.RedoCount(), 0u);
}

TEST_F(EditorModel, APlaidThatWasDrawnOverComesBack) {
    AddEntry(level, Plaid);
    AddEntry(level, Plaid);
    placer.PlacePlaid(level.NextFreePlaid(EditorLevel::None), At(0, 0), At(2, 2));
    history.EndAction();
    const auto first = level.plaids;
    // The two areas share cells, so the first plaid is taken off the field whole, even at (0, 0),
    // and its entry is free to be placed again.
    placer.PlacePlaid(level.NextFreePlaid(EditorLevel::None), At(1, 1), At(3, 3));
    history.EndAction();
    EXPECT_EQ(level.PlaidAt(At(0, 0)), EditorLevel::None);
    EXPECT_EQ(level.NextFreePlaid(1), 0);
    history.Undo();
    // One undo is enough to remove the new plaid and bring back the old one.
    EXPECT_EQ(level.plaids, first);
}

TEST_F(EditorModel, AThousandActionsCanBeTakenBackAndDoneAgain) {
    // A fixed seed gives the same thousand actions in every run, so a failure can be repeated.
    engine::Random random(7);
    const EditorLevel first = level;
    for (int i = 0; i < 1000; ++i) {
        // The range starts one cell outside the field, so actions on places without a cell are
        // tried too.
        int cell = At(random.Range(-1, Side + 1), random.Range(-1, Side + 1));
        int other = EditorLevel::Neighbour(cell, 0, 1);
        auto kind = static_cast<GameItem>(random.Range(0, static_cast<int>(KindTable.size())));
        switch (random.Range(0, 8)) {
            case 0:
                remover.Delete(cell, kind);
                break;
            case 1:
                placer.PlaceWall(cell, other, 0);
                break;
            case 2:
                placer.PlacePortals(cell, At(random.Range(0, Side), 0));
                break;
            default:
                placer.Place(cell, kind, static_cast<ItemColor>(random.Range(-1, 6)));
        }
        if (i % 100 == 0)
            AddEntry(level, Plaid), placer.PlacePlaid(static_cast<int>(level.plaids.size()) - 1, cell, other);
        history.EndAction();
        // Whatever the designer does can be saved and read again.
        if (i % 50 == 0) {
            GameFieldSaveData saved = ToSaveData(level);
            // Compared as text: what is saved, read into the editor and saved again must not
            // differ.
            EXPECT_EQ(LevelToXml(ToSaveData(FromSaveData(saved, "random"))), LevelToXml(saved));
        }
    }
    const EditorLevel last = level;
    while (history.UndoCount()) history.Undo();
    // Nothing may be left over after the last undo, and redoing every step must lead to the very
    // same level.
    EXPECT_TRUE(level == first);
    while (history.RedoCount()) history.Redo();
    EXPECT_TRUE(level == last);
}

// --- files

TEST(EditorFiles, OpeningAndSavingChangesNoLevelOfTheGame) {
    int count = 0;
    for (const engine::Path& path : engine::ListFolder("content/Levels/Main")) {
        GameFieldSaveData level = ReadLevel(*engine::ReadTextFile(path), path.string());
        EXPECT_EQ(LevelToXml(ToSaveData(FromSaveData(level, path.string()))), LevelToXml(level)) << path;
        ++count;
    }
    // Without this an empty or missing folder would pass, as the loop would have nothing to
    // compare.
    EXPECT_GE(count, 96);
}

TEST(EditorFiles, BonusesKeepTheirColour) {
    GameFieldSaveData level;
    // The saved cell holds a bonus together with a red chip, and both must survive the way through
    // the editor.
    level.lines = {{0, {CellSaveData().AddBonus(Bomb).AddChip(ItemColor::Red)}}};
    EXPECT_EQ(ToSaveData(FromSaveData(level, "level")), level);
}

} // namespace
