/*
 * Checks which item or line an airplane picks as its target for given goals. Start builds a field
 * from drawn text with a seed, makes an activator for it and puts a plane in the last cell; the
 * tests repeat this over twenty seeds, since the choice may involve chance.
 */
#include <gmock/gmock.h>

#include "TestLevel.h"
#include "board/targets/FlyBonusActivator.h"

namespace {

using namespace game;
using enum GameItem;

// A plane in the last cell of a board, asked where it would fly. A target must hold for any throw of the dice.
struct TargetTest : testing::Test {
    static constexpr int Throws = 20;
    std::unique_ptr<FieldData> field;
    // Empty until Start, because the activator needs a field. Each Start replaces field, activator
    // and plane together, so nothing taken from them should be kept past the next one.
    std::optional<FlyBonusActivator> targets;
    ItemData* plane = nullptr;

    void Start(const GameFieldSaveData& data, int seed) {
        field = Build(data, seed);
        targets.emplace(*field);
        // The border takes the outermost cells, so on a 3 by 3 drawing the last cell is 3,3.
        plane = &field->Make(Airplane, field->GetCellByCoords(field->fieldWidth - 2, field->fieldHeight - 2));
    }
};

TEST_F(TargetTest, MushroomsOverPlatesAreStruckWhereTheyCanBe) {
    auto data = DrawLevel({"mBM", "GRG", "ssB"}, [](char letter, CellSaveData& cell) {
        if (letter == 's') cell.AddItemWithLives(BlockerStatic, 1);
        if (letter == 'm') cell.AddMushroom(1, 1);
        if (letter == 'M') cell.AddMushroom(2, 1);
    });
    // Only the left mushroom's cell gets a bubble, yet the right one is expected as the target:
    // drawn column 2 is x 3 in the field.
    data.lines[0].cells[0].bubble = 1;
    for (int seed = 1; seed <= Throws; ++seed) {
        Start(data, seed);
        FlyTarget target = targets->FindTargetForFlyBonus(*plane, {{Plate, ItemColor::None}});
        ASSERT_TRUE(target.item);
        EXPECT_TRUE(target.item->Is(Flower));
        EXPECT_EQ(target.item->cellData->x, 3);
    }
}

TEST_F(TargetTest, EachPlateUnderAnIdolCountsForALine) {
    auto data = DrawLevel({"i.BGB", "GRGRG", "ssBss"}, [](char letter, CellSaveData& cell) {
        if (letter == 'i') cell.AddIdol(IdolHorizontal, 4);
        if (letter == 's') cell.AddItemWithLives(BlockerStatic, 1);
    });
    for (int x : {0, 1}) data.lines[0].cells[x].bubble = 1;
    data.lines[2].cells[2].bubble = 1;
    for (int seed = 1; seed <= Throws; ++seed) {
        Start(data, seed);
        // Drawn row 0 is y 1. It has two bubbles, both in the idol's row, against one in the
        // bottom row, y 3.
        EXPECT_EQ(targets->FindTargetForFlyBonusInLine(true, *plane, {{Plate, ItemColor::None}})->y, 1);
    }
}

TEST_F(TargetTest, ArtefactsAreFreedFirstAndThenTheirWay) {
    auto data = DrawLevel({"aBG", "sRB", "BGR"}, [](char letter, CellSaveData& cell) {
        if (letter == 'a') cell.AddItem(Artefact);
        if (letter == 's') cell.AddItemWithLives(BlockerStatic, 1);
    });
    // The exit is straight below the artefact, at 1,3 in the field, with the blocker between them
    // at 1,2.
    data.lines[2].cells[0].artefactOut = true;
    std::vector<Goal> goals{{Artefact, ItemColor::None}};
    for (int seed = 1; seed <= Throws; ++seed) {
        Start(data, seed);
        // Both planes ask the same activator without a Start between them, so the second answer
        // can depend on the first.
        FlyTarget first = targets->FindTargetForFlyBonus(*plane, goals);
        EXPECT_TRUE(first.item && first.item->Is(BlockerStatic));
        // The next plane leaves that to the first.
        FlyTarget second = targets->FindTargetForFlyBonus(*plane, goals);
        EXPECT_TRUE(second.item && second.item->cellData == field->GetCellByCoords(1, 3));
    }
    // A change to the data counts only once a field is built from it, hence the new Start.
    data.lines[0].cells[0].ice = 1;
    Start(data, 1);
    EXPECT_TRUE(targets->FindTargetForFlyBonus(*plane, goals).item->Is(Ice));
}

} // namespace
