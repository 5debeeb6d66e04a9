#pragma once

#include "engine/ui/layout/LayoutSource.h"
#include "engine/ui/pointer/PointerHandlers.h"

namespace engine {

// A window onto something larger, moved by dragging and by the wheel. It glides on when let go, and springs back when
// pulled over the end. Along an axis that is switched off it leaves the content alone, so others may move it there.
class ScrollView : public Component, public DragHandler, public WheelHandler {
public:
    bool horizontal = true;
    bool vertical = true;
    bool inertia = true;
    bool elastic = true;
    float wheelStep = 60; // for one notch
    Ref<Object> content;  // by default the child "Content"

    // 0 0 shows the left and the bottom end, 1 1 the right and the top.
    Vec2 NormalizedPosition() const;
    void SetNormalizedPosition(Vec2 to);
    void Stop() { velocity = {}; }

    Vec2 ViewSize() const { return Owner().Size(); }
    Vec2 ContentSize() const;

    void Awake();
    void OnDisable();
    void Update();
    void OnPressBeforeDrag(const PointerEvent& event) override;
    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;
    void OnWheel(const PointerEvent& event) override;

    template <class V> static void Fields(V& v) {
        v("horizontal", &ScrollView::horizontal);
        v("vertical", &ScrollView::vertical);
        v("inertia", &ScrollView::inertia);
        v("elastic", &ScrollView::elastic);
        v("wheelStep", &ScrollView::wheelStep);
        v("content", &ScrollView::content);
    }
    template <class V> static void Operations(V& v) { v("SetNormalizedPosition", &ScrollView::SetNormalizedPosition); }

private:
    bool IsOn(Axis axis) const { return axis == Axis::X ? horizontal : vertical; }
    // Of the content in the space of this object.
    Rect ContentRect() const;
    // How far the content would have to move to cover the window again.
    float Gap(Axis axis, const Rect& contentRect) const;
    void Move(Vec2 by);
    void Glide(Axis axis, float seconds);

    bool dragging = false;
    Vec2 grip;  // where the pointer holds the content, in the space of this object
    Vec2 start; // of the content when the drag began
    Vec2 velocity;
    Vec2 before; // where the content was a frame ago
};

} // namespace engine
