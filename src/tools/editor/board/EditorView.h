#pragma once

#include "engine/input/Input.h"
#include "tools/editor/model/EditorLevel.h"

namespace game {

// The table on which the editor's board lies, seen through the window between the panels. With Control held the wheel
// zooms, arrows and the right button pan; the middle button always does.
class EditorView : public engine::Component {
public:
    float minSize = 5; // cells from the middle of the window to its top
    float maxSize = 10;
    float arrowSpeed = 8; // cells a second

    void MoveToFieldPart(int part);
    void SwitchFrame() { frame->SetActive(!frame->IsActiveSelf()); }
    // On the table, where the cells lie.
    engine::Vec2 PointerOnTable() const;

    // The largest field that the game can show, around the middle of a part: only there a click counts.
    static constexpr int FrameWidth = 11;
    static int FrameHeight();
    static bool IsInFrame(int cell, int part);

    void Start();
    void Update();

    template <class V> static void Fields(V& v) {
        v("minSize", &EditorView::minSize);
        v("maxSize", &EditorView::maxSize);
        v("size", &EditorView::size);
        v("arrowSpeed", &EditorView::arrowSpeed);
        v("window", &EditorView::window);
        v("frame", &EditorView::frame);
        v("number", &EditorView::number);
        v("marker", &EditorView::marker);
    }
    template <class V> static void Operations(V& v) { v("SwitchFrame", &EditorView::SwitchFrame); }

private:
    void Pan(int button);
    void Place();
    void ShowFrame(int part);
    void ShowMarker();

    engine::Ref<engine::Object> window;
    engine::Ref<engine::Object> frame;  // the corners and numbers around a part
    engine::Ref<engine::Object> number; // what all its numbers are copied from
    engine::Ref<engine::Object> marker; // on its track: how far down the level the view stands, and at which part
    float size = 5.75f;
    engine::Vec2 middle; // the point of the table in the middle of the window
    int shownPart = -1;
    engine::Vec2 grip; // the point that the pointer holds
};

} // namespace game
