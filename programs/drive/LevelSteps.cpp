#include <algorithm>

#include "Driver.h"
#include "level/GameController.h"
#include "level/flow/LevelStartRequestManager.h"
#include "playerdata/UserDataManager.h"

// The steps that play a level. Cells are counted from 1, from the top left of the part in play.
namespace drive {

using namespace game;
using engine::Vec2;
using Words = Driver::Words;

namespace {

constexpr float Patience = 60;

GameController& Level() {
    GameController* level = GameController::Instance();
    if (!level || !GameController::ActiveGameField()) throw Failure("no level is being played");
    return *level;
}

GameField& Field() {
    Level();
    return *GameController::ActiveGameField();
}

CellData& CellAt(const std::string& x, const std::string& y) {
    CellData* cell = Field().Data().GetCellByCoords(static_cast<int>(Number(x)), static_cast<int>(Number(y)));
    if (!cell || !cell->exist) throw Failure("there is no such cell");
    return *cell;
}

Vec2 PixelOf(Driver& driver, const CellData& cell) {
    return driver.OnScreen(Field().ToWorld(cell.position), Field().Owner());
}

// Until the player can go on, or can't any more.
void Settle(Driver& driver) {
    auto rests = [] {
        const GameController& level = Level();
        if (level.GameOver()) return true;
        bool plays = level.LevelAppearanceComplete() && level.FieldAppearanceComplete() &&
                     !level.FieldPartChangeInProcess() && !level.CurrentGoalsComplete() && !level.MovesOut();
        GameField& field = Field();
        return plays && !field.shuffle.shuffleInProcess && !field.startBonuses.startBonusesInProcess &&
               field.calm.NothingMoves(false);
    };
    driver.WaitUntil(rests, Patience, "the board didn't come to rest");
}

void Swipe(Driver& driver, const CellData& cell, Vec2 direction) {
    constexpr float HalfACell = 0.55f, Seconds = 0.1f;
    Vec2 from = PixelOf(driver, cell);
    Vec2 to = driver.OnScreen(Field().ToWorld(cell.position + direction * HalfACell), Field().Owner());
    driver.Drag(from, to, Seconds);
}

// What a move is worth to somebody who wants to win.
int Worth(const Move& move) {
    constexpr int ForABonus = 4, ForAGoal = 2;
    int worth = static_cast<int>(move.combinationCells.size());
    if (move.bonus != GameItem::EmptyCell || !move.replacingCell) worth += ForABonus;
    for (const CellData* cell : move.combinationCells)
        if (cell->itemData && Level().ContainsGoal(cell->itemData->gameItem, cell->itemData->itemColor))
            worth += ForAGoal;
    return worth;
}

void PlayMove(Driver& driver) {
    Settle(driver);
    if (Level().GameOver()) throw Failure("the level is over");
    MoveSearch search(Field().Data(), Field().patterns);
    std::vector<Move> moves = search.GetExistMoves();
    // Shortly before a reshuffle there may be none.
    if (moves.empty()) return driver.Wait(1);
    Move best = *std::ranges::max_element(moves, {}, Worth);
    if (best.replacingCell)
        Swipe(driver, *best.originCell, best.replacingCell->position - best.originCell->position);
    else
        driver.Click(PixelOf(driver, *best.originCell));
}

// Plays to the end, whatever it is.
void PlayOut(Driver& driver) {
    constexpr int Most = 200;
    for (int i = 0; i < Most && !Level().GameOver(); ++i) {
        PlayMove(driver);
        driver.Wait(0.3f);
        driver.WaitUntil([] { return Level().GameOver() || !Level().CurrentGoalsComplete(); }, Patience,
                         "it never ended");
        Settle(driver);
    }
}

} // namespace

static const Command level("level", "NUMBER: starts it, as if the player had reached it", 1,
                           [](Driver& driver, const Words& words) {
                               UserDataManager::UserData().gameLevel = static_cast<int>(Number(words[0]));
                               auto* start = driver.GetWorld().Find<LevelStartRequestManager>();
                               if (!start) throw Failure("no level can be started here");
                               start->LevelStartRequest();
                               driver.Wait(0.05f);
                               Level();
                           });

static const Command settle("settle", "waits until the player can make a move", 0,
                            [](Driver& driver, const Words&) { Settle(driver); });

static const Command swap("swap", "X Y left|right|up|down: drags what is there", 3,
                          [](Driver& driver, const Words& words) {
                              static const std::map<std::string, Vec2> directions = {
                                  {"left", {-1, 0}}, {"right", {1, 0}}, {"up", {0, 1}}, {"down", {0, -1}}};
                              auto direction = directions.find(words[2]);
                              if (direction == directions.end()) throw Failure("there is no such direction");
                              Swipe(driver, CellAt(words[0], words[1]), direction->second);
                          });

static const Command touch("touch", "X Y: taps a cell", 2, [](Driver& driver, const Words& words) {
    driver.Click(PixelOf(driver, CellAt(words[0], words[1])));
});

static const Command move("move", "[COUNT]: makes good moves", 0, [](Driver& driver, const Words& words) {
    for (float left = words.empty() ? 1 : Number(words[0]); left > 0; --left) PlayMove(driver);
});

static const Command win("win", "plays on until the level is won", 0, [](Driver& driver, const Words&) {
    PlayOut(driver);
    if (!Level().VisualGoalsComplete()) throw Failure("it was lost");
});

static const Command lose("lose", "plays on until the moves are out", 0, [](Driver& driver, const Words&) {
    PlayOut(driver);
    if (Level().VisualGoalsComplete()) throw Failure("it was won");
});

static const Command moves("moves", "COUNT: that many must be left", 1, [](Driver&, const Words& words) {
    int left = Level().Goals().MovesLeft();
    if (left != static_cast<int>(Number(words[0]))) throw Failure(std::to_string(left) + " are left");
});

static const Command goal("goal", "KIND [COLOR] COUNT: that many must be wanted", 2, [](Driver&, const Words& words) {
    auto kind = engine::EnumFromName<GameItem>(words[0]);
    auto color = words.size() > 2 ? engine::EnumFromName<ItemColor>(words[1]) : std::nullopt;
    if (!kind || (words.size() > 2 && !color)) throw Failure("there is no such kind or colour");
    for (const auto& item : Level().Goals().Items()) {
        if (item->goal.gameItem != *kind || (color && item->goal.itemColor != *color)) continue;
        if (item->currentCountLeft == static_cast<int>(Number(words.back()))) return;
        throw Failure(std::to_string(item->currentCountLeft) + " are wanted");
    }
    throw Failure("it is no goal");
});

} // namespace drive
