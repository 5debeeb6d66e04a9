#include "tools/editor/board/EditorView.h"

#include "engine/graphics/Display.h"
#include "engine/scenes/Cloner.h"
#include "engine/text/Text.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/pointer/PointerEvents.h"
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

bool EditorView::IsInFrame(int cell, int part) {
    if (cell == EditorLevel::None) return false;
    int start = FrameStart(part);
    int x = EditorLevel::X(cell) - EditorLevel::X(start), y = EditorLevel::Y(cell) - EditorLevel::Y(start);
    return x >= 0 && x < FrameWidth && y >= 0 && y < FrameHeight();
}

void EditorView::Start() {
    camera = Get<engine::Camera>();
    LevelEditor::Instance()->changed.Connect(*this, [this] {
        int part = LevelEditor::Instance()->Part();
        if (std::exchange(shownPart, part) != part) MoveToFieldPart(part);
    });
}

void EditorView::MoveToFieldPart(int part) {
    ShowFrame(part);
    Owner().SetPosition(frame->Position());
}

Vec2 EditorView::PointerInWorld() const {
    return camera->ScreenToWorld(GetWorld().Get<engine::Input>().Mouse().position);
}

void EditorView::Update() {
    FillWindow();
    auto& input = GetWorld().Get<engine::Input>();
    if (!input.KeyHeld(Key::Control)) return Pan(2);
    camera->size = std::clamp(camera->size + input.Wheel().y, minCameraSize, maxCameraSize);
    Vec2 way{static_cast<float>(input.KeyHeld(Key::Right) - input.KeyHeld(Key::Left)),
             static_cast<float>(input.KeyHeld(Key::Up) - input.KeyHeld(Key::Down))};
    Owner().SetPosition(Owner().Position() + way * (arrowSpeed * GetWorld().clock.delta));
    Pan(1);
}

// The point under the pointer stays there.
void EditorView::Pan(int button) {
    const engine::Press& press = GetWorld().Get<engine::Input>().Mouse().Button(button);
    if (press.pressed) grip = PointerInWorld();
    if (press.held && !press.pressed) Owner().SetPosition(Owner().Position() + grip - PointerInWorld());
}

void EditorView::FillWindow() {
    auto* canvas = window->GetInParents<engine::Canvas>();
    engine::Camera* outer = canvas ? canvas->GetCamera() : nullptr;
    if (!outer) return;
    engine::Rect seen = outer->ViewBounds();
    auto corners = window->WorldCorners();
    camera->viewport = {(corners[0] - seen.min) / seen.Size(), (corners[2] - seen.min) / seen.Size()};
}

void EditorView::ShowFrame(int part) {
    constexpr float Gap = 0.75f;
    int start = FrameStart(part);
    int end = EditorLevel::Neighbour(start, FrameWidth - 1, FrameHeight() - 1);
    Vec2 first = EditorBoard::PlaceOf(start), last = EditorBoard::PlaceOf(end);
    frame->SetPosition((first + last) / 2);
    if (frame->Find("Numbers")->ChildCount()) return; // they move with it

    auto write = [this](int value, Vec2 place) {
        engine::Object& made = engine::Cloner::Copy(*number, frame->Find("Numbers"));
        made.SetActive(true);
        made.SetPosition(place);
        made.Get<engine::Text>()->text = std::to_string(value);
    };
    for (int x = 0; x < FrameWidth; ++x)
        for (float y : {first.y + Gap, last.y - Gap}) write(x + 1, {first.x + static_cast<float>(x), y});
    for (int y = 0; y < FrameHeight(); ++y)
        for (float x : {first.x - Gap, last.x + Gap}) write(y + 1, {x, first.y - static_cast<float>(y)});
}

} // namespace game
