/*
 * Opens a level in the editor, and clicks or drags on its squares with the pointer. Square turns
 * the numbers around the frame into a pixel, for the part that the editor is at; the square and
 * stroke steps both rest on it. They need a LevelEditor instance and an active object named Board.
 */
#include "Driver.h"
#include "engine/input/Input.h"
#include "tools/editor/LevelEditor.h"
#include "tools/editor/board/EditorBoard.h"
#include "tools/editor/board/EditorView.h"

// Steps for the level editor. Squares are named by the numbers around the frame; 1 1 is the first.
namespace drive {

using namespace engine;
using Words = Driver::Words;

static Vec2 Square(Driver& driver, const std::string& x, const std::string& y) {
    int part = game::LevelEditor::Instance()->Part();
    int start = game::EditorLevel::StartOf(part, game::EditorView::FrameWidth, game::EditorView::FrameHeight());
    // The script counts from 1 but Neighbour takes distances: 3 2 becomes 2 in x and 1 in y from
    // the start, and 1 1 is the start itself.
    int cell = game::EditorLevel::Neighbour(start, int(Number(x)) - 1, int(Number(y)) - 1);
    const Object& board = driver.Find("Board");
    return driver.OnScreen(board.ToWorld() * game::EditorBoard::PlaceOf(cell), board);
}

static const Command square("square", "X Y [right]: clicks it", 2, [](Driver& driver, const Words& words) {
    bool right = words.size() > 2 && words[2] == "right";
    // Driver::Click can't press the right button, so this goes straight to the input, and the wait
    // below supplies the frames that Click would have run.
    driver.GetWorld().Get<Input>().ClickAt(Square(driver, words[0], words[1]), right);
    driver.Wait(0.1f);
});

static const Command stroke("stroke", "X Y X Y: drags from one square to another", 4,
                            [](Driver& driver, const Words& words) {
                                driver.Drag(Square(driver, words[0], words[1]), Square(driver, words[2], words[3]),
                                            0.5f);
                            });

static const Command edit("edit", "FILE: opens this level in the editor", 1, [](Driver& driver, const Words& words) {
    game::LevelEditor::Instance()->Desk().Open(words[0]);
    // Comes after Open, when the desk already has the new level.
    game::LevelEditor::Instance()->LevelReplaced();
    driver.Wait(1);
});

static const Command remove("remove", "FILE: of an earlier run", 1,
                            [](Driver&, const Words& words) { engine::Remove(words[0]); });

} // namespace drive
