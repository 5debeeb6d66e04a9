/*
 * Pans and zooms by moving and scaling the table itself. `middle` and `size` hold what should be
 * seen; `Update` changes them from the input, and `Place` then works out the table's position and
 * scale and sets the marker. When the level's signal reports another part, the frame and the view
 * jump to it.
 */
#include "tools/editor/board/EditorView.h"

#include "engine/scenes/Cloner.h"
#include "engine/text/Text.h"
#include "engine/ui/Canvas.h"
#include "foundation/tuning/GameParameters.h"
#include "tools/editor/LevelEditor.h"
#include "tools/editor/board/EditorBoard.h"

namespace game {

using engine::Key;
using engine::Vec2;

static const engine::Register<EditorView> known;

int EditorView::FrameHeight() { return GameParameters::Instance().secondFieldSize ? 9 : 8; }

static int FrameStart(int part) {
    return EditorLevel::StartOf(part, EditorView::FrameWidth, EditorView::FrameHeight());
}

// Halfway between the frame's opposite corner cells. With 9 rows that is on the fifth row, with 8
// between the fourth and the fifth.
static Vec2 MiddleOf(int part) {
    int start = FrameStart(part);
    int end = EditorLevel::Neighbour(start, EditorView::FrameWidth - 1, EditorView::FrameHeight() - 1);
    return (EditorBoard::PlaceOf(start) + EditorBoard::PlaceOf(end)) / 2;
}

bool EditorView::IsInFrame(int cell, int part) {
    if (cell == EditorLevel::None) return false;
    int start = FrameStart(part);
    int x = EditorLevel::X(cell) - EditorLevel::X(start), y = EditorLevel::Y(cell) - EditorLevel::Y(start);
    return x >= 0 && x < FrameWidth && y >= 0 && y < FrameHeight();
}

void EditorView::Start() {
    LevelEditor::Instance()->changed.Connect(*this, [this] {
        int part = LevelEditor::Instance()->Part();
        // Only another part moves the view, so an edit within the same one leaves the panning
        // alone. As `shownPart` starts at -1, the first signal always moves it.
        if (std::exchange(shownPart, part) != part) MoveToFieldPart(part);
    });
}

void EditorView::MoveToFieldPart(int part) {
    ShowFrame(part);
    middle = MiddleOf(part);
    Place();
}

Vec2 EditorView::PointerOnTable() const {
    auto* canvas = window->GetInParents<engine::Canvas>();
    return Owner().ToLocal(canvas->ScreenToWorld(GetWorld().Get<engine::Input>().Mouse().position));
}

void EditorView::Update() {
    auto& input = GetWorld().Get<engine::Input>();
    bool control = input.KeyHeld(Key::Control);
    if (control) {
        // A larger size shows more cells, so this zooms out when the wheel's y is positive.
        size = std::clamp(size + input.Wheel().y, minSize, maxSize);
        Vec2 way{static_cast<float>(input.KeyHeld(Key::Right) - input.KeyHeld(Key::Left)),
                 static_cast<float>(input.KeyHeld(Key::Up) - input.KeyHeld(Key::Down))};
        middle += way * (arrowSpeed * GetWorld().clock.delta);
    }
    // One button pans at a time: the right one while Control is held, otherwise the middle one.
    // `Place` has to follow, since `Pan` only changes `middle`.
    Pan(control ? 1 : 2);
    Place();
}

// The point under the pointer stays there.
void EditorView::Pan(int button) {
    const engine::Press& press = GetWorld().Get<engine::Input>().Mouse().Button(button);
    if (press.pressed) grip = PointerOnTable();
    // Gripped at x 3 with the pointer now over 5, `middle` goes 2 to the left and the table 2 to
    // the right. Once `Place` has applied that, 3 is below the pointer again, so the next frame
    // adds only new movement.
    if (press.held && !press.pressed) middle += grip - PointerOnTable();
}

void EditorView::Place() {
    auto corners = window->WorldCorners();
    // As wide as high is enough for the frame and its numbers.
    Vec2 room = corners[2] - corners[0];
    // `size` cells fill half the height: a window 12 wide and 10 high at size 5 gives min(12, 12)
    // / 1.2 / 2 / 5 = 1 for a cell. One only 6 wide gives 0.5.
    float scale = std::min(room.x, room.y * 1.2f) / 1.2f / 2 / size;
    Vec2 place = window->Center() - middle * scale;
    if (Owner().Position() != place) Owner().SetPosition(place);
    if (Owner().LocalScale().x != scale) Owner().SetLocalScale(scale);
    ShowMarker();
}

void EditorView::ShowMarker() {
    // At least 2, as `parts - 1` divides below.
    int parts = std::max(LevelEditor::Instance()->Level().PartCount(), 2);
    float seen = (MiddleOf(0).y - middle.y) / EditorLevel::PartDistance; // 1.5: between the second and the third
    seen = std::clamp(seen, 0.f, static_cast<float>(parts - 1));
    float track = marker->Parent()->Size().y - marker->Size().y;
    // The first part puts the marker half a track above the middle, the last one half a track
    // below.
    marker->SetAnchoredPosition({0, track * (0.5f - seen / static_cast<float>(parts - 1))});
    marker->GetBelow<engine::Text>()->text = std::to_string(std::lround(seen) + 1);
}

void EditorView::ShowFrame(int part) {
    constexpr float Gap = 1.3f; // outside its corners
    frame->SetLocalPosition(MiddleOf(part));
    if (frame->Find("Numbers")->ChildCount()) return; // they move with it

    // The opposite corner, mirrored through the middle of the frame: first x 0 and middle 5 give
    // last x 10.
    const Vec2 first = EditorBoard::PlaceOf(FrameStart(part)), last = frame->LocalPosition() * 2 - first;
    auto write = [this](int value, Vec2 place) {
        engine::Object& made = engine::Cloner::Copy(*number, frame->Find("Numbers"));
        made.SetActive(true);
        made.SetLocalPosition(place - frame->LocalPosition());
        made.Get<engine::Text>()->text = std::to_string(value);
    };
    for (int x = 0; x < FrameWidth; ++x)
        for (float y : {first.y + Gap, last.y - Gap}) write(x + 1, {first.x + static_cast<float>(x), y});
    for (int y = 0; y < FrameHeight(); ++y)
        for (float x : {first.x - Gap, last.x + Gap}) write(y + 1, {x, first.y - static_cast<float>(y)});
}

} // namespace game
