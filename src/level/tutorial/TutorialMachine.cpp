/*
 * Runs one tutorial at a time through two countdowns: one until the step is shown, one until a tap
 * may end it. Update counts them down, StartTutorialStep shows the step through the stage, and
 * NextTutorialStep moves on or finishes. Step indexes outlive a cancel, so a tutorial resumes
 * after the step it had reached.
 */
#include "level/tutorial/TutorialMachine.h"

namespace game {

// --- start

void TutorialMachine::ShowTutorial(TutorialType type) {
    if (stage.TutorsIsOff()) return;
    for (size_t i = 0; i < tutorials.size() && !active; ++i) {
        const Tutorial& tutorial = tutorials[i];
        if (tutorial.type == type && !stage.TutorialComplete(tutorial) && stage.IsValid(tutorial)) StartTutorial(i);
    }
}

void TutorialMachine::ShowTutorial(int tutorialId, bool checkTutorOff) {
    if (active || (checkTutorOff && stage.TutorsIsOff())) return;
    auto found = std::ranges::find(tutorials, tutorialId, &Tutorial::id);
    if (found != tutorials.end()) StartTutorial(static_cast<size_t>(found - tutorials.begin()));
}

void TutorialMachine::StartTutorial(size_t index) {
    active = index;
    stepIndexes.resize(tutorials.size(), -1);
    // "Now strike with the hammer" leads nowhere for a player who holds none any more.
    while (const TutorialStep* next = StepAt(StepIndex() + 1)) {
        if (!next->followsPrevious || StepIndex() < 0) break;
        // With step 2 following step 1, a player who left at step 1 has index 1; it drops to 0,
        // and NextTutorialStep begins with step 1 again.
        --StepIndex();
    }
    stage.Report("tutorial_start", tutorials[index], 0);
    NextTutorialStep();
}

// --- steps

const TutorialStep* TutorialMachine::StepAt(int index) const {
    const auto& steps = tutorials[*active].steps;
    return index >= 0 && index < static_cast<int>(steps.size()) ? &steps[static_cast<size_t>(index)] : nullptr;
}

const TutorialStep* TutorialMachine::Step() const { return active ? StepAt(stepIndexes[*active]) : nullptr; }

void TutorialMachine::NextTutorialStep() {
    if (!active) return;
    tutorialIsShow = false;
    const TutorialStep* next = StepAt(StepIndex() + 1);
    // Null before the first step, when there is nothing to take away.
    if (Step()) {
        stage.EndStep();
        if (next && next->showDelay > 0) stage.HideAll();
    }
    ++StepIndex();
    if (next) {
        constexpr float ReadingTime = 1;
        stage.ShowTapToContinue(false);
        interactable = false;
        untilStep = next->showDelay;
        // With a showDelay of 0.5 the step shows after 0.5 seconds and takes taps from 1.5 on.
        untilInteractable = next->showDelay + ReadingTime;
        return;
    }
    // Fetched while active still holds the index; the stage hears of the end only when no tutorial
    // is active any more.
    const Tutorial& finished = tutorials[*active];
    untilStep.reset();
    untilInteractable.reset();
    active.reset();
    stage.Report("tutorial_complete", finished, 0);
    stage.SetComplete(finished);
    stage.HideAll();
}

void TutorialMachine::StartTutorialStep() {
    // Such a step is passed over unseen; NextTutorialStep sets the countdowns for the one after
    // it.
    if (!stage.MakesSense(*Step())) return NextTutorialStep();
    tutorialIsShow = true;
    stage.Report("tutorial_step", tutorials[*active], StepIndex());
    endsWithTap = !stage.ShowStep(*Step());
}

void TutorialMachine::EnableInteractable() {
    interactable = true;
    if (Step()->showTapToContinue) stage.ShowTapToContinue(true);
}

// True once, when the time is over.
static bool RunsOut(std::optional<float>& left, float seconds) {
    if (!left || (*left -= seconds) > 0) return false;
    left.reset();
    return true;
}

void TutorialMachine::Update(float seconds) {
    if (!active) return;
    // A step that has to wait for the board is read no sooner than it is shown.
    bool waits = untilStep && *untilStep <= seconds && !stage.CanPlay(*Step());
    // Both countdowns stand still meanwhile, so the reading time isn't used up before the step is
    // seen.
    if (waits) return;
    if (RunsOut(untilStep, seconds)) StartTutorialStep();
    // If the call above ended the tutorial, this countdown is empty too, so EnableInteractable
    // doesn't meet a null Step.
    if (RunsOut(untilInteractable, seconds)) EnableInteractable();
}

bool TutorialMachine::Tap() {
    const TutorialStep* step = Step();
    if (!step || !interactable || !endsWithTap || step->IsPlayedOnBoard()) return false;
    NextTutorialStep();
    return true;
}

// --- end

void TutorialMachine::CancelTutorial() {
    if (!active) return;
    if (Step()) stage.EndStep();
    untilStep.reset();
    untilInteractable.reset();
    tutorialIsShow = false;
    active.reset();
    stage.HideAll();
}

} // namespace game
