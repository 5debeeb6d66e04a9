#include <cstdlib>
#include <gmock/gmock.h>
#include <set>

#include "TestGame.h"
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
        int width = random.Range(5, 10);
        int height = random.Range(5, 10);
        level = DrawLevel(std::vector<std::string>(height, std::string(width, '.')));
        int colors = random.Range(3, 6);
        level.availableColors.colors.resize(colors);
        for (int x = 0; x < width; ++x) Cell(x, 0).generator = true;
        for (int i = random.Range(0, 4); i > 0; --i)
            Cell(random.Range(0, width), random.Range(1, height)).exist = false;
        for (int i = random.Range(3, 25); i > 0; --i) Decorate(random.Range(0, width), random.Range(1, height));
        for (int i = random.Range(0, 5); i > 0; --i) {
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
        GameFieldSaveData before = level;
        Put(Cell(x, y), x, y);
        try {
            CheckLevel(level, "random");
        } catch (const engine::DataError&) {
            level = std::move(before);
        }
    }

    void Put(CellSaveData& cell, int x, int y) {
        int lives = random.Range(1, 4);
        switch (random.Range(0, 36)) {
            case 0:
                cell.barrelOfHoney = true;
                break;
            case 1:
                cell.blockerStatic = lives;
                break;
            case 2:
                cell.blockerDynamic = lives;
                break;
            case 3:
                cell.coconut = 2;
                break;
            case 4:
                cell.compass = static_cast<CompassArrowDirection>(random.Range(1, 5));
                break;
            case 5:
                cell.coin = Coin;
                break;
            case 6:
                cell.ground = lives;
                cell.prill = lives == 2;
                break;
            case 7:
                cell.bush = 2;
                break;
            case 8:
                cell.jelly = true;
                break;
            case 9:
                cell.stone = 3;
                break;
            case 10:
                cell.mushroom = 20 + random.Range(1, 3);
                break;
            case 11:
                cell.chain = random.Range(1, 3);
                break;
            case 12:
                cell.ice = random.Range(1, 3);
                break;
            case 13:
                cell.bubble = random.Range(1, 3);
                break;
            case 14:
                cell.cloud = random.Range(1, 3);
                break;
            case 15:
                cell.artefact = Artefact;
                break;
            case 16:
                cell.polaroid = Polaroid;
                break;
            case 17:
                cell.flask = Flask;
                break;
            case 18:
                cell.artefactOut = true;
                break;
            case 19:
                cell.log = random.Range(1, 3);
                break;
            case 20:
                cell.dish = 5;
                break;
            case 21:
                cell.idolBig = 5;
                break;
            case 22:
                cell.idolVertical = 3;
                break;
            case 23:
                cell.idolHorizontal = 4;
                break;
            case 24:
                cell.shutter = lives;
                break;
            case 25:
                cell.column = lives;
                break;
            case 26:
                cell.bulbs.present = true;
                break;
            case 27:
                cell.snail.path = {{0, 0}, {1, 0}, {1, -1}, {2, -1}};
                break;
            case 28:
                cell.carpet = true;
                break;
            case 29: {
                // Downwards: chips would fall round and round.
                int toX = random.Range(0, 5), toY = random.Range(y + 1, static_cast<int>(level.lines.size()));
                if (toY >= static_cast<int>(level.lines.size())) break;
                cell.AddPortalIn(toX, toY);
                Cell(toX, toY).AddPortalOut(x, y);
                break;
            }
            case 30:
                cell.customGenerator = {true, 0, true, {{ColorChip, ItemColor::Red}, {Bomb}, {Genarator}, {Coin}}};
                break;
            default: {
                constexpr GameItem bonuses[] = {LineHorizontal, LineVertical, LineBoth,  Bomb,     BigBomb,  MegaBomb,
                                                Rainbow,        ColorBomb,    ColorBomb, Airplane, Airplane, SmallBomb};
                cell.bonus = bonuses[random.Range(0, 12)];
            }
        }
    }

    engine::Random random;
    GameFieldSaveData level;
};

void PlayOneAction(TestGame& game, engine::Random& random) {
    FieldData& data = game.field.Data();
    auto randomCell = [&]() -> CellData& {
        return game.At(random.Range(1, data.fieldWidth - 1), random.Range(1, data.fieldHeight - 1));
    };
    auto moves = MoveSearch(data, game.field.patterns).GetExistMoves();
    int choice = random.Range(0, 12);
    if (choice < 8 && !moves.empty()) {
        game.field.swaps.Play(random.Pick(moves));
    } else if (choice < 10) {
        game.field.swaps.SwipeCell(randomCell(), static_cast<SwipeDirection>(random.Range(0, 4)));
    } else if (choice == 10) {
        CellData& cell = randomCell();
        if (cell.exist && !cell.Holds(Snail)) game.field.bonuses.HitCell(None, cell, 0, 0.1f);
    } else if (random.Range(0, 3) == 0) {
        game.field.shuffle.BonusShuffle();
    }
}

// Everything in play stands in exactly one place, and everything that stands somewhere is in play.
void ExpectOrder(const FieldData& data) {
    std::set<const ItemData*> standing;
    for (const CellData& cell : data.cellsData) {
        for (const ItemData* item :
             {cell.itemData, cell.chain, cell.ice, cell.plate, cell.cloud, cell.jelly, cell.shutter}) {
            if (!item) continue;
            EXPECT_TRUE(cell.exist);
            EXPECT_FALSE(item->killed) << engine::EnumName(item->gameItem);
            EXPECT_FALSE(item->placeholder);
            bool large = item->Is(kinds::Idols | KindSet{Dish, Bulbs, Column, Shutter, Snail});
            EXPECT_TRUE(large || item->cellData == &cell) << engine::EnumName(item->gameItem);
            EXPECT_TRUE(standing.insert(item).second || large) << engine::EnumName(item->gameItem) << " stands twice";
        }
    }
    std::set<const ItemData*> inPlay(data.itemsData.begin(), data.itemsData.end());
    EXPECT_EQ(inPlay.size(), data.itemsData.size());
    std::erase_if(inPlay, [](const ItemData* item) { return item->Is(Carpet); });
    for (const ItemData* item : inPlay)
        EXPECT_TRUE(standing.contains(item)) << engine::EnumName(item->gameItem) << " stands nowhere";
    for (const ItemData* item : standing)
        EXPECT_TRUE(inPlay.contains(item)) << engine::EnumName(item->gameItem) << " is not in play";
}

TEST(Soak, RandomGamesComeToRestInOrder) {
    const char* wish = std::getenv("SOAK");
    const char* first = std::getenv("SOAK_FROM");
    int games = wish ? std::atoi(wish) : 60;
    int from = first ? std::atoi(first) : 1;
    for (int seed = from; seed < from + games && !HasFailure(); ++seed) {
        SCOPED_TRACE("seed " + std::to_string(seed));
        TestGame game(RandomLevel(seed).Make(), seed);
        engine::Random random(seed);
        for (int action = 0; action < 12 && !HasFailure(); ++action) {
            if (getenv("DBG") && !game.Settle())
                for (int i = 0; i < 80; i++) {
                    game.world.Step(1 / 60.f);
                    printf("%s\n--\n", game.Busy().c_str());
                }
            ASSERT_TRUE(game.Settle()) << "action " << action << "\n" << game.Busy();
            ExpectOrder(game.field.Data());
            if (game.level.GameOver()) break;
            PlayOneAction(game, random);
            // Players don't always wait.
            if (random.Range(0, 3) == 0) {
                game.world.Run(std::chrono::milliseconds(random.Range(10, 700)));
                PlayOneAction(game, random);
            }
        }
    }
}

} // namespace
