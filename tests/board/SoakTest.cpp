/*
 * Plays random games on drawn boards and on the level files, and checks the board each time it has
 * come to rest. RandomLevel turns a seed into a level; PlayRandomly puts a level into a TestGame,
 * lets it settle, runs ExpectOrder, ExpectRest and Books over it, then has PlayOneAction disturb
 * it for the next round. The checks come after Settle because pieces still in flight would break
 * their rules. One seed feeds the drawn level, the world and the player's choices, and it is
 * printed with a failure so that the game can be played again.
 */
#include <array>
#include <cstdlib>
#include <gmock/gmock.h>
#include <set>

#include "TestGame.h"
#include "board/gravity/DropRules.h"
#include "board/model/GoalPieces.h"
#include "engine/fields/DataError.h"

// Random games on random boards: whatever the player does, the board comes to rest and keeps its books in order.
// SOAK=2000 plays that many of them.
namespace {

using namespace game;
using enum GameItem;

class RandomLevel {
public:
    explicit RandomLevel(uint64_t seed) : random(seed) {}

    GameFieldSaveData Make() {
        // The upper bound of Range is left out, so both sides are 5 to 9 cells long. The portals
        // in Put count on a width of at least 5.
        int width = random.Range(5, 10);
        int height = random.Range(5, 10);
        level = DrawLevel(std::vector<std::string>(height, std::string(width, '.')));
        int colors = random.Range(3, 6);
        level.availableColors.colors.resize(colors);
        // The top row is kept for generators: holes and decorations are drawn from row 1 down, so
        // chips can come in at every column.
        for (int x = 0; x < width; ++x) Cell(x, 0).generator = true;
        // Up to three holes; the same cell may be drawn twice, so there can be fewer.
        for (int i = random.Range(0, 4); i > 0; --i)
            Cell(random.Range(0, width), random.Range(1, height)).exist = false;
        for (int i = random.Range(3, 25); i > 0; --i) Decorate(random.Range(0, width), random.Range(1, height));
        for (int i = random.Range(0, 5); i > 0; --i) {
            // A wall stands between x and x + 1, so x stops one short of the last column.
            int x = random.Range(0, width - 1), y = random.Range(0, height);
            level.walls.push_back({0, x, y, x + 1, y});
        }
        if (random.Range(0, 4) == 0) level.plaids.push_back({ItemColor::Red, random.Range(0, 9), 0, 1, 2, 3, 3});
        for (GameItem goal :
             {Ice,      Chain,    Plate, Jelly,   Ground, Stone,   Flower, Bulbs, Snail,   Carpet,        Column,
              Polaroid, Artefact, Flask, IdolBig, Coin,   Compass, Cloud,  Bush,  Coconut, BlockerDynamic})
            if (random.Range(0, 3) == 0) level.levelGoals.goals.push_back({goal, ItemColor::None, 1000});
        level.levelGoals.goals.push_back({ColorChip, ItemColor::Red, 1000});
        return level;
    }

private:
    CellSaveData& Cell(int x, int y) { return level.lines[y].cells[x]; }

    // A thing that doesn't fit leaves the cell as it was.
    void Decorate(int x, int y) {
        // The whole level is copied, not just the cell, because a portal also writes to the cell
        // at its far end.
        GameFieldSaveData before = level;
        Put(Cell(x, y), x, y);
        try {
            CheckLevel(level, "random");
        } catch (const engine::DataError&) {
            level = std::move(before);
        }
    }

    void Put(CellSaveData& cell, int x, int y) {
        using Cell = CellSaveData;
        struct Obstacle {
            int Cell::*field;
            int least, most;
        };
        // Each entry names an int field of the cell with the smallest and largest value to draw
        // for it, both included.
        constexpr auto obstacles = std::to_array<Obstacle>({
            {&Cell::blockerStatic, 1, 3},
            {&Cell::blockerDynamic, 1, 3},
            {&Cell::ground, 1, 3},
            {&Cell::bush, 2, 2},
            {&Cell::stone, 3, 3},
            {&Cell::mushroom, 21, 22},
            {&Cell::chain, 1, 2},
            {&Cell::ice, 1, 2},
            {&Cell::bubble, 1, 2},
            {&Cell::cloud, 1, 2},
            {&Cell::log, 1, 2},
            {&Cell::dish, 5, 5},
            {&Cell::idolBig, 5, 5},
            {&Cell::idolVertical, 3, 3},
            {&Cell::idolHorizontal, 4, 4},
            {&Cell::shutter, 1, 3},
            {&Cell::column, 1, 3},
        });
        constexpr std::array others{BarrelOfHoney, Coin, Jelly, Artefact, Polaroid, Flask, ArtefactOut, Carpet};
        constexpr std::array bonuses{LineHorizontal, LineVertical, LineBoth,  Bomb,     BigBomb,  MegaBomb,
                                     Rainbow,        ColorBomb,    ColorBomb, Airplane, Airplane, SmallBomb};
        // There are 36 equal chances: 0 is a coconut, 1 to 17 one of the 17 obstacles, 18 to 25
        // one of the 8 others, 26 to 30 a bonus, 31 to 34 one special thing each and 35 a portal.
        // Keep the bounds in step with the tables when an entry is added, or the new thing makes
        // its neighbours rarer.
        int choice = random.Range(0, 36);
        if (choice == 0) {
            cell.AddItemWithLives(Coconut, 2);
        } else if (choice < 18) {
            auto [field, least, most] = random.Pick(obstacles);
            cell.*field = random.Range(least, most + 1);
            // Reads ground as it stands now, so a 2 from an earlier draw on this cell keeps its
            // prill even when another field was picked this time.
            cell.prill = cell.ground == 2;
        } else if (choice < 26) {
            cell.AddItem(random.Pick(others));
        } else if (choice < 31) {
            cell.AddBonus(random.Pick(bonuses));
        } else if (choice == 31) {
            cell.compass = static_cast<CompassArrowDirection>(random.Range(1, 5));
        } else if (choice == 32) {
            cell.bulbs.present = true;
        } else if (choice == 33) {
            cell.snail.path = {{0, 0}, {1, 0}, {1, -1}, {2, -1}};
        } else if (choice == 34) {
            cell.customGenerator = {true, 0, true, {{ColorChip, ItemColor::Red}, {Bomb}, {Genarator}, {Coin}}};
        } else {
            // Downwards: chips would fall round and round.
            int toX = random.Range(0, 5), toY = y + random.Range(1, 4);
            if (toY >= static_cast<int>(level.lines.size())) return;
            cell.AddPortalIn(toX, toY);
            // Inside Put the name Cell is the type and hides the method, so the exit cell is
            // reached through level.lines.
            level.lines[toY].cells[toX].AddPortalOut(x, y);
        }
    }

    engine::Random random;
    GameFieldSaveData level;
};

// Does nothing while start bonuses, a colour bomb or a reshuffle are at work. Otherwise it draws
// one of twelve chances: eight for a move that MoveSearch found, two for a blind swipe, one for a
// hit on a cell, and one that reshuffles only a third of the time.
void PlayOneAction(TestGame& game, engine::Random& random) {
    FieldData& data = game.field.Data();
    bool waits = game.field.startBonuses.startBonusesInProcess || game.field.colorBombs.ColorBombActivated();
    if (waits || game.field.shuffle.shuffleInProcess) return;
    auto randomCell = [&]() -> CellData& {
        // The field has a border one cell wide around the drawn level. A level 5 wide gives a
        // fieldWidth of 7, and x runs from 1 to 5.
        return game.At(random.Range(1, data.fieldWidth - 1), random.Range(1, data.fieldHeight - 1));
    };
    auto moves = MoveSearch(data, game.field.patterns).GetExistMoves();
    int choice = random.Range(0, 12);
    // With no move on the board, choices 0 to 7 fall through to the swipe below, which then gets
    // ten chances of twelve.
    if (choice < 8 && !moves.empty()) {
        game.field.swaps.Play(random.Pick(moves));
    } else if (choice < 10) {
        game.field.swaps.SwipeCell(randomCell(), static_cast<Side>(random.Range(0, 4)));
    } else if (choice == 10) {
        CellData& cell = randomCell();
        if (cell.exist && !cell.Holds(Snail)) game.field.bonuses.HitCell(None, cell, 0, 0.1f);
    } else if (random.Range(0, 3) == 0) {
        game.field.shuffle.BonusShuffle();
    }
}

// Everything in play stands in exactly one place, and everything that stands somewhere is in play.
void ExpectOrder(const FieldData& data) {
    // Gathers what the cells hold, to be compared both ways with the field's own list of items.
    std::set<const ItemData*> standing;
    for (const CellData& cell : data.cellsData) {
        for (const ItemData* item :
             {cell.itemData, cell.chain, cell.ice, cell.plate, cell.cloud, cell.jelly, cell.shutter}) {
            if (!item) continue;
            EXPECT_TRUE(cell.exist);
            EXPECT_FALSE(item->killed) << engine::EnumName(item->gameItem);
            EXPECT_FALSE(item->placeholder);
            // These kinds may be held by several cells at once, so they need not point back to
            // this cell and may turn up more than once.
            bool large = item->Is(kinds::Idols | KindSet{Dish, Bulbs, Column, Shutter, Snail});
            EXPECT_TRUE(large || item->cellData == &cell) << engine::EnumName(item->gameItem);
            // The insert has to come before the test for large. The other way round, large items
            // would be skipped and reported below as standing nowhere.
            EXPECT_TRUE(standing.insert(item).second || large) << engine::EnumName(item->gameItem) << " stands twice";
        }
    }
    std::set<const ItemData*> inPlay(data.itemsData.begin(), data.itemsData.end());
    // A set drops duplicates, so equal sizes prove that no item is listed twice. This must be
    // compared before the carpets are erased.
    EXPECT_EQ(inPlay.size(), data.itemsData.size());
    // Carpets are not expected in the seven places searched above. With them erased here, one that
    // did turn up there would fail the last loop.
    std::erase_if(inPlay, [](const ItemData* item) { return item->Is(Carpet); });
    for (const ItemData* item : inPlay)
        EXPECT_TRUE(standing.contains(item)) << engine::EnumName(item->gameItem) << " stands nowhere";
    for (const ItemData* item : standing)
        EXPECT_TRUE(inPlay.contains(item)) << engine::EnumName(item->gameItem) << " is not in play";
}

// Nothing hangs in the air or between cells, and no match lies there untaken.
void ExpectRest(TestGame& game) {
    FieldData& data = game.field.Data();
    for (CellData& cell : data.cellsData) {
        const ItemData* item = cell.itemData;
        if (!item || !item->gravity.exists) continue;
        EXPECT_LT(engine::Distance(item->position, cell.position), 0.02f) << engine::EnumName(item->gameItem);
        EXPECT_FALSE(NextCellAvailable(data, cell)) << engine::EnumName(item->gameItem) << " could fall";
    }
    // Once the game is over, matches may be left lying, so only the positions are checked.
    if (game.level.progress.GameOver()) return;
    for (const CellList& group : data.FindAdjacentCells(false))
        EXPECT_FALSE(game.field.patterns.FindMatchedPattern(group, data)) << game.Draw();
}

// Each piece that was there at the start is still there or was counted, and counted once.
struct Books {
    static constexpr GameItem Counted[] = {Ice,     Chain,   Plate,          Ground,      Stone,         Cloud,
                                           Column,  Coconut, BlockerStatic,  Flower,      Bush,          Bulbs,
                                           IdolBig, Jelly,   BlockerDynamic, LogVertical, LogHorizontal, Snail,
                                           Compass, Flask,   Artefact,       Prill};
    std::vector<int> atStart;

    // Must be made before the first action, since it takes the count to compare with. The goals
    // are needed too: Collected looks each kind up in the progress and uses the result unchecked.
    explicit Books(TestGame& game) {
        for (GameItem kind : Counted) {
            game.level.progress.AddGoal({kind, ItemColor::None}, 1000);
            atStart.push_back(Pieces(game, kind));
        }
    }
    // Bulbs are one item that is collected piece by piece, so their lives are counted; anything
    // else counts as one.
    static int Pieces(TestGame& game, GameItem goal) {
        int pieces = 0;
        for (const ItemData* item : game.field.Data().itemsData)
            if (CountsFor(*item, {goal, ItemColor::None})) pieces += item->Is(Bulbs) ? item->lives : 1;
        return pieces;
    }
    void ExpectBalance(TestGame& game) const {
        for (size_t i = 0; i < atStart.size(); ++i) {
            // With 5 pieces of ice at the start, 2 collected and 3 left balance. One counted twice
            // would give 3 + 3 = 6, one lost without being counted 1 + 3 = 4.
            int collected = game.level.Collected(Counted[i]);
            EXPECT_EQ(collected + Pieces(game, Counted[i]), atStart[i]) << engine::EnumName(Counted[i]);
        }
    }
};

void PlayRandomly(const GameFieldSaveData& level, uint64_t seed, size_t part = 0) {
    // SOAK_FROM=17 with SOAK=1 plays only seed 17 of the drawn levels again.
    SCOPED_TRACE("seed " + std::to_string(seed));
    TestGame game(level, seed, part);
    Books books(game);
    // The player has a generator apart from the world's, so drawing an action takes nothing from
    // the world's own sequence.
    engine::Random random(seed);
    for (int action = 0; action < 12 && !testing::Test::HasFailure(); ++action) {
        ASSERT_TRUE(game.Settle()) << "action " << action << "\n" << game.Busy();
        // A far blast has yet to land, and what it frees to look for its match.
        game.world.Run(std::chrono::seconds(1));
        ASSERT_TRUE(game.Settle()) << game.Busy();
        ExpectOrder(game.field.Data());
        ExpectRest(game);
        books.ExpectBalance(game);
        if (game.level.progress.GameOver()) break;
        PlayOneAction(game, random);
        // Players don't always wait.
        if (random.Range(0, 3) == 0) {
            // The second action comes 10 to 699 milliseconds after the first, often while pieces
            // are still moving.
            game.world.Run(std::chrono::milliseconds(random.Range(10, 700)));
            PlayOneAction(game, random);
        }
    }
}

// A variable that is set but doesn't start with a number reads as 0, which for SOAK means that no
// games are played.
int Wish(const char* name, int usual) {
    const char* wish = std::getenv(name);
    return wish ? std::atoi(wish) : usual;
}

TEST(Soak, RandomGamesComeToRestInOrder) {
    int from = Wish("SOAK_FROM", 1);
    for (int seed = from; seed < from + Wish("SOAK", 60) && !HasFailure(); ++seed)
        PlayRandomly(RandomLevel(seed).Make(), seed);
}

TEST(Soak, SoDoTheLevelsOfTheGame) {
    // This world only finds and reads the level files; each game makes its own.
    engine::World world(engine::Headless);
    auto& content = world.Get<engine::Content>();
    content.AddFolder("content");
    for (const std::string& address : content.List("Levels/")) {
        SCOPED_TRACE(address);
        GameFieldSaveData level = ReadLevel(content.ReadText(address), address);
        int from = Wish("SOAK_FROM", 1);
        // Whole division: the usual 60 gives one seed for each level, 2000 gives 33, and anything
        // below 60 plays none.
        for (int seed = from; seed < from + Wish("SOAK", 60) / 60 && !HasFailure(); ++seed)
            for (size_t part = 0; part < SplitIntoParts(level).size(); ++part) PlayRandomly(level, seed, part);
    }
}

} // namespace
