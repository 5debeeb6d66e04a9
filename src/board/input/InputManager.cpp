/*
 * Polls the pointer once a frame and lets the handler call back into PointerDown, PointerDrag and
 * PointerUp, which share `touchBeginCell`, `selectedCell` and `mouseWasUp`. A press first serves a
 * picked item or a booster, and only then becomes a touch that may select its cell. A long enough
 * drag or the release uses that touch up and passes the move to the field's swaps. `field` is set
 * by InputAvailable, so the three callbacks ask it before they use the field, and CellUnder relies
 * on that.
 */
#include "board/input/InputManager.h"

#include <cmath>

#include "board/GameField.h"
#include "engine/ui/pointer/PointerEvents.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/sound/SoundSheduler.h"
#include "foundation/widgets/CameraSprites.h"

namespace game {

using engine::Vec2;

static const engine::Register<InputManager> known;

static constexpr float SWIPE_THRESHOLD = 0.4f;

// The steps along both axes add up to 1 only for cells that share an edge: a diagonal gives 2, the
// cell itself 0.
static bool AreNeighbours(const CellData& a, const CellData& b) {
    return std::abs(a.x - b.x) + std::abs(a.y - b.y) == 1;
}

// The handler calls these without testing them, and an empty std::function throws, so they have to
// be set before the first Update.
void InputManager::Awake() {
    handler.OnPointerDown = [this] { PointerDown(); };
    handler.OnPointerDrag = [this] { PointerDrag(); };
    handler.OnPointerUp = [this] { PointerUp(); };
}

void InputManager::Update() {
    auto& input = GetWorld().Get<engine::Input>();
    handler.Update(input);
    if (input.Mouse().Button(1).pressed) DeveloperClick();
}

// --- what lies under the pointer

GameField* InputManager::FindField() const {
    // The first part that is generated and active in its level wins; null when there is none.
    for (GameField* part : GetWorld().FindAll<GameField>())
        if (part->IsGenerated() && part->Level().IsActive(*part)) return part;
    return nullptr;
}

Vec2 InputManager::WorldPoint(Vec2 screenPoint) const {
    engine::Camera* camera = MainCamera(GetWorld());
    return camera ? camera->ScreenToWorld(screenPoint) : screenPoint;
}

// The field's origin is its middle, and rows count downwards while local y grows upwards. In a 9
// by 9 field the local point (1.4, -0.6) rounds to (1, -1) and gives column 4 + 1 = 5, row 4 + 1 =
// 5.
CellData* InputManager::CellUnder(Vec2 screenPoint) const {
    Vec2 place = field->Owner().ToLocal(WorldPoint(screenPoint));
    FieldData& data = field->Data();
    int x = static_cast<int>(std::lround(place.x)) + data.fieldWidth / 2;
    int y = data.fieldHeight / 2 - static_cast<int>(std::lround(place.y));
    return x < 0 || x >= data.fieldWidth ? nullptr : data.GetCellByCoords(x, y);
}

bool InputManager::InputAvailable() {
    // Looked up before any test, so `field` is renewed even when the answer is false, and may then
    // be null.
    field = FindField();
    if (!interactable || !field) return false;
    const LevelContext& level = field->Level();
    bool levelWaits = level.progress.GameOver() || level.progress.CurrentGoalsComplete() || level.progress.MovesOut() ||
                      level.FieldPartChangeInProcess() || !level.LevelAppearanceComplete() ||
                      !level.FieldAppearanceComplete();
    bool boardWaits = field->shuffle.shuffleInProcess || field->startBonuses.startBonusesInProcess ||
                      field->colorBombs.ColorBombActivated();
    // A selected hand holds back presses until it is activated; the other boosters need the press
    // to start.
    bool handWaits = level.SelectedBooster() == BoosterType::Hand && !level.BoosterActivated();
    return !levelWaits && !boardWaits && !handWaits;
}

// --- selection

void InputManager::SetInteractable(bool on) {
    interactable = on;
    if (!on) Release();
}

void InputManager::Release() {
    UnselectCell();
    touchBeginCell = nullptr;
}

void InputManager::SelectCell(CellData& cell) {
    // Leaving early keeps `mouseWasUp`, which UnselectCell would clear.
    if (selectedCell == &cell) return;
    UnselectCell();
    selectedCell = &cell;
    ViewOf(cell).Select();
}

void InputManager::UnselectCell() {
    // Cleared even when nothing is selected, so a selection made by SelectCell starts out as new.
    mouseWasUp = false;
    if (!selectedCell) return;
    // The pointer is emptied before the view is told, so the cell no longer counts as selected
    // during that call. `field` is tested below because Release can come before any field was
    // found.
    ViewOf(*std::exchange(selectedCell, nullptr)).Unselect();
    if (field) field->hints.BreakBoosterHandHelp();
}

// --- press

void InputManager::PointerDown() {
    if (!InputAvailable()) return;
    LevelContext& level = field->Level();
    bool onInterface = GetWorld().Get<engine::PointerEvents>().IsOverInterface();
    touchBeginCell = nullptr;
    CellData* cell = onInterface ? nullptr : CellUnder(handler.PointerPosition());
    bool counts = cell && cell->exist && !cell->plaid;
    // Comes before the return for the interface, so a press on a button or beside the board also
    // drops the selected booster.
    if (!counts && level.SelectedBooster() != BoosterType::None) level.BoosterCancel();
    if (onInterface) return;

    if (counts) {
        // A picked item replaces what the cell holds and ends the press, ahead of the tutorial's
        // check and the boosters.
        if (GameItem picked = level.TakeSelectedItem(); picked != GameItem::None) {
            field->hits.CreateItem(picked, *cell, true);
            return;
        }
        if (level.TutorialIsActive() && !level.TutorialAllowsTouch(*cell)) return;
        if (PressWithBooster(*cell)) return;
        Touch(*cell);
        ShowTouch(*cell);
    }
    // Still null when Touch found nothing that can be moved. Such a press lets go of the selection
    // instead.
    if (touchBeginCell) return;
    if (selectedCell) {
        UnselectCell();
        SoundSheduler::Play("r_m3_click_02_snd");
    } else if (cell && cell->exist && !cell->cloud) {
        SoundSheduler::Play("map_click_snd");
    }
}

void InputManager::Touch(CellData& cell) {
    if (!cell.itemData || cell.Holds(kinds::Immovable)) return;
    touchBeginPosition = WorldPoint(handler.PointerPosition());
    touchBeginCell = &cell;
    // The touch is already recorded here, so a blocked cell can't be selected but a drag from it
    // still reaches SwipeCell.
    if (cell.Blocked() || !cell.itemData->Interactable()) return;
    // A neighbour of the selected cell stays for the release: that swaps the two.
    if (selectedCell && (selectedCell == &cell || AreNeighbours(*selectedCell, cell))) return;
    SelectCell(cell);
    SoundSheduler::Play("r_m3_click_01_snd");
}

// The outermost cover answers alone: shutter, then cloud, then snail. A column gets the touched
// row counted from its head, so with the head in row 2 a touch in row 4 passes 2. Under a chain or
// ice the item stays still and the locks react.
void InputManager::ShowTouch(CellData& cell) {
    if (cell.shutter) return ViewOf(*cell.shutter).Select();
    if (cell.cloud) return ViewOf(*cell.cloud).Select();
    if (cell.IsCellBlockedBySnail()) return ViewOf(*cell.snail).Select();
    if (cell.Holds(GameItem::Column))
        return ViewOf<ColumnView>(*cell.itemData).Select(cell.y - cell.itemData->cellData->y);
    if (!cell.itemData) return;
    if (!cell.Holds(kinds::Logs) && !cell.Blocked()) ViewOf(*cell.itemData).Select();
    for (ItemData* lock : {cell.chain, cell.ice})
        if (lock) ViewOf(*lock).Select();
}

// --- boosters

bool InputManager::PressWithBooster(CellData& cell) {
    LevelContext& level = field->Level();
    // False hands the press on to Touch. That is also the way for an activated booster and for the
    // kinds without a case below.
    if (level.BoosterActivated()) return false;
    switch (level.SelectedBooster()) {
        case BoosterType::Hammer:
            return PressWithHammer(cell);
        case BoosterType::HorizontalLine:
            PressWithLine(cell, true);
            return true;
        case BoosterType::VerticalLine:
            PressWithLine(cell, false);
            return true;
        default:
            return false;
    }
}

bool InputManager::PressWithHammer(CellData& cell) {
    LevelContext& level = field->Level();
    if (!cell.itemData && !cell.plate && !cell.Blocked()) return false;
    // The press is used up with a warning sound, but the booster isn't started and stays selected.
    if (cell.Holds(GameItem::Snail)) {
        SoundSheduler::Play("m3_wrong_match_snd");
        return true;
    }
    if (level.TutorialIsActive()) level.NextTutorialStep();
    level.BoosterStarted();
    // Large things are struck in their middle, a column on its head.
    CellData& hit = cell.Holds(GameItem::Column) ? *cell.itemData->cellData : cell;
    Vec2 aim = hit.position;
    // Only the point that the animation aims at moves; the cell to be struck is still `hit`.
    if (const BulbData* bulbs = cell.Bulbs()) aim = bulbs->cellData->position + Vec2{0.6f, -0.7f};
    // Runs later, when the part may be gone or `field` may have been renewed by another press. The
    // captured reference covers both: it is tested first, then put back as the field to strike.
    level.CreateHammerAnimation(field->ToWorld(aim), [this, part = field, &hit] {
        if (!part) return;
        field = part;
        StrikeWithHammer(hit);
    });
    return true;
}

void InputManager::StrikeWithHammer(CellData& cell) {
    constexpr float SnailDelay = 1;
    // Read before the hit, which may take the item away; the removal delay depends on the kind.
    GameItem kind = cell.itemData ? cell.itemData->gameItem : GameItem::None;
    field->bonuses.HitCell(GameItem::None, cell, 0, GetRemoveItemDataDelay(kind));
    field->hits.HitWalls(cell);
    field->Level().BoosterUsed();
    field->snails.CheckAllSnailsForOpenCloseState(SnailDelay);
    field->startBonuses.CheckForStartBonuses();
    field->Views().CreateHammerEffect(cell);
}

void InputManager::PressWithLine(CellData& cell, bool horizontal) {
    constexpr float SnailDelay = 0.5f;
    LevelContext& level = field->Level();
    if (level.TutorialIsActive()) level.NextTutorialStep();
    // The snails wait for the lines to pass: a duration of 1 has them checked after 1.5. Unlike
    // the hammer, this booster counts as used at once, without a callback.
    float duration = level.ActivateLineBooster(cell, horizontal);
    level.BoosterUsed();
    field->snails.CheckAllSnailsForOpenCloseState(duration + SnailDelay);
    field->startBonuses.CheckForStartBonuses();
}

// --- drag and release

void InputManager::PointerDrag() {
    if (!touchBeginCell) return;
    // Whatever the board does meanwhile ends the touch: the cell may hold something else when the player can go on.
    if (!InputAvailable()) return Release();
    // Measured in world units from where the touch began. The horizontal way is tested first, so
    // (0.5, 0.9) swipes right, (0.3, 0.5) swipes up, and (0.3, 0.3) waits for more.
    Vec2 way = WorldPoint(handler.PointerPosition()) - touchBeginPosition;
    Side direction;
    if (std::abs(way.x) > SWIPE_THRESHOLD)
        direction = way.x > 0 ? Side::Right : Side::Left;
    else if (std::abs(way.y) > SWIPE_THRESHOLD)
        direction = way.y > 0 ? Side::Up : Side::Down;
    else
        return;
    // The touch is emptied before the swap, so the frames that follow return at the top and one
    // press makes one swap at most.
    field->swaps.SwipeCell(*std::exchange(touchBeginCell, nullptr), direction);
    UnselectCell();
}

void InputManager::PointerUp() {
    if (!InputAvailable()) return;
    CellData* touched = std::exchange(touchBeginCell, nullptr);
    // After a swipe there is no touch left, so the release moves nothing more.
    if (touched && selectedCell) {
        if (touched == selectedCell) {
            TapSelected(*touched);
        } else {
            if (AreNeighbours(*touched, *selectedCell))
                field->swaps.SwipeCell(*selectedCell, GetCellSide(*selectedCell, *touched));
            UnselectCell();
        }
    }
    // Set after TapSelected has looked at it: the first tap on a cell finds false and keeps the
    // selection, the second finds true and lets go.
    mouseWasUp = true;
}

// The first tap selects, the second one lets go; a bonus goes off at the first.
void InputManager::TapSelected(CellData& cell) {
    bool bonus = cell.IsBonus() && !cell.Blocked() && cell.itemData->Interactable();
    const LevelContext& level = field->Level();
    bool refused = bonus && level.TutorialIsActive() && !level.TutorialAllowsTap(cell);
    if (bonus && !refused) {
        field->swaps.TapBonus(cell);
        // Lets a bonus fall through to the unselecting below at its first tap. One that the
        // tutorial refuses is treated like a plain item.
        mouseWasUp = true;
    }
    if (!mouseWasUp) return;
    UnselectCell();
    SoundSheduler::Play("r_m3_click_02_snd");
}

void InputManager::DeveloperClick() {
    field = FindField();
    bool allowed = BuildConfiguration::Instance().buildMode == BuildMode::DEVELOPER;
    // InputAvailable isn't asked, so this works while the board is busy. TakeSelectedItem stands
    // last, so it is called only when there is a field and the build allows the click.
    if (!field || !allowed || field->Level().TakeSelectedItem() != GameItem::None) return;
    // The click may destroy the touched item, so a drag under way must not go on with it.
    touchBeginCell = nullptr;
    Vec2 mouse = GetWorld().Get<engine::Input>().Mouse().position;
    if (CellData* cell = CellUnder(mouse)) field->hits.DestroyItemByRightClick(*cell);
}

} // namespace game
