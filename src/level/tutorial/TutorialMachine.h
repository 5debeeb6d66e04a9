#pragma once

#include <optional>

#include "level/tutorial/Tutorial.h"

namespace game {

// What tutorials need of the game around them.
class TutorialStage {
public:
    virtual ~TutorialStage() = default;

    virtual bool TutorsIsOff() const = 0;
    virtual bool TutorialComplete(const Tutorial& tutorial) const = 0;
    virtual void SetComplete(const Tutorial& tutorial) = 0;
    // Whether the player and the open screen are what the tutorial is made for.
    virtual bool IsValid(const Tutorial& tutorial) const = 0;
    // Whether the player could do now what the step shows: on the board nothing moves any more.
    virtual bool CanPlay(const TutorialStep& step) const = 0;

    // Whether there still is what the step tells about; else the player never hears of it.
    virtual bool MakesSense(const TutorialStep& step) = 0;

    // False where what the step waits for isn't there; then a tap anywhere ends it.
    virtual bool ShowStep(const TutorialStep& step) = 0;
    // Takes away what the step lit and marked; bubble, hand and darkness stay.
    virtual void EndStep() = 0;
    virtual void HideAll() = 0;
    virtual void ShowTapToContinue(bool on) = 0;

    // "tutorial_start", "tutorial_step", "tutorial_complete"
    virtual void Report(std::string_view event, const Tutorial& tutorial, int step) = 0;
};

// Plays tutorials step by step. Each step first waits for its time, then is shown until the player has done what it
// asks. At most one tutorial runs.
//
// How far each has come is kept while the game runs: one that was cancelled goes on with the next step, and one that
// was seen to its end ends at once when it is started again.
class TutorialMachine {
public:
    TutorialMachine(const std::vector<Tutorial>& tutorials, TutorialStage& stage)
        : tutorials(tutorials), stage(stage) {}

    // The first one for this place that the player needs.
    void ShowTutorial(TutorialType type);
    // Without asking whether the player needs it.
    void ShowTutorial(int tutorialId, bool checkTutorOff);
    void NextTutorialStep();
    // Leaves the running one; it isn't complete.
    void CancelTutorial();
    void ResetTutorialData() { stepIndexes.clear(); }

    // A press anywhere; true if the step was waiting for it.
    bool Tap();
    void Update(float seconds);

    const Tutorial* ActiveTutorial() const { return active ? &tutorials[*active] : nullptr; }
    // Null while none is active; it may still be waiting for its time.
    const TutorialStep* Step() const;
    bool TutorialIsShow() const { return tutorialIsShow; }
    bool Interactable() const { return interactable; }

private:
    void StartTutorial(size_t index);
    void StartTutorialStep();
    void EnableInteractable();
    const TutorialStep* StepAt(int index) const;
    int& StepIndex() { return stepIndexes[*active]; }

    const std::vector<Tutorial>& tutorials;
    TutorialStage& stage;
    std::vector<int> stepIndexes; // -1: not begun
    std::optional<size_t> active;
    bool tutorialIsShow = false;
    bool interactable = true;
    bool endsWithTap = false;
    std::optional<float> untilStep;
    std::optional<float> untilInteractable;
};

} // namespace game
