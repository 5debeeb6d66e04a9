/*
 * Turns one pointer's press, drag and release into swaps and taps on the active field. A press
 * marks a cell as touched and may also select it; touched lasts for that press, while selected
 * survives the release and waits for a second tap. A drag uses up the touched cell, so the release
 * after it has nothing left to act on. Press, drag and release each ask InputAvailable again,
 * because the board can become busy between them.
 */
#include "level/input/InputManager.h"

#include "engine/input/Input.h"
#include "engine/ui/pointer/PointerEvents.h"
#include "foundation/sound/SoundSheduler.h"
#include "level/GameController.h"

namespace game {

static const engine::Register<InputManager> known;

// --- the pointer

void InputManager::Update() {
    for (const engine::Pointer& pointer : GetWorld().Get<engine::Input>().Pointers()) {
        const engine::Press& button = pointer.Button();
        if (button.pressed) {
            // The earlier finger is released first, so its touch is settled before the new press
            // begins.
            if (activePointer >= 0) PointerUp();
            activePointer = pointer.id;
            pointerPosition = pointer.position;
            PointerDown();
        }
        if (pointer.id != activePointer) continue;
        pointerPosition = pointer.position;
        if (button.held) PointerDrag();
        if (!button.released) continue;
        activePointer = -1;
        PointerUp();
    }
}

engine::Vec2 InputManager::PointerPlace() const { return cam->ScreenToWorld(pointerPosition); }

CellData* InputManager::CellUnderPointer() const {
    GameField& field = *GameController::ActiveGameField();
    engine::Vec2 place = field.Owner().ToLocal(PointerPlace());
    for (CellData& cell : field.Data().cellsData) {
        engine::Vec2 distance = place - cell.position;
        // Cells are one unit wide in the field's own space: a cell at x = 2 takes 1.5 to 2.5. On a
        // shared edge the first in the list wins.
        if (std::abs(distance.x) <= 0.5f && std::abs(distance.y) <= 0.5f) return &cell;
    }
    return nullptr;
}

bool InputManager::InputAvailable() const {
    const GameController* level = GameController::Instance();
    const GameField* field = GameController::ActiveGameField();
    if (!interactable || !field || !field->IsGenerated()) return false;
    bool levelPlays = !level->GameOver() && !level->CurrentGoalsComplete() && !level->MovesOut() &&
                      !level->FieldPartChangeInProcess() && level->LevelAppearanceComplete() &&
                      level->FieldAppearanceComplete();
    return levelPlays && !field->shuffle.shuffleInProcess && !field->startBonuses.startBonusesInProcess &&
           !field->colorBombs.ColorBombActivated();
}

void InputManager::SetInteractable(bool on) {
    interactable = on;
    if (on) return;
    // Dropping both here means no half-finished swap is waiting when input comes back.
    UnselectCell();
    touched = nullptr;
}

// --- the selected cell

void InputManager::SelectCell(CellData& cell) {
    if (selected == &cell) return;
    UnselectCell();
    selected = &cell;
    ViewOf(cell).Select();
}

void InputManager::UnselectCell() {
    // SelectCell comes through here as well, so a newly selected cell starts with no release seen.
    mouseWasUp = false;
    if (!selected) return;
    ViewOf(*std::exchange(selected, nullptr)).Unselect();
    if (GameField* field = GameController::ActiveGameField()) field->hints.BreakBoosterHandHelp();
}

void InputManager::Deselect() {
    UnselectCell();
    SoundSheduler::Play("r_m3_click_02_snd");
}

static bool AreNeighbours(const CellData& a, const CellData& b) {
    // One step along a single axis: (2,3) and (2,4) are neighbours, (2,3) and (3,4) add up to 2
    // and are not.
    return std::abs(a.x - b.x) + std::abs(a.y - b.y) == 1;
}

// --- press, drag, release

// Everything answers to a finger, also what can't be moved.
static void ShowTouch(CellData& cell) {
    // A shutter, a cloud or a blocking snail answers alone. Further down, item, chain and ice can
    // all respond to the same touch.
    if (cell.shutter) return ViewOf(*cell.shutter).Select();
    if (cell.cloud) return ViewOf(*cell.cloud).Select();
    if (cell.IsCellBlockedBySnail()) return ViewOf(*cell.snail).Select();
    if (cell.Holds(GameItem::Column))
        return ViewOf<ColumnView>(*cell.itemData).Select(cell.y - cell.itemData->cellData->y);
    if (cell.itemData && !cell.Holds(kinds::Logs) && !cell.Blocked()) ViewOf(*cell.itemData).Select();
    if (cell.chain) ViewOf(*cell.chain).Select();
    if (cell.ice) ViewOf(*cell.ice).Select();
}

void InputManager::PointerDown() {
    if (!InputAvailable() || GetWorld().Get<engine::PointerEvents>().IsOverInterface()) return;
    touched = nullptr;
    CellData* hit = CellUnderPointer();
    if (hit && !hit->exist) hit = nullptr;
    if (hit && !hit->plaid) {
        const GameController& level = *GameController::Instance();
        // Returns before anything changes, so a touch the tutorial forbids keeps the current
        // selection.
        if (level.TutorialIsActive() && !level.TutorialAllowsTouch(*hit)) return;
        Touch(*hit);
        ShowTouch(*hit);
    }
    if (touched) return;
    if (selected)
        Deselect();
    else if (hit && !hit->cloud)
        SoundSheduler::Play("map_click_snd");
}

void InputManager::Touch(CellData& cell) {
    if (!cell.itemData || !cell.itemData->Movable()) return;
    touchBeginPosition = PointerPlace();
    touched = &cell;
    // The cell is already touched, so a drag from it still reaches SwipeCell even though it can't
    // be selected.
    if (cell.Blocked() || !cell.itemData->Interactable()) return;
    // A neighbour of the selected cell is left alone: letting go of it swaps the two.
    if (selected && (selected == &cell || AreNeighbours(*selected, cell))) return;
    SelectCell(cell);
    SoundSheduler::Play("r_m3_click_01_snd");
}

void InputManager::PointerDrag() {
    constexpr float SWIPE_THRESHOLD = 0.4f;
    if (!touched || !InputAvailable()) return;
    engine::Vec2 way = PointerPlace() - touchBeginPosition;
    SwipeDirection direction;
    // Sideways is tested first, so a drag of (0.5, 0.9) goes right and not up.
    if (std::abs(way.x) > SWIPE_THRESHOLD)
        direction = way.x > 0 ? SwipeDirection::SWIPE_RIGHT : SwipeDirection::SWIPE_LEFT;
    else if (std::abs(way.y) > SWIPE_THRESHOLD)
        direction = way.y > 0 ? SwipeDirection::SWIPE_UP : SwipeDirection::SWIPE_DOWN;
    else
        return;
    // Clearing touched limits a press to one swap, however far the finger travels on.
    GameController::ActiveGameField()->swaps.SwipeCell(*std::exchange(touched, nullptr), direction);
    UnselectCell();
}

static SwipeDirection DirectionTo(const CellData& from, const CellData& to) {
    if (to.x != from.x) return to.x < from.x ? SwipeDirection::SWIPE_LEFT : SwipeDirection::SWIPE_RIGHT;
    // Rows are numbered downwards while world y points up, hence the opposite sign to PointerDrag.
    return to.y > from.y ? SwipeDirection::SWIPE_DOWN : SwipeDirection::SWIPE_UP;
}

void InputManager::PointerUp() {
    if (!InputAvailable()) return;
    if (CellData* cell = std::exchange(touched, nullptr); cell && selected) {
        if (AreNeighbours(*selected, *cell)) {
            // Kept because UnselectCell clears selected before the swap needs it.
            CellData& from = *selected;
            UnselectCell();
            GameController::ActiveGameField()->swaps.SwipeCell(from, DirectionTo(from, *cell));
        } else if (cell != selected) {
            // Reached, for example, when the touched cell is blocked and lies away from the
            // selected one.
            UnselectCell();
        } else {
            Tap(*cell);
        }
    }
    // Set after Tap, so the release that ends the selecting press leaves the chip selected and the
    // next tap on it deselects.
    mouseWasUp = true;
}

// On the selected cell. A bonus goes off; a chip stays selected until it is tapped again.
void InputManager::Tap(CellData& cell) {
    if (cell.IsBonus() && !cell.Blocked() && cell.itemData->Interactable()) {
        const GameController& level = *GameController::Instance();
        if (!level.TutorialIsActive() || level.TutorialAllowsTap(cell)) {
            GameController::ActiveGameField()->swaps.TapBonus(cell);
            // Makes the bonus lose its selection on this very tap.
            mouseWasUp = true;
        }
    }
    if (mouseWasUp) Deselect();
}

} // namespace game
