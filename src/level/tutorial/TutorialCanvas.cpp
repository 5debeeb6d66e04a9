/*
 * Shows and hides the parts of a tutorial's picture and places the bubble anew each frame.
 * ShowText only stores the wanted place; Update then asks FreePlace for one clear of the lit
 * windows and the edges. Both ShowOverlay and HideOverlay close the windows, so new ones have to
 * be cut after them.
 */
#include "level/tutorial/TutorialCanvas.h"

#include "engine/ui/layout/LayoutElement.h"
#include "foundation/localization/LocalizationService.h"
#include "level/tutorial/TutorialManager.h"

namespace game {

using engine::Rect;
using engine::Vec2;

static const engine::Register<TutorialCanvas> known;

void TutorialCanvas::ShowOverlay() {
    windows->RemoveCellsHighlight();
    bg->Show();
}

void TutorialCanvas::HideOverlay() {
    windows->RemoveCellsHighlight();
    bg->Hide();
}

void TutorialCanvas::ShowText(const std::string& key, Vec2 textPosition, bool pivotOnCenter) {
    constexpr float LongestLine = 560, ForUnevenWords = 1.15f;
    Say(*text, key);
    auto& room = text->Owner().GetOrAdd<engine::LayoutElement>();
    float whole = text->AskedRoom(engine::Axis::X).preferred, lines = std::ceil(whole / LongestLine);
    // Shares the text evenly over its lines, with 15% to spare since words break unevenly. A text
    // 1200 wide needs 3 lines and gets 460; one 1100 wide needs 2 and would get 632, so it is held
    // to 560.
    room.preferredWidth = lines > 1 ? std::min(whole / lines * ForUnevenWords, LongestLine) : whole;

    engine::Anchors anchors = textContainer->Owner().GetAnchors();
    anchors.pivot = {pivotOnCenter ? 0.5f : 0, 0.5f};
    textContainer->Owner().SetAnchors(anchors);
    textPlace = textPosition;
    textContainer->Show();
}

void TutorialCanvas::ShowTapToContinue(bool on) {
    if (on)
        tapToContinueContainer->Show();
    else
        tapToContinueContainer->Hide();
}

void TutorialCanvas::HideAll() {
    HideOverlay();
    HideText();
    ShowTapToContinue(false);
    hand->Hide();
    arrow->Hide();
}

bool TutorialCanvas::TakesPointer() const { return TutorialManager::Instance().TutorialIsActive(); }

void TutorialCanvas::Update() {
    engine::Object& bubble = textContainer->Owner();
    if (textContainer->IsShown()) bubble.SetAnchoredPosition(FreePlace(textPlace, bubble.Size()));
}

// The nearest place above or below the windows, where the wanted one would cover them.
Vec2 TutorialCanvas::FreePlace(Vec2 wanted, Vec2 size) const {
    constexpr Vec2 Margin{14, 14};
    Vec2 pivot = textContainer->Owner().GetAnchors().pivot;
    Vec2 most = Owner().Size() * 0.5f - size * 0.5f - Margin;
    // From here on the place is that of the bubble's middle, whatever its pivot; the return turns
    // it back.
    Vec2 middle = wanted + size * (Vec2{0.5f, 0.5f} - pivot);
    auto inside = [&](Vec2 place) {
        // A bubble larger than the canvas makes `most` negative; the bound of 0 keeps clamp's
        // limits in order and centres it.
        return Vec2{std::clamp(place.x, -std::max(most.x, 0.f), std::max(most.x, 0.f)),
                    std::clamp(place.y, -std::max(most.y, 0.f), std::max(most.y, 0.f))};
    };
    middle = inside(middle);
    if (const Rect* lit = windows->Area()) {
        // Grown by half the bubble and the margin, so it is enough to test the bubble's middle
        // against it.
        Rect taken{Owner().ToLocal(lit->min) - Margin - size * 0.5f, Owner().ToLocal(lit->max) + Margin + size * 0.5f};
        if (taken.Contains(middle)) {
            bool fitsBelow = taken.min.y >= -most.y, fitsAbove = taken.max.y <= most.y;
            // Where both sides fit, the nearer one wins; where neither does, the bubble moves
            // sideways instead.
            bool below = fitsBelow && (!fitsAbove || middle.y - taken.min.y < taken.max.y - middle.y);
            if (fitsBelow || fitsAbove)
                middle.y = below ? taken.min.y : taken.max.y;
            else
                middle.x = middle.x < taken.Center().x ? taken.min.x : taken.max.x;
            middle = inside(middle);
        }
    }
    return middle - size * (Vec2{0.5f, 0.5f} - pivot);
}

} // namespace game
