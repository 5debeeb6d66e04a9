/*
 * Drives the TutorialMachine with neither scene nor board. TestStage answers the machine's
 * questions, such as whether a tutorial is complete or a move can be played now, and logs what it
 * is told to show, end or hide. A test adds its tutorials, starts one with ShowTutorial, passes
 * time with Update, and ends steps with Tap or NextTutorialStep. Comparing the log from Take then
 * checks the calls and their order.
 */
#include <gmock/gmock.h>

#include "level/tutorial/TutorialMachine.h"

namespace {

using namespace game;
using testing::ElementsAre;
using testing::IsEmpty;

// Writes down what the player would see.
struct TestStage : TutorialStage {
    std::vector<std::string> log;
    // Filled by the machine through SetComplete, or beforehand by a test that wants a tutorial to
    // count as done.
    std::vector<int> complete;
    bool off = false;
    bool boardRests = true;
    int unfit = 0; // the id of a tutorial that this player doesn't need

    bool TutorsIsOff() const override { return off; }
    bool TutorialComplete(const Tutorial& tutorial) const override {
        return std::ranges::count(complete, tutorial.id) > 0;
    }
    void SetComplete(const Tutorial& tutorial) override { complete.push_back(tutorial.id); }
    bool IsValid(const Tutorial& tutorial) const override { return tutorial.id != unfit; }
    bool CanPlay(const TutorialStep&) const override { return boardRests; }
    // The text itself marks a step that the machine has to skip.
    bool MakesSense(const TutorialStep& step) override { return step.text != "nonsense"; }
    // Returns whether there is something to press: the step names a button and it isn't the one
    // called "Missing". Without one, a tap has to be able to end the step.
    bool ShowStep(const TutorialStep& step) override {
        log.push_back(step.text);
        return !step.uiContinue.empty() && step.uiContinue != "Missing";
    }
    void EndStep() override { log.emplace_back("end"); }
    void HideAll() override { log.emplace_back("hide"); }
    void ShowTapToContinue(bool on) override {
        if (on) log.emplace_back("tap hint");
    }
    void Report(std::string_view, const Tutorial&, int) override {}

    // Empties the log, so each call gives just what has happened since the one before.
    std::vector<std::string> Take() { return std::exchange(log, {}); }
};

TutorialStep Words(std::string text, float delay = 1) { return {.text = std::move(text), .showDelay = delay}; }
TutorialStep Press(std::string text, std::string what) {
    return {.text = std::move(text), .showDelay = 1, .uiContinue = std::move(what)};
}
// With swipeCells set the step belongs to the board, and a tap doesn't end it.
TutorialStep Move(std::string text) {
    return {.text = std::move(text), .showDelay = 1, .swipeCells = {{{1, 1}, {1, 2}}}};
}

struct TutorialMachineTest : testing::Test {
    TestStage stage;
    std::vector<Tutorial> tutorials;
    // Keeps to the list and stage above it, which must therefore be declared first. Tutorials
    // added later are seen too.
    TutorialMachine machine{tutorials, stage};

    // Add all tutorials before showing one: a growing vector may move its elements, and pointers
    // to them would no longer hold.
    void Add(int id, std::vector<TutorialStep> steps, TutorialType type = TutorialType::Game) {
        Tutorial tutorial{.id = id, .type = type};
        tutorial.steps = std::move(steps);
        tutorials.push_back(tutorial);
    }
    int Active() const { return machine.ActiveTutorial() ? machine.ActiveTutorial()->id : 0; }
};

TEST_F(TutorialMachineTest, TheBoardATapAndAButtonEachEndTheirOwnSteps) {
    auto talk = Words("look");
    talk.showTapToContinue = true;
    Add(1, {Move("swap"), talk, Press("press", "Button"), Press("gone", "Missing")});
    machine.ShowTutorial(TutorialType::Game);
    // The delay of a step is 1 second, so nothing shows at 0.9 and the first step does at 1.1.
    machine.Update(0.9f);
    EXPECT_THAT(stage.Take(), IsEmpty());
    machine.Update(0.2f);
    EXPECT_TRUE(machine.TutorialIsShow());
    machine.Update(1);
    machine.Tap();
    EXPECT_THAT(stage.Take(), ElementsAre("swap"));

    // Stands for the move made on the board.
    machine.NextTutorialStep();
    EXPECT_FALSE(machine.TutorialIsShow());
    machine.Update(1.1f);
    machine.Tap(); // too early to have read it
    EXPECT_THAT(stage.Take(), ElementsAre("end", "hide", "look"));
    machine.Update(1);
    machine.Tap();
    machine.Update(2.1f);
    // The button is there, so this tap must not end the step; the log still stops at "press".
    machine.Tap();
    EXPECT_THAT(stage.Take(), ElementsAre("tap hint", "end", "hide", "press"));

    // What isn't there can't be pressed.
    machine.NextTutorialStep();
    // Long enough for the delay and for the time in which a tap comes too early. The tutorial
    // counts as complete after its last step has ended, not when that is shown.
    machine.Update(2.1f);
    EXPECT_THAT(stage.complete, IsEmpty());
    machine.Tap();
    EXPECT_THAT(stage.complete, ElementsAre(1));
    EXPECT_EQ(Active(), 0);
}

TEST_F(TutorialMachineTest, OneStartsThatThePlayerNeeds) {
    for (int id : {1, 2, 3}) Add(id, {Words("hello")});
    Add(4, {Words("hello")}, TutorialType::ManualActivation);
    stage.off = true;
    machine.ShowTutorial(TutorialType::Game);
    // With true the call heeds the switch and starts nothing, with false it starts the tutorial
    // anyway.
    machine.ShowTutorial(4, true);
    EXPECT_EQ(Active(), 0);
    machine.ShowTutorial(4, false);
    EXPECT_EQ(Active(), 4);
    machine.CancelTutorial();

    stage.off = false;
    stage.complete = {1};
    stage.unfit = 2;
    // The first is complete and the second doesn't fit, so the third is taken.
    machine.ShowTutorial(TutorialType::Game);
    EXPECT_EQ(Active(), 3);
    // A running tutorial isn't replaced by another.
    machine.ShowTutorial(4, false);
    EXPECT_EQ(Active(), 3);
}

TEST_F(TutorialMachineTest, ACancelledOneGoesOnWhereThePlayerStillCan) {
    auto strike = Move("strike");
    // This step makes no sense without the one before it, so a cancelled tutorial can't go on from
    // here.
    strike.followsPrevious = true;
    Add(1, {Words("first"), Press("take the hammer", "Hammer"), strike, Words("last", 0)});
    // Runs just past the delay of 1 second and gives the text of the current step, or nothing if
    // no tutorial is active.
    auto startAndShow = [&] {
        machine.ShowTutorial(TutorialType::Game);
        machine.Update(1.1f);
        return machine.Step() ? machine.Step()->text : "";
    };
    EXPECT_EQ(startAndShow(), "first");
    machine.CancelTutorial();
    // The cancelled step isn't repeated. When the hammer step is cancelled next, the one after it
    // follows its previous, so the hammer comes again.
    EXPECT_EQ(startAndShow(), "take the hammer");
    machine.CancelTutorial();
    machine.Update(5);
    EXPECT_EQ(startAndShow(), "take the hammer"); // a new level has taken it out of the hand
    machine.NextTutorialStep();
    machine.Update(1.1f);
    stage.Take();
    machine.NextTutorialStep();
    EXPECT_THAT(stage.Take(), ElementsAre("end")); // nothing flickers between two steps without a pause
    machine.CancelTutorial();
    EXPECT_THAT(stage.complete, IsEmpty());
    // The last step was the one cancelled, so nothing is left to show and the tutorial is marked
    // complete.
    EXPECT_EQ(startAndShow(), "");
    EXPECT_THAT(stage.complete, ElementsAre(1));
    // Forgets the place reached, and the tutorial begins at its first step again.
    machine.ResetTutorialData();
    machine.ShowTutorial(1, false);
    EXPECT_EQ(machine.Step()->text, "first");
}

TEST_F(TutorialMachineTest, AMoveIsNotShownBeforeItCanBeMade) {
    Add(1, {Move("swap"), Move("nonsense")});
    stage.boardRests = false;
    machine.ShowTutorial(TutorialType::Game);
    // The delay has long passed, but the step goes on waiting for the board.
    machine.Update(5);
    EXPECT_FALSE(machine.TutorialIsShow());
    stage.boardRests = true;
    machine.Update(1);
    EXPECT_TRUE(machine.TutorialIsShow());
    machine.NextTutorialStep();
    // The second step is skipped, and as it was the last, the tutorial is complete.
    machine.Update(5);
    EXPECT_THAT(stage.complete, ElementsAre(1));
}

} // namespace
