/*
 * Keeps a hand at a place that is asked for anew each frame, and shows it after a delay.
 */
#include "level/tutorial/TutorialHand.h"

namespace game {

static const engine::Register<TutorialHand> known;

void TutorialHand::Show(Place at, const Gesture& gesture, float delay) {
    place = std::move(at);
    mode = gesture.mode;
    Owner().SetLocalRotation(gesture.rotation);
    Owner().SetLocalScale(gesture.mirror ? engine::Vec2{-1, 1} : engine::Vec2{1, 1});
    // OnEnable sets the mode only when the object wakes; one that is already active has to be told
    // here.
    if (Owner().IsActive()) ShowMode();
    CancelInvoke<&TutorialHand::Appear>();
    Invoke<&TutorialHand::Appear>(delay);
}

void TutorialHand::Appear() {
    Update();
    Get<AnimatedUI>()->Show();
}

void TutorialHand::Hide() {
    CancelInvoke<&TutorialHand::Appear>();
    Get<AnimatedUI>()->Hide();
}

void TutorialHand::Update() {
    if (place) Owner().SetPosition(place());
}

} // namespace game
