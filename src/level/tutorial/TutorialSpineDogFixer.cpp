/*
 * Switches `spineDog` off as soon as this component is enabled, and on again at the end of the
 * frame.
 */
#include "level/tutorial/TutorialSpineDogFixer.h"

namespace game {

static const engine::Register<TutorialSpineDogFixer> known;

void TutorialSpineDogFixer::OnEnable() { Run(ShowAgain()); }

engine::Routine TutorialSpineDogFixer::ShowAgain() {
    spineDog->SetActive(false);
    co_await engine::EndOfFrame();
    spineDog->SetActive(true);
}

} // namespace game
