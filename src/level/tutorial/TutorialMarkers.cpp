/*
 * Lifts an element of the interface above the dark on a canvas, its own or one added for the time,
 * and puts back what was there when the step ends. `Begin` lifts and `End` lowers. For the element
 * that leads on, `Begin` also connects the press and locks it for `interactionDelay`; after that a
 * press, or a booster that is held, asks the `TutorialManager` for the next step.
 */
#include "level/tutorial/TutorialMarkers.h"

#include "engine/platform/Log.h"
#include "level/boosters/GameBoostersController.h"
#include "level/tutorial/TutorialCanvas.h"
#include "level/tutorial/TutorialManager.h"

namespace game {

static const engine::Register<TutorialHighlightedUI, TutorialContinueUI> known;

// --- light

int TutorialHighlightedUI::Order() const { return TutorialCanvas::HighlightedOrder; }

// A second call while it is lifted does nothing, so the lifted sorting is never saved as the one
// to go back to.
void TutorialHighlightedUI::Lift() {
    // The buttons of boosters lift themselves when they are chosen, and stand on a square that is lit.
    if (canvas || Get<GameBoosterActivationButton>()) return;
    canvas = Get<engine::Canvas>();
    // `Lower` goes by this: a canvas that was added is destroyed, one that was found gets its old
    // sorting back.
    canvasCreated = !canvas;
    if (canvasCreated) {
        canvas = Owner().Add<engine::Canvas>();
        Owner().Add<engine::PointerRaycaster>();
    }
    lastOverride = canvas->OverridesSorting();
    lastSorting = canvas->GetSorting();
    canvas->SetSorting({engine::SortingLayer::UI, Order()});
    canvas->SetOverrideSorting(true);
}

void TutorialHighlightedUI::Lower() {
    if (!canvas) return;
    if (canvasCreated) {
        DestroyNow(*Get<engine::PointerRaycaster>());
        DestroyNow(*canvas);
    } else {
        canvas->SetSorting(lastSorting);
        canvas->SetOverrideSorting(lastOverride);
    }
    canvas = nullptr;
}

// --- the way on

int TutorialContinueUI::Order() const { return TutorialCanvas::ContinueOrder; }

void TutorialContinueUI::Begin() {
    TutorialHighlightedUI::Begin();
    button = Owner().GetBelow<engine::Button>();
    if (!button) mouseDownHandler = Owner().GetBelow<MouseDownHandler>();
    if (!button && !mouseDownHandler) return engine::LogError("TutorialContinueUI button is NULL");
    // A booster's button is not connected, since its press may be refused; `Update` watches the
    // selection instead.
    if (button && !Get<GameBoosterActivationButton>()) button->clicked.Connect(*this, [this] { Continue(); });
    if (mouseDownHandler) mouseDownHandler->onMouseDown.Connect(*this, [this] { Continue(); });
    Lock();
    Invoke<&TutorialContinueUI::Unlock>(interactionDelay);
}

// A booster may refuse a press while the board moves; the tutorial waits until the player really holds it.
void TutorialContinueUI::Update() {
    auto* booster = Get<GameBoosterActivationButton>();
    auto* boosters = GameBoostersController::Instance();
    if (booster && boosters && boosters->SelectedBooster() == booster->BoosterType()) Continue();
}

void TutorialContinueUI::Lock() {
    locked = true;
    if (mouseDownHandler) mouseDownHandler->interactable = false;
    if (!button) return;
    button->interactable = false;
    restingTint = std::exchange(button->disabledTint, engine::Color{}); // it only seems to be late
}

// Puts back the tint that `Lock` took away, so it must not run before `Lock` has.
void TutorialContinueUI::Unlock() {
    locked = false;
    if (mouseDownHandler) mouseDownHandler->interactable = true;
    if (!button) return;
    button->interactable = true;
    button->disabledTint = restingTint;
}

void TutorialContinueUI::Continue() { TutorialManager::Instance().NextTutorialStep(); }

// A step may end before the delay is over; without this the element would stay dead to presses
// after the tutorial.
void TutorialContinueUI::End() {
    if (locked) Unlock();
    TutorialHighlightedUI::End();
}

} // namespace game
