#pragma once

#include "engine/graphics/Camera.h"
#include "engine/input/Input.h"
#include "tools/editor/model/EditorLevel.h"

namespace game {

// The camera over the editor's board. It fills the window between the panels. With Control held the wheel zooms, arrows
// and the right button pan; the middle button always does.
class EditorView : public engine::Component {
public:
    float minCameraSize = 5;
    float maxCameraSize = 10;
    float arrowSpeed = 8; // world units a second

    void MoveToFieldPart(int part);
    engine::Vec2 PointerInWorld() const;

    // The largest field that the game can show, around the middle of a part: only there a click counts.
    static constexpr int FrameWidth = 11;
    static int FrameHeight();
    static bool IsInFrame(int cell, int part);

    void Start();
    void Update();

    template <class V> static void Fields(V& v) {
        v("minCameraSize", &EditorView::minCameraSize);
        v("maxCameraSize", &EditorView::maxCameraSize);
        v("arrowSpeed", &EditorView::arrowSpeed);
        v("window", &EditorView::window);
        v("frame", &EditorView::frame);
        v("number", &EditorView::number);
    }

private:
    void FillWindow();
    void Pan(int button);
    void ShowFrame(int part);

    engine::Ref<engine::Object> window;
    engine::Ref<engine::Object> frame;  // the corners and numbers around a part
    engine::Ref<engine::Object> number; // what all its numbers are copied from
    engine::Camera* camera = nullptr;
    int shownPart = -1;
    engine::Vec2 grip; // the point of the world that the pointer holds
};

} // namespace game
