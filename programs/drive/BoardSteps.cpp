/*
 * Lets a script lay out the first part of a level file in the BoardTest scene and act on its cells
 * directly. The board step loads the scene, then the items, then generates the field. The cell and
 * calm steps look that field up afresh through Board, so they fail while no board has been
 * generated. Cells are acted on by calling the field itself, not by moving the pointer, and the
 * cell step runs no frames: a script uses calm to let the effects play out.
 */
#include "Driver.h"
#include "board/GameField.h"
#include "board/level/LevelFile.h"
#include "engine/scenes/Scenes.h"
#include "engine/storage/Files.h"
#include "items/config/GameItemsLoader.h"

// Steps for a board in play. Cells are named as the board counts them: x from the left, y from the top, 1 1 is the
// first.
namespace drive {

using namespace engine;
using Words = Driver::Words;

// A field counts only once it has been generated; the first such one is taken.
static game::GameField& Board(Driver& driver) {
    for (auto* field : driver.GetWorld().FindAll<game::GameField>())
        if (field->IsGenerated()) return *field;
    throw Failure("no board is in play");
}

// The word at index at is X and the next is Y, so the caller must have both. Fractions are cut
// off: 2.9 means column 2. A cell marked as not existing fails just like one that isn't found.
static game::CellData& Cell(Driver& driver, const Words& words, size_t at = 0) {
    auto* cell = Board(driver).Data().GetCellByCoords(int(Number(words[at])), int(Number(words[at + 1])));
    if (!cell || !cell->exist) throw Failure("there is no such cell");
    return *cell;
}

static void Calm(Driver& driver, float seconds) {
    // Some frames run first, so that what the step before set off can begin to move before
    // stillness is asked for.
    driver.Wait(0.1f);
    driver.WaitUntil([&] { return Board(driver).calm.NothingMoves(false); }, seconds, "the board didn't come to rest");
}

static const Command board("board", "FILE [now]: the first part of a level file, alone", 1,
                           [](Driver& driver, const Words& words) {
                               auto text = ReadTextFile(words[0]);
                               if (!text) throw Failure("it can't be read");
                               game::GameFieldSaveData level = game::ReadLevel(*text, words[0]);
                               World& world = driver.GetWorld();
                               world.Get<Scenes>().Load("BoardTest");
                               driver.Wait(0.05f);
                               bool filled = false;
                               game::GameItemsLoader::Instance().FillItemsCache(level.GetExistedItems(), {},
                                                                                [&] { filled = true; });
                               // The items may be ready only in a later frame, so frames must run
                               // until the callback has come; the field is generated after that.
                               driver.WaitUntil([&] { return filled; }, 10, "its pictures didn't come");

                               auto& field = *world.Find<game::GameField>();
                               field.GenerateField(game::SplitIntoParts(level).front(), level.availableColors);
                               field.CenterField();
                               // Any second word turns this on, not just now, and half a second of
                               // frames then follows.
                               field.FieldAppearance(words.size() > 1);
                               if (words.size() > 1) driver.Wait(0.5f);
                           });

// What can be done to a cell without a level around the board.
static void Touch(game::GameField& field, game::CellData& cell, const std::string& what, const std::string& kind) {
    constexpr std::pair<std::string_view, game::Side> directions[] = {
        {"up", game::Side::Up}, {"right", game::Side::Right}, {"down", game::Side::Down}, {"left", game::Side::Left}};
    // A direction returns from here, so tap, hit and put are compared only when none of the four
    // has matched.
    for (auto [name, side] : directions)
        if (what == name) return field.swaps.SwipeCell(cell, side);
    if (what == "tap") return field.swaps.TapBonus(cell);
    if (what == "hit") return field.bonuses.HitCell(game::GameItem::Bomb, cell, 0, 0.1f);
    auto item = EnumFromName<game::GameItem>(kind);
    // An unknown action and a kind that names no item end in the same failure. Only put needs a
    // kind; the other actions have returned by now.
    if (what != "put" || !item) throw Failure("that can't be done to a cell");
    field.hits.CreateItem(*item, cell, true);
}

static const Command cell("cell", "X Y up|right|down|left|tap|hit|put [KIND]: swaps it, sets its bonus off ...", 3,
                          [](Driver& driver, const Words& words) {
                              Touch(Board(driver), Cell(driver, words), words[2], words.size() > 3 ? words[3] : "");
                          });

static const Command calm("calm", "[SECONDS]: waits until nothing on the board moves", 0,
                          [](Driver& driver, const Words& words) {
                              // Without a word the limit is 30 seconds of the game's clock.
                              Calm(driver, words.empty() ? 30 : Number(words[0]));
                          });

} // namespace drive
