#pragma once

#include "engine/ui/pointer/PointerHandlers.h"
#include "engine/ui/widgets/ScrollView.h"

namespace game {

// Moves the row of lands under the finger, lets it roll out, and then brings the nearest land to the middle. All
// lengths are in the units of the interface.
class WorldMapScreenScroller : public engine::Component, public engine::DragHandler, public engine::WheelHandler {
public:
    void Initiate(int metaLevel, int cells, float cellSize);
    // Brings a land to the middle, then calls `itemSelected`. Does nothing while another is on its way.
    void SetViewOnItem(int metaLevel, std::function<void()> itemSelected);

    void Start();
    void Update();
    void OnPressBeforeDrag(const engine::PointerEvent& event) override;
    void OnDrag(const engine::PointerEvent& event) override;
    void OnEndDrag(const engine::PointerEvent& event) override;
    void OnWheel(const engine::PointerEvent& event) override;

    // Where the content lies when this land is in the middle, and the land in the middle at a given place.
    float PositionOf(int metaLevel) const;
    int LandAt(float position) const;

    template <class V> static void Fields(V& v) {
        v("scrollSensitivity", &WorldMapScreenScroller::scrollSensitivity);
        v("inertiaDecreaseSpeed", &WorldMapScreenScroller::inertiaDecreaseSpeed);
        v("maxScrollSpeed", &WorldMapScreenScroller::maxScrollSpeed);
        v("correctTime", &WorldMapScreenScroller::correctTime);
    }

private:
    engine::ScrollView& List() const { return *Get<engine::ScrollView>(); }
    float Position() const { return List().content->AnchoredPosition().x; }
    // No farther than the first and the last land in the middle.
    void MoveTo(float position);
    void CorrectPosition(int metaLevel);
    void RollOut(float seconds);
    void Correct(float seconds);

    float scrollSensitivity = 72;
    float inertiaDecreaseSpeed = 7200;
    float maxScrollSpeed = 720;
    float correctTime = 0.15f;

    int cells = 0;
    int land = 1; // in the middle, or on its way there
    float viewWidth = 0;
    float cellSize = 400;
    float startContentPosition = 0;
    float startPointer = 0;
    float currentScrollSpeed = 0;
    bool inDrag = false;
    bool correct = false;
    float correctFrom = 0;
    float correctTo = 0;
    float correctDuration = 0;
    std::function<void()> itemSelected;
};

} // namespace game
