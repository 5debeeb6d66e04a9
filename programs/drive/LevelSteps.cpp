/*
 * Gives scripts the steps of a whole level: starting it, making moves, playing it to the end,
 * ending it outright and checking what was done. Start sets the player's level and waits for a new
 * controller. Moves that the driver chooses go through MakeMove, which settles the board first,
 * and PlayOut repeats that until the game is over; win and lose differ only in the outcome they
 * accept. Steps that touch the board or its progress fail when no level is in play.
 */
#include "LevelHands.h"
#include "foundation/ports/AdsPort.h"
#include "level/flow/LevelStartRequestManager.h"
#include "playerdata/UserDataManager.h"

// The steps that play a level. Cells are counted from 1, from the top left of the part in play.
namespace drive {

using namespace game;
using engine::Vec2;
using Words = Driver::Words;

namespace {

// Seconds of the game's clock, for a level to start or to come to its end.
constexpr float Patience = 60;

CellData& CellAt(const std::string& x, const std::string& y) {
    CellData* cell = Field().Data().GetCellByCoords(static_cast<int>(Number(x)), static_cast<int>(Number(y)));
    if (!cell || !cell->exist) throw Failure("there is no such cell");
    return *cell;
}

void MakeMove(Driver& driver) {
    // When PlayMove finds nothing to do, a second passes and the board is settled again. No count
    // limits the rounds, but a board that doesn't come to rest, or a level that ends, breaks the
    // loop with a Failure.
    for (;; driver.Wait(1)) { // until the board has been mixed
        Settle(driver);
        // Settle also returns when the level ends, so this has to be asked before a move is
        // chosen.
        if (Level().progress.GameOver()) throw Failure("the level is over");
        if (PlayMove(driver)) return;
    }
}

void Start(Driver& driver, const std::string& number) {
    // The request takes no number, so the level is set in the player's data beforehand. It stays
    // set after the step.
    UserDataManager::UserData().gameLevel = static_cast<int>(Number(number));
    auto* start = driver.GetWorld().Find<LevelStartRequestManager>();
    if (!start) throw Failure("no level can be started here");
    engine::Ref<GameController> before = GameController::Instance();
    start->LevelStartRequest();
    // A controller from the level before may still be there while the new one loads, so only a
    // different one counts. Where none was running, the first to appear will do.
    driver.WaitUntil([&] { return GameController::Instance() && GameController::Instance() != before.Get(); }, Patience,
                     "level " + number + " didn't start");
    driver.Wait(0.05f);
}

// Wider than GameOver: goals that are met or moves that are used up decide a level before its end
// has played out.
bool IsDecided() {
    const GameController& level = Level();
    return level.progress.GameOver() || level.progress.CurrentGoalsComplete() || level.progress.MovesOut();
}

// Plays to the end, whatever it is.
void PlayOut(Driver& driver) {
    // One move a round, so the loop ends after 200 moves even if the level doesn't.
    constexpr int Most = 200;
    for (int i = 0; i < Most && !Level().progress.GameOver(); ++i) {
        Settle(driver);
        if (Level().progress.GameOver()) return; // the last move's chips have only now arrived
        MakeMove(driver);
        driver.Wait(0.3f);
        // With goals still open this passes at once. When they are met, no further move is made
        // until the level is over or there are open goals again.
        driver.WaitUntil([] { return Level().progress.GameOver() || !Level().progress.CurrentGoalsComplete(); },
                         Patience, "it never ended");
        Settle(driver);
    }
}

} // namespace

static const Command level("level", "NUMBER: starts it, as if the player had reached it", 1,
                           [](Driver& driver, const Words& words) { Start(driver, words[0]); });

static const Command visit("visit", "NUMBER...: makes some moves in each level and saves level_NUMBER.png", 1,
                           [](Driver& driver, const Words& words) {
                               constexpr int Moves = 4;
                               for (const std::string& number : words) {
                                   Start(driver, number);
                                   Settle(driver);
                                   for (int i = 0; i < Moves; ++i) {
                                       Settle(driver); // the last move may decide it only now
                                       // A level decided early gets fewer than four moves, but its
                                       // picture is still saved.
                                       if (IsDecided()) break;
                                       MakeMove(driver);
                                   }
                                   driver.Wait(0.6f);
                                   driver.Game().SavePicture("level_" + number + ".png");
                               }
                           });

static const Command settle("settle", "waits until the player can make a move", 0,
                            [](Driver& driver, const Words&) { Settle(driver); });

static const Command swap("swap", "X Y left|right|up|down: drags what is there", 3,
                          [](Driver& driver, const Words& words) {
                              // Up is +1 because Swipe adds this to the cell's position, where y
                              // grows upwards, while the script counts Y from the top: up from 3 4
                              // drags towards 3 3.
                              static const std::map<std::string, Vec2> directions = {
                                  {"left", {-1, 0}}, {"right", {1, 0}}, {"up", {0, 1}}, {"down", {0, -1}}};
                              auto direction = directions.find(words[2]);
                              if (direction == directions.end()) throw Failure("there is no such direction");
                              Swipe(driver, CellAt(words[0], words[1]), direction->second);
                          });

// Neither this nor swap waits for the board to rest, before or after; a script puts settle around
// them where that matters.
static const Command touch("touch", "X Y: taps a cell", 2, [](Driver& driver, const Words& words) {
    driver.Click(PixelOf(driver, CellAt(words[0], words[1])));
});

static const Command move("move", "[COUNT]: makes good moves", 0, [](Driver& driver, const Words& words) {
    // Counts down by one while anything is left: 3 makes three moves, 2.5 makes three as well, and
    // 0 makes none.
    for (float left = words.empty() ? 1 : Number(words[0]); left > 0; --left) MakeMove(driver);
});

// A level of coins can't be lost.
static bool IsWon() { return Level().progress.GetOutcome() == LevelProgress::Outcome::Won; }

static const Command win("win", "plays on until the level is won", 0, [](Driver& driver, const Words&) {
    PlayOut(driver);
    if (!IsWon()) throw Failure("it was lost");
});

static const Command lose("lose", "plays on until the moves are out", 0, [](Driver& driver, const Words&) {
    PlayOut(driver);
    // Each outcome other than Won is accepted.
    if (IsWon()) throw Failure("it was won");
});

static const Command finish("finish", "won|lost|stuck [MOVES]: ends the level now, with so many moves left", 1,
                            [](Driver& driver, const Words& words) {
                                GameController& level = Level();
                                // Set before the level is ended, so that the ending finds the new
                                // count.
                                if (words.size() > 1) level.progress.SetMovesLeft(static_cast<int>(Number(words[1])));
                                // Each word but won ends in a loss. Only stuck passes true to it,
                                // so other words do the same as lost.
                                if (words[0] == "won")
                                    level.LevelComplete();
                                else
                                    level.LevelLose(words[0] == "stuck");
                                driver.Wait(0.05f);
                            });

static const Command films("films", "there are films to watch for a present; they are over at once", 0,
                           [](Driver&, const Words&) {
                               auto& ads = AdsPort::Instance();
                               // Nothing here puts the old hooks back, so they last beyond this
                               // step. Showing a film calls done(true) before it returns, which
                               // leaves nothing to wait for.
                               ads.rewardedAvailable = [](VideoAdPlacement) { return true; };
                               ads.showRewarded = [](VideoAdPlacement, const auto& done) { done(true); };
                           });

static const Command spent("spent", "COUNT: so many moves must have been made", 1, [](Driver&, const Words& words) {
    int made = Level().progress.MovesDone();
    // The count must fit exactly: when 3 were made, both 2 and 4 fail.
    if (made != static_cast<int>(Number(words[0]))) throw Failure(std::to_string(made) + " were made");
});

static const Command collected("collected", "some piece that the level asks for must have been collected", 0,
                               [](Driver&, const Words&) {
                                   // One piece of one goal is enough. With no goals at all the
                                   // step fails, since any_of is false for an empty list.
                                   if (std::ranges::any_of(Level().progress.Goals(), [](const GoalProgress& goal) {
                                           return goal.Collected() > 0;
                                       }))
                                       return;
                                   throw Failure("all are still wanted");
                               });

} // namespace drive
