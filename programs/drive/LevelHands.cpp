/*
 * Plays a level as a hand would: it reads the state of the running game, picks a move and carries
 * it out with drags and clicks on the pixels of cells. Level and Field are asked afresh in each
 * call and throw when no level is in play, so nothing is kept from one level to the next. PlayMove
 * chooses from the board as it stands, so Settle belongs before it.
 */
#include "LevelHands.h"

#include "level/tutorial/TutorialManager.h"

namespace drive {

using namespace game;
using engine::Vec2;

GameController& Level() {
    GameController* level = GameController::Instance();
    if (!level || !GameController::ActiveGameField()) throw Failure("no level is being played");
    return *level;
}

GameField& Field() {
    // Called for its check alone, which throws unless there is a field to return.
    Level();
    return *GameController::ActiveGameField();
}

Vec2 PixelOf(Driver& driver, const CellData& cell) {
    return driver.OnScreen(Field().ToWorld(cell.position), Field().Owner());
}

bool Rests() {
    const GameController& level = Level();
    bool plays = level.LevelAppearanceComplete() && level.FieldAppearanceComplete() &&
                 !level.FieldPartChangeInProcess() && !level.progress.GameOver() &&
                 !level.progress.CurrentGoalsComplete() && !level.progress.MovesOut();
    GameField& field = Field();
    return plays && !field.shuffle.shuffleInProcess && !field.startBonuses.startBonusesInProcess &&
           field.calm.NothingMoves(false);
}

void Settle(Driver& driver) {
    constexpr float Patience = 60;
    int quiet = 0;
    auto settled = [&] {
        // Asked once before each frame; a single restless answer starts the count again. Twelve in
        // a row span eleven frames.
        quiet = Rests() ? quiet + 1 : 0;
        return quiet == QuietFrames || Level().progress.GameOver();
    };
    driver.WaitUntil(settled, Patience, "the board didn't come to rest");
}

void Swipe(Driver& driver, const CellData& cell, Vec2 direction) {
    constexpr float HalfACell = 0.55f, Seconds = 0.1f;
    Vec2 from = PixelOf(driver, cell);
    // For a direction of (1, 0) the drag ends 0.55 to the right of the cell's position, so short
    // of a full step.
    Vec2 to = driver.OnScreen(Field().ToWorld(cell.position + direction * HalfACell), Field().Owner());
    driver.Drag(from, to, Seconds);
}

bool PlayMove(Driver& driver, Player::Skill skill) {
    std::optional<Move> best = Player(Level(), Field(), driver.GetWorld().clock.frame, skill).Choose();
    if (!best) return false;
    // A move with a second cell is a swap; one without is a tap.
    if (best->replacingCell)
        Swipe(driver, *best->originCell, best->replacingCell->position - best->originCell->position);
    else
        driver.Click(PixelOf(driver, *best->originCell));
    return true;
}

bool Obey(Driver& driver) {
    const auto& tutorials = TutorialManager::Instance();
    // The tutorial must have a running step when this is called.
    const auto& cells = tutorials.Machine().Step()->swipeCells;
    if (cells.empty()) return false;
    auto pixelOf = [&](BoardCell cell) { return PixelOf(driver, *tutorials.FindCell(cell)); };
    if (cells.size() == 2)
        driver.Drag(pixelOf(cells[0]), pixelOf(cells[1]), 0.1f);
    else
        driver.Click(pixelOf(cells[0]));
    return true;
}

} // namespace drive
