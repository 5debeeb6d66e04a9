/*
 * Turns mouse and keys into changes of the level. Each frame `Update` finds the cell below the
 * pointer, shows the target there and, if the press began on the board, hands over to the drawing
 * method for the chosen piece; a released button ends the drag in `LetGo`. Changes go through
 * `LevelEditor::Edit`, but a plaid that is being drawn is written straight into the level, and
 * `FinishPlaid` closes it with a single `Edit`.
 */
#include "tools/editor/board/EditorPointer.h"

#include <algorithm>

#include "engine/graphics/LineRenderer.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/ui/pointer/PointerEvents.h"
#include "items/config/GameConfiguration.h"

namespace game {

using engine::Key;
using engine::Press;
using engine::Vec2;
using enum GameItem;

static const engine::Register<EditorPointer> known;

static constexpr int Nowhere = EditorLevel::None;

void EditorPointer::Start() {
    LevelEditor::Instance()->replaced.Connect(*this, [this] {
        plaid = Nowhere; // it belongs to the other level
        // `plaid` has to be empty by now, or `FinishPlaid` would call `Edit` on the new level for
        // a plaid of the old one.
        LetGo();
        StopPortal();
    });
}

void EditorPointer::Update() {
    auto& input = GetWorld().Get<engine::Input>();
    const Press &left = input.Mouse().Button(0), &right = input.Mouse().Button(1);
    if (input.KeyPressed(Key::Control)) board->ShowSurfacesOnly(true);
    if (input.KeyReleased(Key::Control)) board->ShowSurfacesOnly(false);

    point = view->PointerOnTable();
    cell = EditorBoard::CellAt(point);
    // With Control held the right button and the arrows move the view, so nothing is drawn then.
    // `IsInFrame` also turns down the `Nowhere` that `CellAt` gives outside the grid.
    bool onBoard = !GetWorld().Get<engine::PointerEvents>().IsOverInterface() && !input.KeyHeld(Key::Control) &&
                   EditorView::IsInFrame(cell, LevelEditor::Instance()->Part());
    if (!onBoard) cell = Nowhere;
    // Decided at the press alone: a drag that comes in from a panel draws nothing, while one that
    // leaves the board and returns goes on.
    if (left.pressed || right.pressed) pressedHere = cell != Nowhere;
    ShowWhere();
    if (portalStart != Nowhere) line->Get<engine::LineRenderer>()->points = {EditorBoard::PlaceOf(portalStart), point};

    GameItem chosen = LevelEditor::Instance()->Chosen().item;
    bool portal = chosen == PortalIn || chosen == PortalOut;
    // Changing between the two portal pieces keeps the first end; any other piece drops it.
    if (!portal || input.KeyPressed(Key::Escape)) StopPortal();
    if (cell != Nowhere && pressedHere) {
        if (chosen == Wall)
            DrawWalls();
        else if (chosen == Plaid)
            DrawPlaid();
        else if (portal)
            DrawPortal();
        else
            Paint();
    }
    // Either button ends the drag, even if the other stays down; that one then draws nothing until
    // a new press.
    if (left.released || right.released) LetGo();
}

void EditorPointer::LetGo() {
    FinishPlaid();
    touched.clear();
    corner = Nowhere;
    firstWall.reset();
    pressedHere = false;
}

void EditorPointer::ShowWhere() {
    const Piece& chosen = LevelEditor::Instance()->Chosen();
    bool wall = chosen.item == Wall && cell != Nowhere;
    target->SetActive(cell != Nowhere && !wall);
    edge->SetActive(wall);
    if (cell == Nowhere) return;
    target->SetLocalPosition(EditorBoard::PlaceOf(cell));
    ghost->Get<engine::SpriteRenderer>()->sprite = GameConfiguration::GetSprite(chosen.item, chosen.color);
    if (!wall) return;
    Edge nearest = NearestEdge();
    // At the rim of the grid one neighbour is missing, and no wall can stand there.
    edge->SetActive(nearest.cell1 != Nowhere && nearest.cell2 != Nowhere);
    if (!edge->IsActive()) return;
    edge->SetLocalPosition((EditorBoard::PlaceOf(nearest.cell1) + EditorBoard::PlaceOf(nearest.cell2)) / 2);
    edge->SetLocalRotation(nearest.lies ? 0 : 90);
}

// --- pieces

bool EditorPointer::IsOfOtherPart(int at) const {
    const EditorCell& square = LevelEditor::Instance()->Level().cells[at];
    // A cell that does not exist belongs to no part, so it may be drawn on.
    return square.exists && square.part != LevelEditor::Instance()->Part();
}

void EditorPointer::Paint() {
    auto& input = GetWorld().Get<engine::Input>();
    const Press &left = input.Mouse().Button(0), &right = input.Mouse().Button(1);
    if (!left.held && !right.held) return;
    // With both buttons down the left one wins.
    bool removes = !left.held;
    if (!input.KeyHeld(Key::Alt)) return Touch(cell, removes);
    // Set only by a press with Alt held. If Alt first comes later in the drag, there is no corner
    // and cells are painted one by one.
    if (left.pressed || right.pressed) corner = cell;
    if (corner == Nowhere) return Touch(cell, removes);
    if (cell == corner) return;

    // Held on, a rectangle goes on raising what has lives, until all of it is as hard as it gets.
    GameItem kind = LevelEditor::Instance()->Chosen().item;
    const LivesRange lives = KindOf(kind).lives;
    // For other pieces `touched` stays, so a growing rectangle places only in its new cells, and a
    // shrinking one takes nothing back.
    if (lives.first < lives.most) touched.clear();
    for (int each : EditorLevel::Rectangle(corner, cell)) Touch(each, removes);
}

// Once in each drag.
void EditorPointer::Touch(int at, bool removes) {
    if (!touched.insert(at).second || IsOfOtherPart(at)) return;
    const Piece piece = LevelEditor::Instance()->Chosen();
    LevelEditor::Instance()->Edit([&](EditorDocument& desk) {
        if (removes)
            desk.remover.Delete(at, piece.item);
        else
            desk.placer.Place(at, piece.item, piece.color);
    });
}

// --- walls

// A drag stays on the line of its first wall as long as the pointer is close to it.
EditorPointer::Edge EditorPointer::NearestEdge() const {
    constexpr float Band = 0.3f;
    Vec2 aside = point - EditorBoard::PlaceOf(cell);
    // The larger offset decides: 0.4 to the right of the middle and 0.1 below it means the upright
    // wall towards the right neighbour.
    bool lies = std::abs(aside.y) > std::abs(aside.x);
    if (firstWall) {
        float away = firstWall->lies ? point.y - firstWallPlace.y : point.x - firstWallPlace.x;
        // The band is less than half a cell, so both sides lead back to the same line: 0.2 above a
        // lying wall the pointer is in the upper cell and looks down, 0.2 below it is in the lower
        // cell and looks up.
        if (std::abs(away) < Band) lies = firstWall->lies;
    }
    // Rows count downwards while y grows upwards, hence -1 for a pointer above the middle.
    int dx = lies ? 0 : aside.x < 0 ? -1 : 1, dy = !lies ? 0 : aside.y >= 0 ? -1 : 1;
    int other = EditorLevel::Neighbour(cell, dx, dy);
    return dx + dy < 0 ? Edge{other, cell, lies} : Edge{cell, other, lies};
}

void EditorPointer::DrawWalls() {
    const auto& buttons = GetWorld().Get<engine::Input>().Mouse().buttons;
    Edge nearest = NearestEdge();
    if (nearest.cell1 == Nowhere || nearest.cell2 == Nowhere || (!buttons[0].held && !buttons[1].held)) return;
    LevelEditor::Instance()->Edit([&](EditorDocument& desk) {
        if (buttons[0].held)
            desk.placer.PlaceWall(nearest.cell1, nearest.cell2, desk.placer.part);
        else
            desk.remover.DeleteWall(nearest.cell1, nearest.cell2);
    });
    Vec2 place = (EditorBoard::PlaceOf(nearest.cell1) + EditorBoard::PlaceOf(nearest.cell2)) / 2;
    // Walls further along the line leave the reference as it is. One off the line becomes the new
    // reference, so a drag can turn a corner.
    bool onLine = firstWall && firstWall->lies == nearest.lies &&
                  (nearest.lies ? place.y == firstWallPlace.y : place.x == firstWallPlace.x);
    if (onLine) return;
    firstWall = nearest;
    firstWallPlace = place;
}

// --- plaids

// A click on a drawn one hands its place on to the next that has none.
void EditorPointer::DrawPlaid() {
    auto& input = GetWorld().Get<engine::Input>();
    const Press &left = input.Mouse().Button(0), &right = input.Mouse().Button(1);
    LevelEditor& editor = *LevelEditor::Instance();
    EditorLevel& level = editor.Desk().level;
    int there = level.PlaidAt(cell);
    // A right click while drawing calls it off. The left button may still be held, but with
    // `plaid` empty it draws no more.
    if (right.pressed && plaid != Nowhere) {
        level.plaids = oldPlaids;
        return FinishPlaid();
    }
    if (right.pressed) return editor.Edit([&](EditorDocument& desk) { desk.remover.DeletePlaid(there); });

    if (left.pressed) {
        plaid = level.NextFreePlaid(there);
        if (plaid == Nowhere) return;
        corner = cell;
        oldPlaids = level.plaids;
        if (there != Nowhere) {
            // A copy, since placing writes to the list that it comes from.
            const EditorPlaid old = level.plaids[there];
            editor.Edit([&](EditorDocument& desk) { desk.placer.PlacePlaid(plaid, old.first, old.last); });
            // It has had its own `Edit`, so dragging on must not stretch it and `FinishPlaid` has
            // nothing to close.
            plaid = Nowhere;
        }
    }
    // Here `touched` holds just the last cell, so the preview is made anew only when the pointer
    // enters another one. The press itself starts with a plaid of one cell.
    if (!left.held || plaid == Nowhere || (!left.pressed && !touched.insert(cell).second)) return;
    touched = {cell};
    // Others that it covers go, but only those that it still covers when the button comes up.
    level.plaids = oldPlaids;
    Placer preview(level);
    preview.part = editor.Part();
    preview.PlacePlaid(plaid, corner, cell);
    // The preview went past `Edit`, so the listeners are told here.
    editor.changed();
}

void EditorPointer::FinishPlaid() {
    // The preview is already in the level, so the `Edit` adds nothing itself. `LetGo` comes here
    // after every drag; without a plaid nothing happens.
    if (std::exchange(plaid, Nowhere) != Nowhere) LevelEditor::Instance()->Edit([](EditorDocument&) {});
}

// --- portals

void EditorPointer::StopPortal() {
    portalStart = Nowhere;
    line->SetActive(false);
}

// Takes two clicks, not a drag: `portalStart` outlives `LetGo`. A right click gives up a waiting
// first end before it deletes anything.
void EditorPointer::DrawPortal() {
    auto& input = GetWorld().Get<engine::Input>();
    LevelEditor& editor = *LevelEditor::Instance();
    const Piece chosen = editor.Chosen();
    if (input.Mouse().Button(1).pressed) {
        bool waits = portalStart != Nowhere;
        StopPortal();
        if (!waits) editor.Edit([&](EditorDocument& desk) { desk.remover.Delete(cell, chosen.item); });
    } else if (input.Mouse().Button(0).pressed && portalStart == Nowhere) {
        if (!editor.Desk().placer.CanHoldPortal(cell)) return;
        portalStart = cell;
        line->SetActive(true);
    } else if (input.Mouse().Button(0).pressed) {
        // The chosen piece names the end that was clicked first: with `PortalOut`, clicks on cells
        // 10 and 25 make 25 the entrance and 10 the exit.
        auto [entrance, exit] = chosen.item == PortalIn ? std::pair(portalStart, cell) : std::pair(cell, portalStart);
        editor.Edit([&](EditorDocument& desk) { desk.placer.PlacePortals(entrance, exit); });
        StopPortal();
    }
}

} // namespace game
