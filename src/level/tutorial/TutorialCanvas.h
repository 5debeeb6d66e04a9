#pragma once

#include "engine/text/Text.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/pointer/PointerTarget.h"
#include "level/tutorial/TutorialHand.h"
#include "level/tutorial/TutorialWindows.h"

namespace game {

// Everything that tutorials draw: the dark over the screen with its windows, the bubble with a few words, the hand and
// the arrow. While a tutorial runs it also keeps the pointer from whatever isn't lit.
class TutorialCanvas : public engine::Component, public engine::PointerTarget {
public:
    // What may be pressed is lifted above the canvas.
    static constexpr int HighlightedOrder = 21;
    static constexpr int ContinueOrder = 22;

    // Also closes the windows of the step before.
    void ShowOverlay();
    void HideOverlay();
    // `textPosition` is meant for a screen with room; the bubble keeps clear of the windows and of the edges.
    void ShowText(const std::string& key, engine::Vec2 textPosition, bool pivotOnCenter);
    void HideText() { textContainer->Hide(); }
    void ShowTapToContinue(bool on);
    TutorialHand& Hand() const { return *hand; }
    TutorialHand& Arrow() const { return *arrow; }
    TutorialWindows& Windows() const { return *windows; }
    void HideAll();

    bool TakesPointer() const override;
    bool TakesPointerAt(engine::Vec2 worldPoint) const override { return !windows->IsOpenAt(worldPoint); }

    void Update();

    template <class V> static void Fields(V& v) {
        v("bg", &TutorialCanvas::bg);
        v("windows", &TutorialCanvas::windows);
        v("textContainer", &TutorialCanvas::textContainer);
        v("text", &TutorialCanvas::text);
        v("tapToContinueContainer", &TutorialCanvas::tapToContinueContainer);
        v("hand", &TutorialCanvas::hand);
        v("arrow", &TutorialCanvas::arrow);
    }

private:
    engine::Vec2 FreePlace(engine::Vec2 wanted, engine::Vec2 size) const;

    engine::Ref<AnimatedUI> bg;
    engine::Ref<TutorialWindows> windows;
    engine::Ref<AnimatedUI> textContainer;
    engine::Ref<engine::Text> text;
    engine::Ref<AnimatedUI> tapToContinueContainer;
    engine::Ref<TutorialHand> hand;
    engine::Ref<TutorialHand> arrow;
    engine::Vec2 textPlace;
};

} // namespace game
